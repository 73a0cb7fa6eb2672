namespace Starstack.Tables;

/// <summary>The state of a mission.</summary>
public enum BountyType { BountInit, BountyIng, BountyCanCollectReward, BountyFinsh }

/// <summary>Missions of the notice board.</summary>
public static class Bounties
{
    /// <summary>The note that a mission takes, and how many of them a day begins with.</summary>
    public const int Paper = 22127, PapersOfADay = 10;

    /// <summary>The mission that is always on the board. Its index is 0 until cats leave for it.</summary>
    public const int Always = 101;

    /// <summary>The most cats on one mission.</summary>
    public const int Places = 3;

    /// <summary>Rows of <see cref="sundry"/> about notes: how many can be bought in a day, and what one costs.</summary>
    public const int PurchaseLimit = 612, PaperPrice = 614;

    /// <summary>About new missions: their price in diamonds, the one in gold, and how often a day gold is accepted.</summary>
    public const int NewForDiamonds = 616, NewForGold = 617, GoldLimit = 618;

    /// <summary>
    /// About the pay: what each hero after the first adds, and each hero of the mission's camp; and what it costs to skip an
    /// hour.
    /// </summary>
    public const int HeroRate = 619, CampRate = 620, HourPrice = 621;

    public static BountyType StateOf(MissionObj mission, town_bounty_mission row, long now) =>
        mission.isHaveReward ? BountyType.BountyFinsh
        : !mission.IsUnderWay ? BountyType.BountInit
        : SecondsLeft(mission, row, now) < 0 ? BountyType.BountyCanCollectReward : BountyType.BountyIng;

    /// <summary>How long the cats, who left at finish_timestamp, are still away; below 0 once they are back.</summary>
    public static long SecondsLeft(MissionObj mission, town_bounty_mission row, long now) =>
        row.need_time - (now - mission.finish_timestamp);

    /// <summary>What a mission pays: more for each hero after the first, and for each one of its camp.</summary>
    /// <param name="camps">The camps of the heroes on the mission.</param>
    /// <param name="heroRate">In ten-thousandths, like <paramref name="campRate"/>.</param>
    public static List<itemInfo> Reward(town_bounty_mission mission, IReadOnlyCollection<int> camps, int heroRate, int campRate) =>
        Goods.AtRate(mission.reward,
            10000 + (long)heroRate * Math.Max(0, camps.Count - 1) + (long)campRate * camps.Count(camp => camp == mission.bonus_camp));

    /// <summary>What a mission pays, for heroes by their ids and with the rates of the tables.</summary>
    public static List<itemInfo> Reward(TableSet tables, town_bounty_mission mission, IEnumerable<int> heroes) =>
        Reward(mission, [.. heroes.Select(hero => tables.Get<cat>(hero)?.camp ?? 0)], tables.Number(HeroRate, otherwise: 0),
            tables.Number(CampRate, otherwise: 0));

    /// <summary>What it costs to end a mission at once: the price of the time left.</summary>
    public static int PriceOfEnding(long secondsLeft, int hour) => (int)Math.Ceiling(Math.Max(0, secondsLeft) / 3600.0 * hour);
}
