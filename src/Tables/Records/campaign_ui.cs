namespace Starstack.Tables;

/// <summary>The entries on the page of side modes.</summary>
public sealed class campaign_ui : Table<campaign_ui>
{
    [Refers(typeof(function_open)), Needed] public int function_id; // also the row of gameplay_manage
    public int subclass; // unused
    [Text, Needed] public int name_id;
    public int inform_id; // unused
    [Refers(typeof(item)), Needed] public int ticket;
    [Needed] public int sort;
    [Refers(typeof(item)), Needed] public int[][] reward_pre = []; // [[things to win]]
    [Sprite, Needed] public string icon1 = "";
    public string icon2 = ""; // unused
    [Needed] public int level_type; // 1 and 2 daily copies, 1000 temple, 2000 expedition, 3000 tower, 4000 arena
}
