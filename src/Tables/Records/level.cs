namespace Starstack.Tables;

/// <summary>Main-campaign levels.</summary>
public sealed class level : Table<level>
{
    public string level_name = ""; // unused
    public int[] chapter = []; // [chapter id, number of the level within the chapter]: the chapter is a level_chapter id
    public int last_level; // 1: the last level of its chapter
    [Items] public int[] stamina_cost = []; // stamina item and the stamina a play costs
    public int level_type; // unused
    public int pre_level; // id of the level before this one
    public int rear_level; // id of the level after this one
    public int[] difficulty_parameter = []; // star levels added to every monster of the level, one entry per difficulty
    public int free_chall_times; // the level's wall lives: the count the level starts with
    public int revive_times; // how many relives the level allows
    [Refers(typeof(map))] public int map; // battle background (its res)
    [Refers(typeof(LevelInfo))] public int round_1; // the rounds' layouts in order; the first below 1 ends the list
    [Refers(typeof(LevelInfo))] public int round_2;
    [Refers(typeof(LevelInfo))] public int round_3;
    [Refers(typeof(LevelInfo))] public int round_4;
    [Refers(typeof(LevelInfo))] public int round_5;
    [Refers(typeof(LevelInfo))] public int round_6;
    [Refers(typeof(LevelInfo))] public int round_7;
    [Refers(typeof(LevelInfo))] public int round_8;
    [Refers(typeof(LevelInfo))] public int round_9;
    [Refers(typeof(LevelInfo))] public int round_10;
    [Refers(typeof(LevelInfo))] public int round_11;
    [Refers(typeof(LevelInfo))] public int round_12;
    [Refers(typeof(LevelInfo))] public int round_13;
    [Refers(typeof(LevelInfo))] public int round_14;
    [Refers(typeof(LevelInfo))] public int round_15;
    [Refers(typeof(LevelInfo))] public int round_16;
    [Refers(typeof(LevelInfo))] public int round_17;
    [Refers(typeof(LevelInfo))] public int round_18;
    [Refers(typeof(LevelInfo))] public int round_19;
    [Refers(typeof(LevelInfo))] public int round_20;
    public int round_number; // the level's round count as the reward preview uses it
    // [round index, in-level coins] pairs: the coins granted for that round (round indexes must be unique)
    public int[][] cat_coin = [];
    public int[][] fight_random = []; // [round index, event id, parameter] triples
    [Items] public int[][] afk_base_reward = []; // two [item id, amount] pairs: the offline
    public int[] afk_add_reward = []; // unused
    // plot_content ids of the story dialogue shown before the level, in list order
    [Refers(typeof(plot_content))] public int[] plot_before = [];
    public int[] plot_after = []; // the same for the story dialogue shown after the level
}
