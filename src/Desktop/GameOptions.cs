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

    /// <summary>The developers' build of the game.</summary>
    public bool Developer { get; init; }

    /// <summary>Shows the log inside the game, in the developers' build.</summary>
    public bool ShowLog { get; init; }

    /// <summary>The server accepts developers' commands, whatever build the game is.</summary>
    public bool DeveloperServer { get => field || Developer; init; }

    /// <summary>The player's own choice when not given.</summary>
    public langageType? Language { get; init; }

    /// <summary>Another server than the one inside the program.</summary>
    public string? ServerUrl { get; init; }

    public DateTimeOffset Start { get; init; } = DateTimeOffset.Now;
    public Device Device { get; init; } = new();
}
