using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Desktop;

/// <summary>How the game is started; the program and the driver both fill it.</summary>
public sealed record GameOptions
{
    public string? SaveFolder { get; init; }

    /// <summary>Where this game keeps its player's data: in the default folder unless another was named.</summary>
    public string Saves => SaveFolder ?? DesktopFolders.Usual;

    public int Seed { get; init; } = Environment.TickCount;

    /// <summary>Whether this is the developers' build of the game.</summary>
    public bool Developer { get; init; }

    /// <summary>Whether to show the log inside the game; only in the developers' build.</summary>
    public bool ShowLog { get; init; }

    /// <summary>Whether the server accepts developers' commands. In the developers' build it always does.</summary>
    public bool DeveloperServer { get => field || Developer; init; }

    /// <summary>The language to start in; by default the player's own choice.</summary>
    public langageType? Language { get; init; }

    /// <summary>The address of a server to use in place of the one inside the program.</summary>
    public string? ServerUrl { get; init; }

    public DateTimeOffset Start { get; init; } = DateTimeOffset.Now;
    public Device Device { get; init; } = new();
}
