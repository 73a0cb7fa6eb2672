namespace Starstack.Content;

/// <summary>
/// A fight in one line: its rounds, its monsters, how many of them and with how many stars in the first and in the last round, and
/// what stands in the way or comes along. The chapter says how grown-up they are.
/// </summary>
record FightLine(int Chapter, int Rounds, Beast[] Monsters, (int From, int To) Count, (double From, double To) Stars)
{
    public Beast? Boss { get; init; }
    public int BossStars { get; init; } = 1;
    public string[] Obstacles { get; init; } = [];

    /// <summary>Every third monster wears something, and drops it.</summary>
    public bool Gear { get; init; }
}
