namespace Starstack.Engine;

/// <summary>
/// The game's time. Scaled time drives fights, tweens and skeletons; real time drives timers, input and screens.
/// Both are stepped and constant within a frame; nothing in the game reads the machine's clock.
/// </summary>
public sealed class Clock(DateTimeOffset start)
{
    public const double FixedStep = 0.02;

    /// <summary>A long frame runs at most this many fixed steps; the rest is dropped, or the game would never catch up.</summary>
    const int MostFixedSteps = 16;

    double owed;
    long realTicks, missedTicks;

    /// <summary>Scaled seconds since the start.</summary>
    public double Time { get; private set; }

    /// <summary>Scaled length of this frame.</summary>
    public double Delta { get; private set; }

    /// <summary>Real seconds since the start. The one reading that other threads may take.</summary>
    public double RealTime => Interlocked.Read(ref realTicks) / (double)TimeSpan.TicksPerSecond;

    /// <summary>Real length of this frame.</summary>
    public double RealDelta { get; private set; }

    /// <summary>How fast scaled time passes; 0 stops it.</summary>
    public double Scale { get; set; } = 1;

    public long Frame { get; private set; }

    /// <summary>The date and time of the player's wall clock, moved by the same steps.</summary>
    public DateTimeOffset Now => start.AddTicks(Interlocked.Read(ref realTicks) + Interlocked.Read(ref missedTicks));

    public long UnixSeconds => Now.ToUnixTimeSeconds();

    /// <summary>Time that went by while the program stood still: the machine slept. Only the wall clock has moved.</summary>
    public void Miss(double seconds) => Interlocked.Add(ref missedTicks, (long)(seconds * TimeSpan.TicksPerSecond));

    internal void Advance(double seconds)
    {
        Frame++;
        RealDelta = seconds;
        Delta = seconds * Scale;
        Time += Delta;
        owed += Delta;
        Interlocked.Add(ref realTicks, (long)Math.Round(seconds * TimeSpan.TicksPerSecond));
    }

    internal int TakeFixedSteps()
    {
        // A hair of tolerance, or sums such as 0.1 + 0.1 + ... would lose a step now and then.
        int steps = (int)((owed + 1e-9) / FixedStep);
        owed = steps > MostFixedSteps ? 0 : owed - steps * FixedStep;
        return Math.Min(steps, MostFixedSteps);
    }
}
