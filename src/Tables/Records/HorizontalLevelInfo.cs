namespace Starstack.Tables;

/// <summary>Horizontal-map layouts.</summary>
[TableFile("minlevelConfig")]
public sealed class HorizontalLevelInfo : Table<HorizontalLevelInfo>
{
    public string name = ""; // unused
    public string desc = ""; // unused
    public LevelGridInfo[] levelGridList = []; // monster and obstacle cells, as in LevelInfo
    public int[] levelMapTiles = []; // handed to the board grid's update for the horizontal map, which does nothing with it
    public stationGridInfo[] stationGridList = []; // the station cells of the layout
}
