namespace Starstack.Content;

/// <summary>
/// A level in one line: its rounds, the coins of the first round and of each later one, its monsters, how many of them and with
/// how many stars in the first and in the last round, and what stands in the way or comes along.
/// </summary>
sealed record LevelLine(int Chapter, int Number, int Rounds, int Coins, int CoinsLater,
    Beast[] Monsters, (int From, int To) Count, (double From, double To) Stars)
{
    public Beast? Boss { get; init; }
    public string[] Obstacles { get; init; } = [];

    /// <summary>What happens before a round: the kind of event and its parameter.</summary>
    public (int Round, int Event, int Parameter)[] Events { get; init; } = [];

    /// <summary>Every third monster wears something, and drops it.</summary>
    public bool Gear { get; init; }

    public int Id => 1000 + Chapter * 100 + Number;
    public int Place => (Chapter - 1) * 10 + Number;
}
