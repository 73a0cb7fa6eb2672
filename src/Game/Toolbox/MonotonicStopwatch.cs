using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Measures real seconds since its creation, even while the game is paused or the program suspended.</summary>
public sealed class MonotonicStopwatch
{
    DateTimeOffset since = Now;

    static DateTimeOffset Now => Stage.Current.Clock.Now;

    public double ElapsedSeconds => (Now - since).TotalSeconds;

    public void Reset() => since = Now;
}
