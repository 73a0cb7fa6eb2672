namespace Starstack.Tables;

/// <summary>Missions of the notice board.</summary>
public static class Bounties
{
    /// <summary>What a mission pays: more for each hero after the first, and for each one of its camp.</summary>
    /// <param name="camps">The camps of the heroes who are on their way.</param>
    /// <param name="heroRate">In ten-thousandths, like <paramref name="campRate"/>.</param>
    public static List<itemInfo> Reward(town_bounty_mission mission, IReadOnlyCollection<int> camps, int heroRate, int campRate) =>
        Goods.AtRate(mission.reward, 10000 + (long)heroRate * Math.Max(0, camps.Count - 1) + (long)campRate * camps.Count(camp => camp == mission.bonus_camp));

    /// <summary>What it costs to end a mission at once that would still take so many seconds.</summary>
    public static int PriceOfEnding(int secondsLeft, int hour) => (int)Math.Ceiling(secondsLeft / 3600.0 * hour);
}
