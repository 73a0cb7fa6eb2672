namespace Starstack.Tables;

/// <summary>Floors of the tower, from 1 to the number of rows.</summary>
public sealed class tower : Table<tower>
{
    [Between(0, 1)] public int is_boss;
    [Needed] public int free_chall_times; // hearts
    public int revive_times;
    [Refers(typeof(map)), Needed] public int map;
    [Needed] public int limit_time; // seconds
    [Refers(typeof(LevelInfo), At = 1), Needed, Entries(2)] public int[][] monster = []; // [-, layout] for each round
    [Refers(typeof(character_resoure), At = 0), Needed, Entries(2)] public float[] monster_show = []; // [figure, scale]
    // [camp, ten-thousandths more damage]: a stronger camp, then a weaker one
    [Refers(typeof(cat_camp), At = 0), Entries(2)] public int[][] damage_buff = [];
    [Needed] public int round_number;
    [Needed] public int start_cat; // stars that cats begin with once this floor is passed; those of floor 1 count on floor 1, too
    [Needed] public int star_number; // stars to hand out
    [Needed] public int star_max; // how far a cat can be raised with them
    public int[][] start_materiel = []; // unused
    [Needed, Entries(2)] public int[][] cat_coin = []; // as in level
    [Refers(typeof(fight_random_type), At = 1), Entries(3)] public int[][] fight_random = [];
    [Items, Needed] public int[][] base_reward = [];
    public int extra_reward; // as in level_reward
    [Items] public int[][] first_reward = [];
    [Refers(typeof(drop_group), At = 0)] public int[][] random_reward = []; // [a drop]
    [Items] public int[][] random_reward_show = [];
    [Items] public int[][] progress_reward = []; // in the box of this floor
    public int[][] progress_reward_show = []; // unused
}
