namespace Starstack.Content;

/// <summary>A level of the campaign in one line, with the coins of its first round and of each later one.</summary>
sealed record LevelLine(int Chapter, int Number, int Rounds, int Coins, int CoinsLater,
    Beast[] Monsters, (int From, int To) Count, (double From, double To) Stars) : FightLine(Chapter, Rounds, Monsters, Count, Stars)
{
    /// <summary>What happens before a round: the kind of event and its parameter.</summary>
    public (int Round, int Event, int Parameter)[] Events { get; init; } = [];

    public int Id => 1000 + Chapter * 100 + Number;
    public int Place => (Chapter - 1) * 10 + Number;
}
