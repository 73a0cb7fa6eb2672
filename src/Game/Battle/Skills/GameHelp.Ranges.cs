namespace Starstack.Game;

/// <summary>Which units skills reach, and how the player sees it.</summary>
public static partial class GameHelp
{
    /// <summary>
    /// Adds those units that a skill can strike in an area around a tile. Some skills spare units that were hurt a moment ago.
    /// </summary>
    /// <param name="isCheckRange">If false, the whole board is in reach.</param>
    public static void GetRangeStyle(SkillData data, int landId, int styleId, IReadOnlyList<Entity> units, SearchFor purpose,
        bool isCheckRange, List<Entity> found)
    {
        if (ConfigCache.instance.GetAttackStyle(styleId) is not { } style) return;
        var (from, looks) = (MapManager.Map.GetMapTile(landId), data.owner.entityInfo.attackDir);
        // A skill with an area on both sides is ready for a target on either.
        bool both = purpose == SearchFor.Readiness && data.baseSkillInfo.damage_range_flip == 1;
        int[] lands = GetRangeLandIds(both ? AttackDir.Left : looks, style, from),
            others = both ? GetRangeLandIds(AttackDir.Right, style, from) : [];
        for (int i = 0; i < units.Count; i++)
        {
            var info = units[i].entityInfo;
            if (units[i].IsDie || info.isSwallowed || info.IsOnShelf
                || Fight.Current.Time - info.damgeTime < data.baseSkillInfo.interval_of_injury) continue;
            if (!isCheckRange || info.landId == landId || lands.Contains(info.landId) || others.Contains(info.landId)) found.Add(units[i]);
        }
    }

    /// <summary>
    /// Lights the tiles that a skill would reach from a tile, in place of those lit before. From the shelf it reaches none.
    /// </summary>
    public static void showSkillGridEffect(SkillData data, float seconds, int landId)
    {
        data.owner.entityInfo.OnClearPrevGrid();
        if (AreaManager.instance.IsCombineAreaLand(landId)
            || ConfigCache.instance.GetAttackStyle(data.owner.entityInfo.GetAtkRangeId(data.baseSkillInfo.atk_range))
            is not { } style) return;
        Light(data, Lands.Cover(MapManager.Map, style, MapManager.Map.GetMapTile(landId), style.LooksAsDrawn()), seconds);
    }

    /// <summary>Briefly lights the tiles that a big skill in use reaches.</summary>
    public static void ShowUsedRange(SkillData data)
    {
        const float Moment = 0.25f;
        if (!data.IsSkill || !Fight.Current.Picture.Seen) return;
        data.owner.entityInfo.OnClearPrevGrid();
        // A skill that reaches the whole board needs no light.
        if (GetUsedLands(data) is var lands && lands.Length < MapManager.Map.All.Length) Light(data, lands, Moment);
    }

    /// <summary>The tiles that a skill in use reaches, around its target or its owner.</summary>
    public static int[] GetUsedLands(SkillData data)
    {
        if (ConfigCache.instance.GetAttackStyle(data.UsedStyle) is not { } style) return [];
        var from = MapManager.Map.GetMapTile(data.CentreOf(style.id));
        return data.baseSkillInfo.damage_range_flip == 1
            ? [.. GetRangeLandIds(AttackDir.Left, style, from), .. GetRangeLandIds(AttackDir.Right, style, from)]
            : GetRangeLandIds(data.owner.entityInfo.attackDir, style, from);
    }

    /// <summary>Adds a unit's foes or friends on some tiles.</summary>
    public static void GetLandRangeEntity(int[] landIds, Entity unit, bool foes, List<Entity> found)
    {
        foreach (int land in landIds)
            if (GetGridEntity(land) is { IsDie: false } near && unit.IsFriend(near) != foes) found.Add(near);
    }

    static void Light(SkillData data, int[] lands, float seconds)
    {
        foreach (int land in lands)
        {
            AreaManager.instance.PlayLandEffect(land, data.IsSkill ? ConstConfig.skillSprites : ConstConfig.attackSprites, seconds);
            data.owner.entityInfo.showGridList.Add(land);
        }
    }
}
