namespace Starstack.Tables;

/// <summary>Trials of the temple, numbered from 101.</summary>
public sealed class temple_trials : Table<temple_trials>
{
    [Refers(typeof(temple_trials))] public int pre_copy;
    [Refers(typeof(temple_trials))] public int rear_copy;
    [Needed] public int level; // the number shown
    [Refers(typeof(map)), Needed] public int map;
    public int total_round_number; // unused
    public int entry_wave_number; // unused
    [Refers(typeof(LevelInfo), At = 1), Needed, Entries(2)] public int[][] monster = []; // [-, layout] for each round
    public int start_cat; // unused
    [Needed] public int free_chall_times; // hearts
    public int revive_times;
    [Needed, Entries(2)] public int[][] cat_coin = []; // as in level
    public int[][] start_materiel = []; // unused
    [Items, Needed] public int[][] base_reward = [];
    [Items] public int[][] first_reward = [];
    public int extra_reward; // unused
    public int[] extra_paremeter = []; // unused
    [Refers(typeof(drop_group), At = 0)] public int[][] random_reward = []; // [a drop]
    [Refers(typeof(item), At = 0)] public int[][] random_reward_show = [];
}
