namespace Starstack.Tables;

/// <summary>Side-mode tickets.</summary>
public sealed class gameplay_manage : Table<gameplay_manage>
{
    public int name_langId; // unused
    [Text] public int des_id; // mode's description on its entry screen
    [Refers(typeof(item))] public int ticket; // mode's ticket (its shortage tip names this item)
    public int ticket_cost; // tickets one challenge costs
    public int ticket_limit; // ticket cap ("{0}/{1}" with the player's tickets)
    // the second element is the restore interval of the expedition's tickets, handed to its ticket timer
    public int[] ticket_restore = [];
    public int restore_number; // unused
    public int ad_times; // ticket purchases per day by watching an advert
    public int buy_times; // ticket purchases per day with diamonds
    [Items] public int[] purchase_cost = []; // [item id, price] of one ticket purchase
    public int buy_number; // tickets one purchase gives
    [SpriteName] public string entrance_banner = ""; // mode's entry banner
    public int map; // unused
}
