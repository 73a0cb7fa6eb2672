namespace Starstack.Content;

/// <summary>Items that the curves pay with.</summary>
static class Goods
{
    public const int
        Diamonds = 21001, Gold = 21002, TeamExperience = 21003, Stamina = 21011,
        HeroExperience = 22001, BreakthroughStone = 22002, UniversalSoul = 22003, RedTicket = 22005;

    /// <summary>The shard of a chapter's last chest but one.</summary>
    public static int Shard(int chapter) => 22020 + chapter;

    /// <summary>A piece of equipment: green, blue or purple by chapter.</summary>
    public static int Equipment(int slot, int chapter) => 40001 + 1000 * slot + chapter;

    /// <summary>The picture of oneself that a finished chapter gives.</summary>
    public static int Avatar(int chapter) => 13200 + chapter;
}
