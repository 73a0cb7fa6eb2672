namespace Starstack.Tables;

/// <summary>One row per recruitment kind.</summary>
public sealed class recruit_type : Table<recruit_type>
{
    // a language id written in decimal digits; parsed as an integer and looked up for the kind's title
    [Text] public string type_name_id = "";
    // [reward group, weight]: the relative weight with which a draw of this kind picks each reward group
    public int[][] reward_group_weight = [];
    public int[][] probability_show = []; // exactly three pairs [language id of a rarity title, rate]: the published drop rates
    public int[][] times_drop = []; // pairs whose element 1 is a recruit_reward id (element 0 is unused)
    public int type_group; // 1 = the kind is one of the hero recruitment boxes of the recruitment screen
    public int is_wish; // unused
    // maximum number of entries on the kind's wish list; choosing one more entry first removes the oldest
    public int wish_number;
    public int wish_add; // unused
    public int guarantee_times; // length of the guarantee cycle in draws
    public int[][] guarantee_content = []; // [id, weight] pool of the guaranteed draw. Not read by the client
    [Items] public int[][] one_item = []; // first pair [item id, count]: the ticket item and how many one draw uses
    [Items] public int[][] one_spend = []; // first pair [item id, count]: the cost of one draw when the tickets are short
    public int several_times; // unused
    [Items] public int[][] several_spend = []; // first pair [item id, count]: the cost of a ten-draw when the tickets are short
    public int limit_day; // maximum draws per day: a single draw is refused unless the player's draws of the day
    public int free_type; // 0 = the kind offers no free draws, whatever the server reports
    // advertisement draws per day, shown as "{0} {1}/{2}" (label, advertisement draws left, free_times_day)
    public int free_times_day;
    [SpriteName] public string paging_res = ""; // kind's box
    [SpriteName] public string frame_res = ""; // path root GachaRoot; not displayed
    public string ad_res = ""; // name of a language-dependent image
}
