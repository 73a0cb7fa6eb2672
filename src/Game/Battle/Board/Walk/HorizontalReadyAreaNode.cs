using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Lays out the ground of the walk: five rows of nine tiles along the path.</summary>
static class HorizontalReadyAreaNode
{
    /// <summary>Tile spacing. Columns are as wide as on the upright board; rows are far enough apart to hide no face.</summary>
    const float Column = AreaManager.Pitch, Row = 1.14f * Column;

    public static void OnInit(SceneObject parentNode)
    {
        var map = MapManager.instance.Of(MapType.horizontal);
        // Figures are larger here, tiles are not.
        float scale = 1 / parentNode.LocalScale.X;
        for (int i = 0; i < map.Rows * map.Columns; i++)
        {
            if (LevelResCache.instance.GetResGo("landTile")?.Copy(parentNode) is not { } tile) return;
            tile.LocalScale = new(scale, scale * Row / Column, 1);
            tile.LocalPosition =
                new((i % map.Columns - map.Columns / 2) * Column * scale, (map.Rows / 2 - i / map.Columns) * Row * scale, 0);
            AreaManager.instance.AddLandAreaTile(tile, map, CombineAreaType.Ready);
        }
    }
}
