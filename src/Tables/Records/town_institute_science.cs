namespace Starstack.Tables;

/// <summary>Sciences, in trees of layers.</summary>
public sealed class town_institute_science : Table<town_institute_science>
{
    public string name_suffix = "";
    [Refers(typeof(effect_type)), Needed] public int effect_type; // gives its name and texts, too
    [Needed] public int level_max;
    [Needed] public int level_value_per;
    [Refers(typeof(town_institute_science), At = 0), Entries(2)] public int[][] front_science = []; // [science, level] that it needs
    [Between(0, 1)] public int can_surpass; // 1: its level may be higher than those of front_science
    [Refers(typeof(town), At = 0), Entries(2)] public int[][] front_building = []; // [building, level] that it needs
    [Needed] public int base_duration; // minutes
    public int per_duration; // minutes more for each level
    [Needed] public int layer; // from 1
    [Between(1, 3)] public int group; // its tree
    [Sprite, Needed] public string icon_res = "";
}
