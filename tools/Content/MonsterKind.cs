namespace Starstack.Content;

/// <summary>A kind of monster. Attack and health are percent of the standard monster's; attacks a second in hundredths.</summary>
sealed record MonsterKind(Beast Beast, int Attack, int Health, int Speed, int Mana = 100, int ManaAtStart = 50, int AttackSpeed = 100)
{
    public int Model => 20000 + (int)Beast * 10 + 1;
    public bool IsBoss => Beast is >= Beast.Gardener and <= Beast.Kraken;

    /// <summary>The row of a chapter: the same monster, grown up.</summary>
    public int Row(int chapter) => Model + chapter - 1;
}
