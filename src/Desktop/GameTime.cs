using Starstack.Engine;

namespace Starstack.Desktop;

/// <summary>The running game's wall clock, for the local server: both see the same time.</summary>
sealed class GameTime(Stage stage) : TimeProvider
{
    public override TimeZoneInfo LocalTimeZone { get; } = stage.Device.TimeZone;

    public override DateTimeOffset GetUtcNow() => stage.Clock.Now.ToUniversalTime();
}
