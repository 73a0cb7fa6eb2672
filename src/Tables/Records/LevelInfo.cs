namespace Starstack.Tables;

/// <summary>What stands where in a round.</summary>
[TableFile("LevelConfig")]
public sealed class LevelInfo : Table<LevelInfo>
{
    public string name = ""; // unused
    public string desc = ""; // unused
    public LevelGridInfo[] levelGridList = [];
    public int[] levelMapTiles = []; // unused
}
