using Starstack.Engine;

namespace Starstack.Desktop;

/// <summary>
/// Turns passing time into frames of the game, however many pictures the display shows. After a stall the game catches up
/// by a quarter of a second at most.
/// </summary>
public sealed class Pace
{
    const int Most = 15;

    double owed;

    /// <summary>Seconds until the next frame is due.</summary>
    public double Left => Clock.FrameLength - owed;

    /// <summary>Lets time pass and says how many frames are due.</summary>
    public int Take(double seconds)
    {
        owed += seconds;
        // A little tolerance, or a wait for exactly the time left would end too early.
        double due = Math.Floor(owed / Clock.FrameLength + 1e-6);
        owed = due > Most ? 0 : owed - due * Clock.FrameLength;
        return (int)Math.Min(due, Most);
    }
}
