namespace Starstack.Tables;

/// <summary>Levels of the expedition.</summary>
public sealed class expedition : Table<expedition>
{
    [Needed] public int need_exp; // for the next one; out of reach in the last row
    public int[][] round_1 = []; // unused
    [Needed] public int round_number;
    public int initial_star; // unused
    public int star_number; // stars to hand out in a run
    public int star_max; // how far a hero can be raised with them
    [Refers(typeof(item)), Needed] public int[] reward_content = []; // only shown: events decide what a walk brings
    public int[][] initial_supplies = []; // unused
}
