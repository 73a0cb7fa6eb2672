namespace Starstack.Tables;

/// <summary>One row per in-battle equipment piece; the row id is also the piece's item id (type 91, whose level, icon and name the board uses).</summary>
public sealed class equip : Table<equip>
{
    public int group; // the family of the piece: merging two equal pieces yields the row of the same group whose level is one
    public int level; // the piece's level within its family, equal to the level of its item row
    public int[] props = []; // [attribute number (AttributesType), value in 1/10000]
    // sprite name of the background drawn behind the piece on the board, under "Image/level/equipIconBg/"
    [SpriteName] public string shadow_res = "";
}
