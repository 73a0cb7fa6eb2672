namespace Starstack.Tables;

/// <summary>Gifts for signing in: one on each of the first seven days, then seven that start over each week.</summary>
public static class GiftDays
{
    public const int Count = 7;

    static IEnumerable<int> All => Enumerable.Range(1, Count);

    /// <summary>The state of one of the first seven gifts. Each needs as many days of play as its number, and none can be missed.</summary>
    public static GiftState Of(SevenloginGetInfo first, int day) =>
        first.collected_id_list.Contains(day) ? GiftState.Taken
        : day <= first.logined_days ? GiftState.Ready
        : GiftState.Later;

    /// <summary>
    /// The state of a day's gift in a week. A day without a visit is missed once a later one has a visit; it can be made up for.
    /// </summary>
    public static GiftState Of(DailySigninGetInfo week, int day) =>
        !week.logined_day_list.Contains(day) ? week.logined_day_list.Exists(seen => seen > day) ? GiftState.Missed : GiftState.Later
        : week.collected_day_list.Contains(day) ? GiftState.Taken : GiftState.Ready;

    public static int Waiting(SevenloginGetInfo first) => All.Count(day => Of(first, day) == GiftState.Ready);

    public static int Waiting(DailySigninGetInfo week) => All.Count(day => Of(week, day) == GiftState.Ready);

    /// <summary>Whether all of the first seven were taken, so that weeks can begin.</summary>
    public static bool AreOver(SevenloginGetInfo first) => All.All(first.collected_id_list.Contains);
}
