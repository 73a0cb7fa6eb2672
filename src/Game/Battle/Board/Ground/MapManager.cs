namespace Starstack.Game;

/// <summary>The grids of the two boards: the upright one of all levels and matches, and the walk's, which lies on its side.</summary>
public sealed class MapManager : Singleton<MapManager>
{
    /// <summary>Nine rows in which fights take place, four in which cats get ready, and below them the two of the shelf.</summary>
    readonly MapData main = new(ConstConfig.RowCount, 13, extraRows: 2);
    readonly MapData horizontal = new(9, 5);

    /// <summary>The grid of the current board.</summary>
    public static MapData Map => instance.Of(State.currentMapType);

    public MapData Of(MapType type) => type == MapType.main ? main : horizontal;

    /// <summary>Marks the tile in a cell if the value is 1, and removes its mark otherwise.</summary>
    public void SetTileTips(int row, int column, int value, MapType type) =>
        AreaManager.instance.ShowLandTips(Of(type).GetTileLandId(row, column), value == 1);

    public override void Dispose() { }
}
