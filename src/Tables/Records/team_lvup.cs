namespace Starstack.Tables;

/// <summary>Team levels: those of the player.</summary>
public sealed class team_lvup : Table<team_lvup>
{
    [Needed] public int exp; // for the next level; out of reach in the last row
    [Needed] public int stamina_toplimit;
    [Needed] public int cat_lv_limit; // how far heroes may rise
}
