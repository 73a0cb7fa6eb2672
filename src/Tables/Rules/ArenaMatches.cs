namespace Starstack.Tables;

/// <summary>What a match in the arena is about: how likely it is won, and the points at stake.</summary>
public static class ArenaMatches
{
    /// <summary>Where everybody begins.</summary>
    public const int FirstPoints = 1000;

    /// <summary>How much a line-up's lead in power counts. Fitted to played matches: `./bench arena` compares.</summary>
    const double Weight = 16;

    /// <summary>Winning against an equal; what it changes by for each point that lies between the two; and its bounds.</summary>
    const int Even = 18, PointsApart = 25, Least = 6, Most = 30;

    /// <summary>Ring medals.</summary>
    const int ForVictory = 20, ForDefeat = 10;

    /// <summary>What the attacker gets, however it ends.</summary>
    public static itemInfo Pay(bool won) => new(Goods.RingMedals, won ? ForVictory : ForDefeat);

    /// <summary>The chance, from 0 to 1, of a line-up against another one.</summary>
    public static double Odds(double power, double other) => other <= 0 ? 1 : power <= 0 ? 0 : 1 / (1 + Math.Pow(other / power, Weight));

    /// <summary>What the winner gets and the loser gives, who loses less.</summary>
    public static (int Won, int Lost) Stake(int winner, int loser)
    {
        int won = Math.Clamp(Even + (loser - winner) / PointsApart, Least, Most);
        return (won, Math.Min(won * 2 / 3, loser));
    }
}
