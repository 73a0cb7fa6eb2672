using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The log's switches.</summary>
public static class LogConfig
{
    /// <summary>Channels that the filter lets through.</summary>
    static readonly HashSet<string> developersIds = ["com"];

    static readonly PerRun<bool> prints = new(() => true), filters = new(() => true), shows = new(() => false);

    public static bool globalLogEnabled { get => prints.Value; set => prints.Value = value; }

    /// <summary>Whether only channels in <see cref="developersIds"/> are printed.</summary>
    public static bool useDeveloperFilter { get => filters.Value; set => filters.Value = value; }

    /// <summary>Whether the log shows inside the game. Set it before the game starts; it only works in developers' builds.</summary>
    public static bool isLogShowUI { get => shows.Value; set => shows.Value = value; }

    internal static bool Prints(string channel) => globalLogEnabled && (!useDeveloperFilter || developersIds.Contains(channel));
}
