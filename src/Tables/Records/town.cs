namespace Starstack.Tables;

/// <summary>Buildings: 11 castle, 21 gold mine, 22 lumber mill, 23 iron forge, 31 institute, 32 bounty hall, 33 temple.</summary>
public sealed class town : Table<town>
{
    // Its types
    public const int Castle = 1, BuiltByPlayer = 2, AlwaysThere = 3;

    [Text, Needed] public int name_id;
    [Refers(typeof(function_open)), Needed] public int function_id;
    [Between(Castle, AlwaysThere)] public int building_type;
    [Refers(typeof(item))] public int building_output;
    public int main_building_level; // the castle level that it needs
    [Price, Needed] public int[][] unlock_consume = [];
    [Sprite, Needed] public string build_res = ""; // if it ends in 1, there are larger pictures that end in 2 and 3
    public int save_time; // minutes of output that it holds
    public int[] garrison_levels = []; // the level that opens each place for a hero
    [Text, Needed] public int building_desId;
}
