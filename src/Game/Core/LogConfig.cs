using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The log's switches.</summary>
public static class LogConfig
{
    /// <summary>Channels that are always printed.</summary>
    static readonly HashSet<string> developersIds = ["com"];

    static readonly PerRun<bool> prints = new(() => true), filters = new(() => true);

    public static bool globalLogEnabled { get => prints.Value; set => prints.Value = value; }

    /// <summary>Switched off, the other channels are printed as well.</summary>
    public static bool useDeveloperFilter { get => filters.Value; set => filters.Value = value; }

    internal static bool Prints(string channel) => globalLogEnabled && (!useDeveloperFilter || developersIds.Contains(channel));
}
