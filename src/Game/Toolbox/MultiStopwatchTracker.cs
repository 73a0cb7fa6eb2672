namespace Starstack.Game;

/// <summary>Stopwatches by name.</summary>
public sealed class MultiStopwatchTracker
{
    readonly Dictionary<string, MonotonicStopwatch> _timers = [];

    /// <summary>Starts a stopwatch, or restarts one that is running.</summary>
    public void Start(string key) => _timers[key] = new MonotonicStopwatch();

    /// <summary>Sets a running stopwatch to zero.</summary>
    public void Reset(string key) => _timers.GetValueOrDefault(key)?.Reset();

    /// <summary>The seconds since its start; 0 for one that doesn't run.</summary>
    public double GetElapsed(string key) => _timers.GetValueOrDefault(key)?.ElapsedSeconds ?? 0;

    public void Remove(string key) => _timers.Remove(key);

    public void Clear() => _timers.Clear();
}
