using System.Text.Json.Serialization;

namespace Starstack.Tables;

/// <summary>
/// Levels of the campaign, in order. Their rewards are in <see cref="level_reward"/>, under the id followed by the
/// difficulty.
/// </summary>
public sealed class level : Table<level>
{
    public string level_name = ""; // "1-10"; only ./bench reads it
    [Refers(typeof(level_chapter), At = 0), Needed, Entries(2)] public int[] chapter = []; // [chapter, number within it]
    [Between(0, 1)] public int last_level; // 1: the chapter ends here
    [Price, Needed] public int[] stamina_cost = [];
    public int level_type; // unused
    [Refers(typeof(level))] public int pre_level;
    [Refers(typeof(level))] public int rear_level; // 0 for the last
    [Needed] public int[] difficulty_parameter = []; // extra stars of monsters, by difficulty
    [Needed] public int free_chall_times; // hearts
    public int revive_times;
    [Refers(typeof(map)), Needed] public int map;
    [Refers(typeof(LevelInfo)), Needed] public int round_1; // the first 0 ends the level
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
    [Needed] public int round_number; // how many of them there are
    [Needed, Entries(2)] public int[][] cat_coin = []; // [round, coins that players get before it]; rounds count from 0
    // [round, kind, its row], see fight_random_type
    [Refers(typeof(fight_random_type), At = 1), Entries(3)] public int[][] fight_random = [];
    [Items, Needed] public int[][] afk_base_reward = []; // idle gold and hero experience for each period (sundry 327: a minute)
    public int[] afk_add_reward = []; // unused
    [Refers(typeof(plot_content))] public int[] plot_before = [];
    [Refers(typeof(plot_content))] public int[] plot_after = [];

    /// <summary>The level after it; the last is followed by itself.</summary>
    [JsonIgnore]
    public int Next => rear_level > 0 ? rear_level : id;

    /// <summary>The layouts of its rounds.</summary>
    [JsonIgnore]
    public int[] Rounds => [.. NumberedColumns.Of(this, "round_").TakeWhile(layout => layout > 0)];
}
