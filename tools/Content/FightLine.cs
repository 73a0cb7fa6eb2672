namespace Starstack.Content;

/// <summary>
/// A fight in one line: its rounds, its monsters, their number and stars in the first and the last round, and any boss, obstacles
/// or gear. The chapter decides how strong they are.
/// </summary>
record FightLine(int Chapter, int Rounds, Beast[] Monsters, (int From, int To) Count, (double From, double To) Stars)
{
    public Beast? Boss { get; init; }
    public int BossStars { get; init; } = 1;
    public string[] Obstacles { get; init; } = [];

    /// <summary>Whether every third monster wears gear, and drops it.</summary>
    public bool Gear { get; init; }
}
