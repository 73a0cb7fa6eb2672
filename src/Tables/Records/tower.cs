namespace Starstack.Tables;

/// <summary>One row per tower layer.</summary>
public sealed class tower : Table<tower>
{
    public int is_boss; // 1 = boss layer
    public int free_chall_times; // shared meaning
    public int revive_times; // shared meaning
    public int map; // shared meaning
    public int limit_time; // shared meaning; when time runs out the layer is judged as a time-up result
    public int[][] monster = []; // shared meaning
    public float[] monster_show = []; // [character resource id, scale]: the monster shown on the layer in the layer view
    // [camp, bonus]: a damage bonus in ten-thousandths set at the start of the layer on the player's cats of
    public int[][] damage_buff = [];
    public int round_number; // the round whose completion counts as clearing the layer
    public int start_cat; // the star level every line-up cat starts with
    public int star_number; // the star-up points the player may spread over the five line-up cats before fighting this layer
    public int star_max; // the highest star level a line-up cat can be raised to on this layer
    public int[][] start_materiel = []; // unused
    public int[][] cat_coin = []; // shared meaning
    public int[][] fight_random = []; // shared meaning
    public int[][] base_reward = []; // shared meaning; shown before the fight and on the pause screen
    public int extra_reward; // unused
    // shared meaning; shown as first-clear rewards, except when the player has passed every layer
    public int[][] first_reward = [];
    public int[][] random_reward = []; // unused
    [Items] public int[][] random_reward_show = []; // shown before the fight as possible random rewards
    // [item id, count]: the reward of the layer's progress box; only layers with a non-empty list have a box
    [Items] public int[][] progress_reward = [];
    public int[][] progress_reward_show = []; // unused
}
