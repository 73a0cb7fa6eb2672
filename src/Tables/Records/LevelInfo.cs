namespace Starstack.Tables;

/// <summary>Main-board round layouts.</summary>
[TableFile("LevelConfig")]
public sealed class LevelInfo : Table<LevelInfo>
{
    public string name = ""; // unused
    public string desc = ""; // unused
    public LevelGridInfo[] levelGridList = []; // the layout's monster and obstacle cells, in placement order
    public int[] levelMapTiles = []; // unused
}
