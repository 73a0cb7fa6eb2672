namespace Starstack.Engine;

/// <summary>Cuts passing time into steps of one length. What is too short for a step counts for the next one.</summary>
/// <param name="most">As many steps may be due at once; a stall that owes more is forgotten, or nobody would ever catch up.</param>
public sealed class Beat(double length, int most)
{
    double owed;

    /// <summary>Seconds until the next step is due.</summary>
    public double Left => length - owed;

    /// <summary>Lets time pass and says how many steps are due.</summary>
    public int Take(double seconds)
    {
        owed += seconds;
        // A hair of tolerance, or sums such as 0.1 + 0.1 + ... would lose a step now and then.
        double due = Math.Floor((owed + 1e-9) / length);
        owed = due > most ? 0 : owed - due * length;
        return (int)Math.Min(due, most);
    }
}
