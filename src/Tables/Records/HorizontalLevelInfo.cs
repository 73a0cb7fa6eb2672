namespace Starstack.Tables;

/// <summary>What stands where on the side-scrolling map.</summary>
[TableFile("minlevelConfig")]
public sealed class HorizontalLevelInfo : Table<HorizontalLevelInfo>
{
    public string name = ""; // unused
    public string desc = ""; // unused
    public LevelGridInfo[] levelGridList = [];
    public int[] levelMapTiles = []; // unused
    public stationGridInfo[] stationGridList = [];
}
