namespace Starstack.Tables;

/// <summary>Rankings: 1 power, 2 campaign, 3 tower.</summary>
public sealed class rank_total : Table<rank_total>
{
    [Text, Needed] public int rank_nameId;
    public int rank_according; // order of the tabs
    [Text, Needed] public int according_nameId; // what the number means
    [Needed] public int show_number; // places shown
    [Needed] public int refresh_rate; // seconds
    public int area; // it has a tab if this and show are 1
    public int show;
    [Sprite, Needed] public string icon = "";
    [Sprite] public string bgIcon = "";
}
