namespace Starstack.Tables;

/// <summary>Technologies.</summary>
public sealed class town_institute_science : Table<town_institute_science>
{
    public string name_suffix = ""; // appended to the name of its effect type to form the technology's name
    // effect_type id of the granted effect, which gives the technology's name, description
    [Refers(typeof(effect_type))] public int effect_type;
    public int level_max; // highest level
    public int level_value_per; // effect value per level, in the unit of the effect type
    public int[][] front_science = []; // prerequisites: each listed technology must have at least that level
    public int can_surpass; // 1 = the technology may rise above its prerequisites
    public int[][] front_building = []; // town buildings that must have at least that level
    public int base_duration; // research time of the first level
    public int per_duration; // research time added per current level
    public int layer; // row of the technology in its tree, from 1 upwards without gaps
    public int group; // the tree (tab) of the technology; groups 1 to 3 receive the research bonuses aimed at their group
    [SpriteName] public string icon_res = ""; // icon
}
