namespace Starstack.Tables;

/// <summary>One row per entry of the campaign hub.</summary>
public sealed class campaign_ui : Table<campaign_ui>
{
    // the feature id of the mode: its function_open row gives the unlock condition shown on the locked entry
    [Refers(typeof(function_open))] public int function_id;
    public int subclass; // unused
    [Text] public int name_id; // entry's title
    public int inform_id; // unused
    [Refers(typeof(item))] public int ticket; // mode's ticket (icon and name)
    public int sort; // the entry's position on the hub, 1, 2, … without gaps
    // the first inner list holds the item ids of the entry's reward preview
    [Refers(typeof(item))] public int[][] reward_pre = [];
    public string icon1 = ""; // background image
    public string icon2 = ""; // not displayed
    public int level_type; // the mode behind the entry, enum levelTpye
}
