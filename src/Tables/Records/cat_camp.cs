namespace Starstack.Tables;

/// <summary>Camps.</summary>
public sealed class cat_camp : Table<cat_camp>
{
    [Text] public int name_langId; // camp name
    [Text] public int des_id; // camp description (the hero screen's camp tip)
    // item id of the camp's soul stone, spent on quality steps (cat_qualup.camp_stone)
    [Refers(typeof(item))] public int camp_soul;
    [SpriteName] public string res = ""; // camp icon
}
