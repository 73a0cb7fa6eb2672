namespace Starstack.Tables;

/// <summary>What heroes do in a fight.</summary>
public sealed class cat_career : Table<cat_career>
{
    [Text, Needed] public int name_langId;
    [Text] public int des_id;
    [Sprite, Needed] public string res = "";
    [Sprite] public string superscript = ""; // small, on cards and cells of heroes
}
