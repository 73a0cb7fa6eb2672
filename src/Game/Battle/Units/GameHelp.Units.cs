namespace Starstack.Game;

/// <summary>Questions about which unit is where.</summary>
public static partial class GameHelp
{
    /// <summary>A cat or monster by its id; null when it is gone.</summary>
    public static Entity? GetTargetEntity(int id) =>
        id < 1 ? null : Fight.Current.Cats.GetCat(id) ?? GameEnemyManager.instance.GetEnemy(id);

    /// <summary>All units of a kind, whether they fight or not.</summary>
    public static IReadOnlyList<Entity> FindEntityWidthTag(string tag) =>
        tag == ConstConfig.TagsHero ? Fight.Current.Cats.GetAllEntities() : GameEnemyManager.instance.GetEnemyList();

    /// <summary>The unit on a tile.</summary>
    public static Entity? GetGridEntity(int landId) =>
        Fight.Current.Cats.GetByLandIdCat(landId) ?? GameEnemyManager.instance.GetByLandIdEnemy(landId);

    /// <summary>Whether a tile has no room for another unit: it is taken, reserved, or part of the shelf.</summary>
    public static bool IsUseGridLand(int landId) =>
        !MapManager.Map.CheckReachable(landId, 0) || GetGridEntity(landId) != null || AreaManager.instance.IsCombineAreaLand(landId);

    /// <summary>The tiles that an area covers around a tile, turned the way a unit attacks.</summary>
    public static int[] GetLandRangeIds(Entity unit, int styleId, int landId) =>
        ConfigCache.instance.GetAttackStyle(styleId) is { } style
            ? GetRangeLandIds(unit.entityInfo.attackDir, style, MapManager.Map.GetMapTile(landId)) : [];
}
