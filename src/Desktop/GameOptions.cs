using Starstack.Engine;

namespace Starstack.Desktop;

/// <summary>How the game is started; the program and the driver both fill it.</summary>
public sealed record GameOptions
{
    public string? SaveFolder { get; init; }
    public int Seed { get; init; } = Environment.TickCount;
    public bool Developer { get; init; }

    /// <summary>"zh", "tw" or "en"; the player's own choice when not given.</summary>
    public string? Language { get; init; }

    /// <summary>Another server than the one inside the program.</summary>
    public string? ServerUrl { get; init; }

    public DateTimeOffset Start { get; init; } = DateTimeOffset.Now;
    public Device Device { get; init; } = new();
}
