namespace Starstack.Tables;

/// <summary>Kinds of daily copies: 1 pays for beaten monsters, 2 for holding out.</summary>
public sealed class daily_copy_type : Table<daily_copy_type>
{
    [Text, Needed] public int name_langId;
    public int des_id; // unused
    [Sprite("icon_{0}"), Needed] public int[] reward_preview = []; // unused
    [Needed] public int challenge_times; // a day
    public int daily_advertisement_times;
    public int daily_buy_times;
    [Needed, Entries(2)] public int[] purchase_cost = []; // [-, diamonds]
    public string title_res = ""; // unused
    [Sprite, Needed] public string banner_res = "";
}
