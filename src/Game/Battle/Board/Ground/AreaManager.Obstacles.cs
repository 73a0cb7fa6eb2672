using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Obstacles on the board.</summary>
public sealed partial class AreaManager
{
    readonly List<SceneObject> obstacles = [];

    /// <summary>Puts an obstacle on a cell until the grid is cleared.</summary>
    public void AddObstacle(int id, Cell cell)
    {
        int landId = MapManager.Map.GetTileLandId(cell);
        MapManager.Map.UpdateTileValue(landId, MapData.Obstacle);
        if (!Fight.Current.Picture.Seen
            || LevelResCache.instance.GetResGo(ConstConfig.obstacleNode)?.Copy(State.ObstacleNode) is not { } node) return;
        obstacles.Add(node);
        node.LocalPosition = GetLandTilePosition(landId);
        var picture = node.GetInChildren<WorldSprite>()!;
        (picture.Sprite, picture.Order) = (ResManager.Instance.LoadSprite(roadblock.Get(id)?.res ?? ""), GameHelp.GetOrder(landId));
    }

    /// <summary>Removes the pictures of all obstacles. Their cells stay blocked until the grid is cleared.</summary>
    public void ClearObstacles()
    {
        foreach (var obstacle in obstacles) obstacle.Destroy();
        obstacles.Clear();
    }
}
