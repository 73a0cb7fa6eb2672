using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The tiles of all boards. This class lays out the upright board: the area in which fights take place, the one in which
/// cats get ready, and the shelf. Positions match the board's picture and are measured from its middle.
/// </summary>
public sealed partial class AreaManager : Singleton<AreaManager>
{
    /// <summary>Tile spacing on the board; the shelf has its own.</summary>
    public const float Pitch = 1.081f;
    const float ShelfColumn = 1.12f, ShelfRow = 1.1f;

    /// <summary>The first tile of each area.</summary>
    static readonly Vector2 First = new(-3.183f, 8.17f), FirstReady = new(-3.183f, -1.6f), FirstOnShelf = new(-4.56f, -7.62f);

    readonly Dictionary<int, AreaInfo> lands = [];
    readonly List<int> war = [], ready = [], enemies = [];
    readonly CombineArea shelf = new();
    AreaInfo? selected;

    public override void Init()
    {
        Root = new SceneObject("ground", Stage.Current.Find("WarNode")) { Active = false };
        Root.SetFirst();
        Lay(ConstConfig.WarAreaCount, CombineAreaType.War, war, i => Place(First, i, Pitch, Pitch));
        Lay(ConstConfig.WarReadyAreaCount, CombineAreaType.Ready, ready, i => Place(FirstReady, i, Pitch, Pitch));
        Lay(ConstConfig.WarCompoundCount, CombineAreaType.Combine, null, i =>
            Place(FirstOnShelf, ConstConfig.SortPosList[i], ShelfColumn, ShelfRow));
        enemies.AddRange(war.Skip(14).Take(28).Reverse());
    }

    /// <summary>Holds the board's picture and all its tiles.</summary>
    public SceneObject Root { get; private set; } = null!;

    void Lay(int count, CombineAreaType area, List<int>? list, Func<int, Vector3> place)
    {
        var parent = new SceneObject($"{area}", Root);
        var template = LevelResCache.instance.GetResGo("landTile");
        for (int i = 0; i < count; i++)
        {
            var tile = template?.Copy(parent) ?? new SceneObject("landTile", parent);
            tile.LocalPosition = place(i);
            AddLandAreaTile(tile, MapManager.instance.Of(MapType.main), area);
            if (list == null) shelf.Add(tile.Id);
            else list.Add(tile.Id);
        }
    }

    static Vector3 Place(Vector2 first, int at, float column, float row) =>
        new(first.X + at % ConstConfig.RowCount * column, first.Y - at / ConstConfig.RowCount * row, 0);

    /// <summary>Puts a tile into a board's next cell.</summary>
    public AreaInfo AddLandAreaTile(SceneObject tile, MapData map, CombineAreaType area)
    {
        tile.Name = $"c_{tile.Id}";
        map.AddTilePoint(tile.Id);
        return lands[tile.Id] = new AreaInfo(tile, area);
    }

    /// <summary>A tile by its id; null for -1.</summary>
    public AreaInfo? getLandAreaTile(int landId) => lands.GetValueOrDefault(landId);

    /// <summary>A tile's local position, and that of units, obstacles and gear on it.</summary>
    public Vector3 GetLandTilePosition(int landId) => getLandAreaTile(landId)?.landGo.LocalPosition ?? default;

    /// <summary>Where the middle of a tile is in the world.</summary>
    public Vector3 GetLandWorldPosition(int landId) => getLandAreaTile(landId)?.landGo.Position ?? default;

    // Tiles by area, row by row from the upper left; the shelf's column by column. Don't change the lists.
    public IReadOnlyList<int> GetWarAreaLandIds() => war;
    public IReadOnlyList<int> GetReadyAreaLandIds() => ready;
    public IReadOnlyList<int> GetCombinePosList() => shelf.GetCombinePosList();

    public bool IsCombineAreaLand(int landId) => getLandAreaTile(landId)?.areaType == CombineAreaType.Combine;
    public bool IsInWarArea(int landId) => getLandAreaTile(landId)?.areaType == CombineAreaType.War;

    /// <summary>In a match, the tile of a place in the other side's line-up, from 0; -1 if there is none.</summary>
    public int GetEnemyLandId(int index)
    {
        if (index >= 0 && index < enemies.Count) return enemies[index];
        Stage.Current.Log.Error($"======GetEnemyPositionLandId==index:{index},enemyPositionLandIds.Count:{enemies.Count}");
        return -1;
    }

    // Corners of the current board: the middles of its outermost tiles
    public Vector3 upperLeftVec => Corner(0, 0);
    public Vector3 upperrightVec => Corner(0, Map.Columns - 1);
    public Vector3 lowerLeft => Corner(Map.Rows - 1, 0);
    public Vector3 lowerRight => Corner(Map.Rows - 1, Map.Columns - 1);

    /// <summary>The current board's row spacing, relative to the upright one's.</summary>
    public float RowHeight => (upperLeftVec.Y - lowerLeft.Y) / (Map.Rows - 1) / Pitch;

    static MapData Map => MapManager.Map;
    Vector3 Corner(int row, int column) => GetLandWorldPosition(Map.GetTileLandId(row, column));

    /// <summary>The shelf's upper edge in the world. Everything above is board.</summary>
    public float ShelfTop => GetLandWorldPosition(shelf.GetCombinePosList()[0]).Y + ShelfRow / 2;

    /// <summary>The shelf's right edge. Next to it are the buttons.</summary>
    public float ShelfEnd => GetLandWorldPosition(shelf.GetCombinePosList()[^1]).X + ShelfColumn / 2;

    // Free places on the shelf, and what waits for one
    public bool HasRoomOnShelf => shelf.HasRoom;
    public int GetCombineEmptyPosIndex(bool isEquip) => shelf.Take(isEquip);
    public int GetCombineEmptyPosCount() => shelf.FreeCount;
    public void AddComBineLandId(int landId) => shelf.Release(landId);
    public void RemoveComBineLandId(int landId) => shelf.Remove(landId);
    public void CheckCombineEmpty() => shelf.CheckEmpty();
    public void AnnounceWaiting() => shelf.AnnounceWaiting();
    public void PlaceWaiting() => shelf.Fill();

    /// <summary>Frees all places of the shelf, and turns off ranges and ripples, when a level is left.</summary>
    public void OnReset()
    {
        shelf.OnReset();
        OnResetWarReadyArea();
    }

    public override void Dispose() { }
}
