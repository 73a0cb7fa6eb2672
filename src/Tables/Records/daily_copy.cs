namespace Starstack.Tables;

/// <summary>The daily copies, step by step: row 2003 is the third step of kind 2.</summary>
public sealed class daily_copy : Table<daily_copy>
{
    [Refers(typeof(daily_copy))] public int pre_copy;
    [Needed] public int difficulty;
    public int level_limit; // the team level that opens it
    [Refers(typeof(daily_copy_type)), Needed] public int type;
    [Refers(typeof(map)), Needed] public int map;
    [Needed] public int free_chall_times; // hearts
    public int revive_times;
    [Needed] public int limit_time; // seconds
    [Refers(typeof(LevelInfo), At = 1), Needed, Entries(2)] public int[][] monster = []; // [-, layout] for each round
    public int round_number; // unused
    [Needed, Entries(2)] public int[][] cat_coin = []; // as in level
    [Refers(typeof(fight_random_type), At = 1), Entries(3)] public int[][] fight_random = [];
    [Items, Needed] public int[][] base_reward = [];
    public int extra_reward; // ten-thousandths more for each monster beaten (kind 1) or unit of time held out (kind 2)
    [Needed, Entries(2)] public int[] extra_paremeter = []; // [seconds in a unit of time, most monsters or units of time that count]
}
