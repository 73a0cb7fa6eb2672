namespace Starstack.Tables;

/// <summary>Tickets of the side modes.</summary>
public sealed class gameplay_manage : Table<gameplay_manage>
{
    [Text] public int name_langId; // unused
    [Text] public int des_id;
    [Refers(typeof(item)), Needed] public int ticket;
    public int ticket_cost; // for one fight, or one event of a walk
    public int ticket_limit;
    [Entries(2)] public int[] ticket_restore = []; // [-, seconds] until one more cat food comes; other tickets come once a day
    public int restore_number; // unused
    public int ad_times; // purchases a day for watching adverts
    public int buy_times; // purchases a day for diamonds
    [Price] public int[] purchase_cost = [];
    public int buy_number; // tickets in one purchase
    [Sprite] public string entrance_banner = ""; // on the way into tower, walk and trials; daily copies have banner_res
    public int map; // unused
}
