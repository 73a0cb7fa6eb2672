namespace Starstack.Tables;

/// <summary>One row per difficulty step of a daily copy.</summary>
public sealed class daily_copy : Table<daily_copy>
{
    public int pre_copy; // id of the copy that must be cleared before this one can be played; 0 = none
    // difficulty number shown in the copy's title (language 2023 formatted with it, after the kind's name)
    public int difficulty;
    public int level_limit; // player level needed to play the step
    // the copy kind, a daily_copy_type id: 1 coinCopy (reward bonus by kills), 2 expCopy
    [Refers(typeof(daily_copy_type))] public int type;
    public int map; // shared meaning
    public int free_chall_times; // shared meaning
    public int revive_times; // shared meaning
    public int limit_time; // shared meaning
    public int[][] monster = []; // shared meaning
    public int round_number; // unused
    public int[][] cat_coin = []; // shared meaning
    public int[][] fight_random = []; // shared meaning
    public int[][] base_reward = []; // shared meaning
    public int extra_reward; // bonus per counted unit, in ten-thousandths of each base reward count
    // [unit, maximum]: element 0 = seconds per counted unit for kind 2 (0 or −1 = no unit is counted)
    public int[] extra_paremeter = [];
}
