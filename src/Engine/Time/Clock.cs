namespace Starstack.Engine;

/// <summary>
/// The game's time. It drives fights, tweens and skeletons, and stops while anything holds it; real time drives
/// timers, input and screens. Both are stepped and constant within a frame; nothing in the game reads the machine's clock.
/// </summary>
/// <remarks>
/// Both count whole ticks, and a frame is slightly longer than the sixtieth of a second that it stands for. So "a second
/// later" is always the sixtieth frame, whatever the clock showed at first.
/// </remarks>
public sealed class Clock(DateTimeOffset start)
{
    /// <summary>The length of every frame of a running game in seconds, however many pictures the display shows.</summary>
    public const double FrameLength = 1 / 60.0;

    long ticks, realTicks, missedTicks;

    /// <summary>The game's seconds since the start.</summary>
    public double Time => Seconds(ticks);

    /// <summary>The length of this frame in the game's time: 0 while that is held.</summary>
    public double Delta { get; private set; }

    /// <summary>Real seconds since the start. Other threads may read only this and the wall clock.</summary>
    public double RealTime => Seconds(Interlocked.Read(ref realTicks));

    /// <summary>Real length of this frame.</summary>
    public double RealDelta { get; private set; }

    /// <summary>What holds the game's time, from the next frame on.</summary>
    public Holds Holds { get; } = new();

    public long Frame { get; private set; }

    /// <summary>The date and time of the player's wall clock, moved by the same steps.</summary>
    public DateTimeOffset Now => start.AddTicks(Interlocked.Read(ref realTicks) + Interlocked.Read(ref missedTicks));

    public long UnixSeconds => Now.ToUnixTimeSeconds();

    /// <summary>Adds time in which the game stood still, as while the machine slept. Only the wall clock moves.</summary>
    public void Miss(double seconds) => Interlocked.Add(ref missedTicks, Ticks(seconds));

    internal void Advance(double seconds)
    {
        Frame++;
        long passed = Ticks(seconds);
        Interlocked.Add(ref realTicks, passed);
        RealDelta = Seconds(passed);
        if (Holds.Any) passed = 0;
        ticks += passed;
        Delta = Seconds(passed);
    }

    static long Ticks(double seconds) => (long)Math.Round(seconds * TimeSpan.TicksPerSecond);

    static double Seconds(long ticks) => ticks / (double)TimeSpan.TicksPerSecond;
}
