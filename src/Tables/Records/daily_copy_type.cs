namespace Starstack.Tables;

/// <summary>One row per daily copy kind.</summary>
public sealed class daily_copy_type : Table<daily_copy_type>
{
    [Text] public int name_langId; // kind's name
    public int des_id; // unused
    public int[] reward_preview = []; // numbers n of the preview icons "icon_" followed by n, shown on the kind's cell
    public int challenge_times; // challenges per day; the counters show the server's challenges left, "/" and this value
    public int daily_advertisement_times; // extra challenges per day bought by watching an advertisement, shown the same way
    public int daily_buy_times; // extra challenges per day bought with diamonds, shown the same way
    public int[] purchase_cost = []; // element 1 = the diamonds one extra challenge costs; element 0 not read
    public string title_res = ""; // unused
    // banner image name on the kind's cell and under TowerRoot on the level choice screen
    [SpriteName] public string banner_res = "";
}
