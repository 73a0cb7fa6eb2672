namespace Starstack.Tables;

/// <summary>Where heroes come from.</summary>
public sealed class cat_camp : Table<cat_camp>
{
    [Text, Needed] public int name_langId;
    [Text] public int des_id;
    [Refers(typeof(item)), Needed] public int camp_soul; // the stone that quality steps cost
    [Sprite, Needed] public string res = "";
}
