using System.Numerics;

namespace Starstack.Game;

/// <summary>Where the player's line-up begins a match: the area of the board in which cats get ready.</summary>
public static class PvpReadyArea
{
    static AreaManager Ground => AreaManager.instance;

    /// <summary>Its tiles, row by row from the front.</summary>
    public static IReadOnlyList<int> GetReadyAreaLandIds() => Ground.GetReadyAreaLandIds();

    /// <summary>The tile with this index if it is free; -1 otherwise.</summary>
    public static int GetMapTile(int index) => Ground.GetReadyAreaLandId(index);

    public static int GetEmptyLandId(int[] types) => Ground.GetReadyAreaEmptyLandId(types);
    public static int GetRandomLandId(int[] cells) => Ground.GetRandomLandId(cells);

    // The ends of the last row
    public static Vector3 GetLeftVec() => Place(^ConstConfig.RowCount);
    public static Vector3 GetRightVec() => Place(^1);

    /// <summary>Briefly lights it up, the sides longest.</summary>
    public static void PlayExtendsAni() => Ground.PlayExtendsAni();

    public static void OnReset() => Ground.OnResetWarReadyArea();

    static Vector3 Place(Index at) => Ground.GetLandWorldPosition(GetReadyAreaLandIds()[at.GetOffset(GetReadyAreaLandIds().Count)]);
}
