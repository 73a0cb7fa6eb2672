namespace Starstack.Tables;

/// <summary>One row per temple trial.</summary>
public sealed class temple_trials : Table<temple_trials>
{
    public int pre_copy; // unused
    public int rear_copy; // unused
    public int level; // trial number shown to the player (language 2023 formatted with it)
    public int map; // shared meaning
    public int total_round_number; // unused
    public int entry_wave_number; // unused
    public int[][] monster = []; // shared meaning
    public int start_cat; // unused
    public int free_chall_times; // shared meaning
    public int revive_times; // shared meaning
    public int[][] cat_coin = []; // shared meaning (trials have no random events)
    public int[][] start_materiel = []; // unused
    public int[][] base_reward = []; // shared meaning
    public int[][] first_reward = []; // shared meaning
    public int extra_reward; // unused
    public int[] extra_paremeter = []; // unused
    public int[][] random_reward = []; // unused
    [Items] public int[][] random_reward_show = []; // [item id, …]: element 0 only is read; each item is shown with count 1
}
