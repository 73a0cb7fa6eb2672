namespace Starstack.Tables;

/// <summary>Careers.</summary>
public sealed class cat_career : Table<cat_career>
{
    [Text] public int name_langId; // career name
    [Text] public int des_id; // career description (the hero screen's career tip)
    [SpriteName] public string res = ""; // career icon
    [SpriteName] public string superscript = ""; // small career mark on summon cards
}
