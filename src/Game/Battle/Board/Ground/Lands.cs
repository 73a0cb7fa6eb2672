using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Questions about tiles. Answers are cached: callers mustn't change them.</summary>
public static class Lands
{
    /// <summary>The tiles that an area covers around a cell, turned the way its unit looks.</summary>
    public static int[] GetRangeLandIds(AttackDir looks, AttackStyle style, Cell from)
    {
        if (CoversAll(style)) return MapManager.Map.All;
        int landId = MapManager.Map.GetTileLandId(from);
        var cache = ConfigCache.instance;
        if (cache.FindAttackRangeInfo(landId, style.id, looks) is { } known) return known;
        var covered = Cover(MapManager.Map, style, from, looks);
        // The shelf lies outside the grid: all its places would share one answer.
        if (landId > 0) cache.AddAttackRangeInfo(landId, style.id, looks, covered);
        return covered;
    }

    internal static int[] Cover(MapData map, AttackStyle style, Cell from, AttackDir looks) =>
        [.. style.Cover(from, looks).Select(cell => map.GetTileLandId(cell)).Where(id => id > 0)];

    /// <summary>
    /// Whether an area covers the whole board: its row says so, or lists nearly all cells. On the walk only the list counts, and an
    /// empty one means the whole board, too.
    /// </summary>
    static bool CoversAll(AttackStyle style) => State.currentMapType == MapType.main
        ? style.isFullScreen == 1 || style.Offsets.Count >= ConstConfig.WarAreaCount + ConstConfig.WarReadyAreaCount - 1
        : style.gridList.Length is 0 or > 45;

    /// <summary>The tile under a point of the world, or -1.</summary>
    public static int GetFindLandId(Vector3 at) => Physic.RayCast(at, 1 << ObjectLayers.Tiles, -Vector2.UnitY, 1)?.Id ?? -1;

    /// <summary>The tile under the finger, or -1.</summary>
    public static int GetFingerEndLandId() =>
        GetFindLandId(CameraManager.Instance.GetMainCamera().ScreenToWorld(new Vector3(Stage.Current.Input.Position, 0)));

    /// <summary>The drawing order of what is on a tile: rows in front hide those behind.</summary>
    public static int GetOrder(int landId) => 10 + Math.Abs(MapManager.Map.GetMapTile(landId).Row);

    /// <summary>Whether a cell of the board is empty and not reserved.</summary>
    static bool IsRectable(Cell cell) => MapManager.Map.Has(cell) && MapManager.Map.IsReachable(cell, 0);

    /// <summary>
    /// The free cell this many columns to the left or right, whichever is nearer to a target; null if both sides are blocked.
    /// </summary>
    public static Cell? CheckNearVec(Cell own, Cell target, int columns)
    {
        Cell? best = null;
        double nearest = 1000;
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            var aside = own with { Column = own.Column + side * columns };
            double apart = Math.Sqrt(Math.Pow(aside.Column - target.Column, 2) + Math.Pow(aside.Row - target.Row, 2));
            if (!IsRectable(own with { Column = own.Column + side }) || !IsRectable(aside) || apart >= nearest) continue;
            (best, nearest) = (aside, apart);
        }
        return best;
    }
}
