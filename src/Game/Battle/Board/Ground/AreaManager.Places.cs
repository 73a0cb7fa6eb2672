using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Where a new cat gets ready.</summary>
public sealed partial class AreaManager
{
    /// <summary>Chooses among at most this many free places of a zone.</summary>
    const int Choice = 4;

    /// <summary>
    /// A free place for a cat that prefers certain rows, counted from 1 at the front: in the middle of those, then at their
    /// sides, then anywhere. -1 if there is none.
    /// </summary>
    public int GetReadyAreaEmptyLandId(int[] rows)
    {
        foreach (int zone in HeroPositionRule.Liked(rows))
            if (GetRandomLandId(HeroPositionRule.Zones[zone - 1]) is >= 0 and var landId) return landId;
        return -1;
    }

    /// <summary>The place with this index if it is free, else -1.</summary>
    public int GetReadyAreaLandId(int index) => index >= 0 && index < ready.Count && IsFree(ready[index]) ? ready[index] : -1;

    /// <summary>One of the first free places among these, counted from 1; -1 if there is none.</summary>
    public int GetRandomLandId(int[] places)
    {
        Span<int> free = stackalloc int[Choice];
        int count = 0;
        foreach (int place in places)
            if (count < Choice && IsFree(ready[place - 1])) free[count++] = ready[place - 1];
        return count == 0 ? -1 : free[Fight.Current.Chance.Range(0, count)];
    }

    /// <summary>Whether nothing is on a tile, and no cat in the fight will come back to it.</summary>
    static bool IsFree(int landId) => MapManager.Map.GetTileValue(MapManager.Map.GetMapTile(landId)) == MapData.Free
        && Fight.Current.Cats.GetByLandIdCat(landId) == null && !Fight.Current.Cats.CheckCatInWarArea(landId);
}
