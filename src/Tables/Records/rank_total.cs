namespace Starstack.Tables;

/// <summary>The ranking boards.</summary>
public sealed class rank_total : Table<rank_total>
{
    [Text] public int rank_nameId; // board's name (tab, title)
    public int rank_according; // order of the tabs, ascending
    [Text] public int according_nameId; // label of the ranking value
    public int show_number; // how many top places are requested from the server (places 1 to show_number)
    // interval at which the ranking panel requests the board again, from its first opening after a login
    public int refresh_rate;
    public int area; // 1 = the board is a tab of the ranking panel
    public int show; // 1 = shown; only rows with area 1 and show 1 become tabs
    [SpriteName] public string icon = ""; // tab icon
    public string bgIcon = ""; // banner image of the board, under the same root
}
