namespace Starstack.Game;

/// <summary>Finds room for a unit whose tile is taken.</summary>
public static class AStarFind
{
    /// <summary>The area that covers the tiles around a unit, the nearest first.</summary>
    const int Around = 303;

    /// <summary>A free tile near a unit: around it, else around its neighbours, and so on. -1 when the board is full.</summary>
    public static int GetNewLandId(Entity unit)
    {
        List<Entity> asked = [unit];
        for (int i = 0; i < asked.Count; i++)
            foreach (int landId in GameHelp.GetLandRangeIds(asked[i], Around, asked[i].entityInfo.landId))
            {
                if (GameHelp.GetGridEntity(landId) is not { } other)
                {
                    if (MapManager.Map.CheckReachable(landId, 0)) return landId;
                }
                else if (!asked.Contains(other)) asked.Add(other);
            }
        return -1;
    }
}
