namespace Starstack.Tables;

/// <summary>Buildings.</summary>
public sealed class town : Table<town>
{
    [Text] public int name_id; // building's name
    public int function_id; // function id that must be open before the building can be used
    public int building_type; // 1 = the main building (the castle)
    // item id of what the building produces (its icon is shown on the building); 0 or less = none
    [Refers(typeof(item))] public int building_output;
    public int main_building_level; // castle level needed before a secondary building can be built
    // cost of building it; the player must own the first pair, which is shown as owned/needed
    public int[][] unlock_consume = [];
    public string build_res = ""; // picture of the building
    public int save_time; // storage time: a production building accumulates output for at most this long
    public int[] garrison_levels = []; // one entry per hero slot of the building: slot k
    [Text] public int building_desId; // building's description in its detail panel
}
