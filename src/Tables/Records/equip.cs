namespace Starstack.Tables;

/// <summary>Gear worn in a fight. The id is also that of its item.</summary>
public sealed class equip : Table<equip>
{
    [Needed] public int group; // the family: two equal pieces make the next level of it
    [Needed] public int level; // as in its item
    [Refers(typeof(attribute_type), At = 0), Needed, Entries(2)] public int[] props = []; // [attribute, ten-thousandths]
    [Sprite] public string shadow_res = ""; // behind it on the board
}
