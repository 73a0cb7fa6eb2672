namespace Starstack.Tables;

/// <summary>Level rewards.</summary>
public sealed class level_reward : Table<level_reward>
{
    public int level_id; // unused
    public int difficulty; // unused
    public int cat_exp_number; // experience each hero of the line-up gains, shown on the result screens as "Exp+{0}"
    // [item id, count] pairs shown with the base rewards in the level preview and the pause screen
    [Items] public int[][] routine_reward = [];
    [Items] public int[][] base_reward = []; // level's base rewards
    public int extra_reward; // extra-reward rate in ten-thousandths
    public int[][] first_reward = []; // unused
    public int[][] random_reward = []; // unused
}
