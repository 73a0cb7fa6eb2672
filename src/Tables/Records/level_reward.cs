namespace Starstack.Tables;

/// <summary>Rewards of levels: row 11012 is level 1101 at its second difficulty.</summary>
public sealed class level_reward : Table<level_reward>
{
    [Refers(typeof(level))] public int level_id;
    public int difficulty;
    public int cat_exp_number; // for each hero of the line-up
    [Items, Needed] public int[][] routine_reward = [];
    [Items] public int[][] base_reward = [];
    public int extra_reward; // ten-thousandths of the base reward, added for each round
    [Items] public int[][] first_reward = []; // given once
    public int[][] random_reward = []; // unused
}
