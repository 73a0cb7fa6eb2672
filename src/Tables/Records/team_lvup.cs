namespace Starstack.Tables;

/// <summary>Player (team) levels.</summary>
public sealed class team_lvup : Table<team_lvup>
{
    public int exp; // experience needed to go from this level to the next
    public int stamina_toplimit; // stamina maximum at this level
    public int cat_lv_limit; // highest hero level allowed at this player level
}
