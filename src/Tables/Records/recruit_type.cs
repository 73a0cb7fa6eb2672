namespace Starstack.Tables;

/// <summary>Doors that heroes and things come through: 11 to 13 heroes, 21 to 23 treasures, 31 to 33 other things.</summary>
public sealed class recruit_type : Table<recruit_type>
{
    [Text, Needed] public string type_name_id = "";
    [Entries(2)] public int[][] reward_group_weight = []; // [group of recruit_reward, weight]
    [Text(At = 0), Needed, Entries(2)] public int[][] probability_show = []; // [name of a rarity, hundredths of a percent], three of them
    [Refers(typeof(recruit_reward), At = 1), Entries(2)] public int[][] times_drop = []; // [number of the draw, what it always brings]
    [Between(0, 2)] public int type_group; // where it is shown: 1 with the heroes' doors, 2 with the treasures, 0 nowhere
    public int is_wish; // 1: wishes come true here
    public int wish_number; // how many can be wished for
    public int wish_add; // unused
    public int guarantee_times; // of this many draws, one is sure to bring something from guarantee_content
    [Entries(2)] public int[][] guarantee_content = []; // [group, weight]; if the player has wishes, one of them comes instead
    [Price, Needed] public int[][] one_item = []; // the ticket
    [Price, Needed] public int[][] one_spend = []; // what it costs without one
    public int several_times; // unused: it is always ten
    [Price, Needed] public int[][] several_spend = []; // what ten cost
    [Needed] public int limit_day;
    [Between(0, 2)] public int free_type; // 0 nothing is free, 1 some draws are, 2 adverts bring more
    public int free_times_day; // draws for adverts; row 403 of sundry has those that need no advert
    [Sprite] public string paging_res = "";
    [Sprite] public string frame_res = ""; // unused
    // a picture over the doors instead of words; for one in each language, do as Aliases.cs does for the logo
    [Sprite] public string ad_res = "";

    /// <summary>The group whose share of all weights is exactly a published chance; 0 if there is none.</summary>
    public int GroupDrawnAt(int chance)
    {
        const long Certain = 10_000;
        long all = reward_group_weight.Sum(group => group[1]);
        return reward_group_weight.FirstOrDefault(group => group[1] * Certain == chance * all)?[0] ?? 0;
    }
}
