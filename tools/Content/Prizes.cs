namespace Starstack.Content;

/// <summary>What the curves pay with besides the goods that game and server know by name (<see cref="Tables.Goods"/>).</summary>
static class Prizes
{
    public const int BreakthroughStone = 22002, RedTicket = 22005, TreasureTicket = 22006;

    /// <summary>An hour of the idle chest, of its gold or of its experience.</summary>
    public const int NapPurse = 22041, NapLunchbox = 22042;

    /// <summary>A universal soul from every other fight (<see cref="Tables.drop_group"/>).</summary>
    public const int SoulNowAndThen = 41;

    /// <summary>What raises the quality of a camp's heroes.</summary>
    public static int CampStone(int camp) => 22030 + camp;

    /// <summary>The shard of a chapter's last chest but one.</summary>
    public static int Shard(int chapter) => 22020 + chapter;

    /// <summary>A piece of equipment: green for chapter 1, blue for 2, and so on.</summary>
    public static int Equipment(int slot, int chapter) => 40001 + 1000 * slot + chapter;

    /// <summary>The avatar that a finished chapter gives.</summary>
    public static int Avatar(int chapter) => 13200 + chapter;
}
