namespace Starstack.Tables;

/// <summary>Attributes of units.</summary>
public sealed class attribute_type : Table<attribute_type>
{
    [Text, Needed] public int lang_id;
    [Refers(typeof(attribute_type))] public int[] convert_attr = []; // it counts toward these, too, when a hero's power is summed up
    [Between(1, 2)] public int format; // 1 plain numbers, 2 ten-thousandths
    [Sprite] public string res = "";
    [Sprite] public string hero_level_up_res = "";
    [Sprite] public string equipment_res = "";
    public string des = ""; // unused
    public string icon = ""; // unused
}
