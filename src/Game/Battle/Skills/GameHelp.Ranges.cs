using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Whom skills reach, and how the player sees it.</summary>
public static partial class GameHelp
{
    /// <summary>
    /// Adds of some units those whom a skill can strike in an area around a tile. Some skills leave those alone whom somebody has
    /// hurt a moment ago.
    /// </summary>
    /// <param name="isCheckRange">Else the whole board is in reach.</param>
    public static void GetRangeStyle(SkillData data, int landId, int styleId, IReadOnlyList<Entity> units, SearchFor purpose, bool isCheckRange, List<Entity> found)
    {
        if (ConfigCache.instance.GetAttackStyle(styleId) is not { } style) return;
        var (from, looks) = (MapManager.Map.GetMapTile(landId), data.owner.entityInfo.attackDir);
        // Who strikes to both sides looks to both sides for somebody.
        bool both = purpose == SearchFor.Readiness && data.baseSkillInfo.damage_range_flip == 1;
        int[] lands = GetRangeLandIds(both ? AttackDir.Left : looks, style, from), others = both ? GetRangeLandIds(AttackDir.Right, style, from) : [];
        for (int i = 0; i < units.Count; i++)
        {
            var info = units[i].entityInfo;
            if (units[i].IsDie || info.isExplosion || info.areaType == CombineAreaType.Combine || Fight.Current.Time - info.damgeTime < data.baseSkillInfo.interval_of_injury) continue;
            if (!isCheckRange || info.landId == landId || lands.Contains(info.landId) || others.Contains(info.landId)) found.Add(units[i]);
        }
    }

    /// <summary>Lights the tiles that a unit's skill would reach from a tile, in place of those before. On the shelf there are none.</summary>
    public static void showSkillGridEffect(SkillData data, float seconds, int landId)
    {
        var info = data.owner.entityInfo;
        info.OnClearPrevGrid();
        if (AreaManager.instance.IsCombineAreaLand(landId) || ConfigCache.instance.GetAttackStyle(info.GetAtkRangeId(data.baseSkillInfo.atk_range)) is not { } style) return;
        foreach (int land in Cover(MapManager.Map, style, MapManager.Map.GetMapTile(landId), AttackDir.None))
        {
            AreaManager.instance.PlayLandEffect(land, data.IsSkill ? ConstConfig.skillSprites : ConstConfig.attackSprites, seconds);
            info.showGridList.Add(land);
        }
    }
}
