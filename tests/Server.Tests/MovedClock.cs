namespace Starstack.Server.Tests;

/// <summary>A clock that changes only when a test moves it.</summary>
public sealed class MovedClock : TimeProvider
{
    public DateTimeOffset Time { get; set; } = new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => Time;

    public void Move(double seconds) => Time = Time.AddSeconds(seconds);
}
