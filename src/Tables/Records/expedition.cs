namespace Starstack.Tables;

/// <summary>One row per expedition level.</summary>
public sealed class expedition : Table<expedition>
{
    public int need_exp; // experience needed to rise from this level: the bar shows the server's experience, "/" and need_exp
    public int[][] round_1 = []; // unused
    public int round_number; // rounds of a run at this level, shown as the current round, "/"
    public int initial_star; // unused
    public int star_number; // hero star-ups available in a run (restored when a run is given up)
    public int star_max; // the highest star a hero can be raised to in a run
    // item ids shown as the level's possible rewards, each with count 1 (ready screen and pause screen)
    [Refers(typeof(item))] public int[] reward_content = [];
    public int[][] initial_supplies = []; // unused
}
