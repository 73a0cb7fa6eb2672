namespace Starstack.Tables;

/// <summary>What a draw is paid with, as the game tells the server.</summary>
public enum DrawPayment { Free = 1, Tickets = 2, Currency = 3 }

/// <summary>
/// Draws from the doors that heroes and things come through, one at a time or ten. The server tells the state of each door.
/// </summary>
public static class Draws
{
    /// <summary>Where a door is shown: <see cref="recruit_type.type_group"/>.</summary>
    public const int Heroes = 1, Treasures = 2;

    const int Several = 10, FirstDoor = 11;

    /// <summary>
    /// How a draw is paid for: free if possible, else with tickets if there are enough, else with the currency, enough or not.
    /// </summary>
    /// <param name="tickets">How many of the door's tickets the player has.</param>
    public static (DrawPayment By, itemInfo? Price) Price(recruit_type door, RecruitInfo told, bool several, int tickets)
    {
        if (!several && HasFree(door) && told.left_free_times > 0) return (DrawPayment.Free, null);
        var by = tickets >= Price(door, DrawPayment.Tickets, several)!.num ? DrawPayment.Tickets : DrawPayment.Currency;
        return (by, Price(door, by, several));
    }

    /// <summary>What a draw costs when paid for in this way; null when it is free.</summary>
    public static itemInfo? Price(recruit_type door, DrawPayment by, bool several) => by switch
    {
        DrawPayment.Tickets => Goods.Of(door.one_item, Count(several))[0],
        DrawPayment.Currency => Goods.Of(several ? door.several_spend : door.one_spend)[0],
        _ => null,
    };

    public static int Count(bool several) => several ? Several : 1;

    /// <summary>The part of the game that a door belongs to; null for hidden doors.</summary>
    public static int? Opening(recruit_type door) => door switch
    {
        { is_wish: 1 } => Openings.Wishes,
        { type_group: Heroes } => Openings.HeroDoors,
        { type_group: Treasures } => Openings.TreasureBox,
        _ => null,
    };

    /// <summary>Whether a door has free draws at all.</summary>
    public static bool HasFree(recruit_type door) => door.free_type != 0;

    /// <summary>Whether the day's limit leaves room for a draw.</summary>
    public static bool HasRoom(recruit_type door, RecruitInfo told, bool several) =>
        told.daily_draw_times + Count(several) <= door.limit_day;

    /// <summary>Draws until the door's guaranteed reward. The first door has none.</summary>
    public static int? UntilPromise(recruit_type door, RecruitInfo told) =>
        door.id == FirstDoor || door.guarantee_times == 0 ? null : door.guarantee_times - told.acc_draw_times;

    /// <summary>Whether a door is worth a badge: something is free, or there are tickets for ten.</summary>
    public static bool DeservesBadge(recruit_type door, RecruitInfo told, int tickets) =>
        tickets >= Several || HasFree(door) && (told.left_free_times > 0 || told.left_ad_free_times > 0);
}
