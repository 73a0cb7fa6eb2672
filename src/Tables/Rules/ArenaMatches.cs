namespace Starstack.Tables;

/// <summary>Matches in the arena: the odds of winning, and the points at stake.</summary>
public static class ArenaMatches
{
    /// <summary>The points that a player starts with.</summary>
    public const int FirstPoints = 1000;

    /// <summary>How much a line-up's lead in power counts. Fitted to played matches: `./bench arena` compares.</summary>
    const double Weight = 16;

    /// <summary>The points for beating an equal, the difference in scores that changes them by one, and their bounds.</summary>
    const int Even = 18, PointsPerStep = 25, Least = 6, Most = 30;

    /// <summary>Ring medals.</summary>
    const int ForVictory = 20, ForDefeat = 10;

    /// <summary>What the attacker gets for a victory or a defeat.</summary>
    public static itemInfo Pay(bool won) => new(Goods.RingMedals, won ? ForVictory : ForDefeat);

    /// <summary>The chance, from 0 to 1, that a line-up beats another one.</summary>
    public static double Odds(double power, double other) =>
        other <= 0 ? 1
        : power <= 0 ? 0
        : 1 / (1 + Math.Pow(other / power, Weight));

    /// <summary>What the winner gains and the loser loses, which is less.</summary>
    public static (int Won, int Lost) Stake(int winner, int loser)
    {
        int won = Math.Clamp(Even + (loser - winner) / PointsPerStep, Least, Most);
        return (won, Math.Min(won * 2 / 3, loser));
    }
}
