using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Lays out the ground of the walk: five rows of nine tiles along the path, seen from the side and so much lower than wide.</summary>
static class HorizontalReadyAreaNode
{
    /// <summary>From one tile to the next.</summary>
    const float Column = 0.725f, Row = 0.27f;

    public static void OnInit(SceneObject parentNode)
    {
        var map = MapManager.instance.Of(MapType.horizontal);
        for (int i = 0; i < map.Rows * map.Columns; i++)
        {
            if (LevelResCache.instance.GetResGo("landTile")?.Copy(parentNode) is not { } tile) return;
            tile.LocalScale = new(Column / AreaManager.Pitch, Row / AreaManager.Pitch, 1);
            tile.LocalPosition = new((i % map.Columns - map.Columns / 2) * Column, (map.Rows / 2 - i / map.Columns) * Row, 0);
            AreaManager.instance.AddLandAreaTile(tile, map, CombineAreaType.Ready);
        }
    }
}
