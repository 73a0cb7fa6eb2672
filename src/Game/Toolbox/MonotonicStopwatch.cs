using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Measures real seconds from its creation on, also while the game's time stands still.</summary>
public sealed class MonotonicStopwatch
{
    double since = Now;

    static double Now => Stage.Current.Clock.RealTime;

    public double ElapsedSeconds => Now - since;

    public void Reset() => since = Now;
}
