namespace Starstack.Content;

/// <summary>
/// A kind of monster. Attack and health are percentages of the standard monster's. Attack speed is in attacks per 100 seconds.
/// </summary>
sealed record MonsterKind(Beast Beast, int Attack, int Health, int Speed, int Mana = 100, int ManaAtStart = 50,
    int AttackSpeed = 100, bool IsBoss = false)
{
    public int Model => 20000 + (int)Beast * 10 + 1;

    /// <summary>The id of its row for a chapter. In later chapters, the same monster is stronger.</summary>
    public int Row(int chapter) => Model + chapter - 1;
}
