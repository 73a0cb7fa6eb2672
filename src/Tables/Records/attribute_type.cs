namespace Starstack.Tables;

/// <summary>Attribute kinds.</summary>
public sealed class attribute_type : Table<attribute_type>
{
    [Text] public int lang_id; // attribute's name
    public int[] convert_attr = []; // attribute numbers that this attribute also counts toward in the combat-power sum
    public int format; // value format of the attribute in tables and buffs: 1 flat
    [SpriteName] public string res = ""; // attribute icon in the hero screens
    [SpriteName] public string hero_level_up_res = ""; // attribute icon in the level-up tips
    [SpriteName] public string equipment_res = ""; // attribute icon in equipment cells
    public string des = ""; // unused
    public string icon = ""; // unused
}
