using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// What fights look up in the tables many times a second. Each answer is worked out on first use and kept for the whole run;
/// callers must not change it.
/// </summary>
public sealed class ConfigCache : Singleton<ConfigCache>
{
    readonly Dictionary<int, Dictionary<int, float>> starLvMultiplesDic = [], starLvSpeedDic = [];
    readonly Dictionary<int, Dictionary<BuffCondition, buff[]>> skillConditionBuffDic = [];
    readonly Dictionary<(int Land, int Style, AttackDir), int[]> attackStyleGridDic = [];
    readonly AttackStyle wholeBoard = new() { isFullScreen = 1 };

    /// <summary>The factor for a monster's attack, magic and health at a star level.</summary>
    public float GetMonsterStarLvMultiple(monster row, int starLv) =>
        Stars(starLvMultiplesDic, row.id, row.star_multiple).GetValueOrDefault(starLv, 1);

    /// <summary>The part of its attack speed that a monster gains at a star level.</summary>
    public float GetMonsterStarLvSpeed(monster row, int starLv) =>
        Stars(starLvSpeedDic, row.id, row.star_speed_add).GetValueOrDefault(starLv);

    /// <summary>The buffs that a skill sets off at a moment, in their order.</summary>
    public buff[] GetSkillBuff(skill row, BuffCondition condition)
    {
        if (!skillConditionBuffDic.TryGetValue(row.id, out var groups))
            skillConditionBuffDic[row.id] = groups = row.buff.Concat(row.halo_buff).Select(buff.Get).OfType<buff>()
                .GroupBy(effect => (BuffCondition)effect.buff_condition).ToDictionary(group => group.Key, group => group.ToArray());
        return groups.GetValueOrDefault(condition, []);
    }

    /// <summary>An area by its id, or nothing. Skills without one, with id 0, reach the whole board.</summary>
    public AttackStyle? GetAttackStyle(int id) => AttackStyle.Get(id) ?? (id == 0 ? wholeBoard : null);

    /// <summary>Remembers which tiles an area covers from a tile. The first answer stays.</summary>
    public void AddAttackRangeInfo(int landId, int styleId, AttackDir dir, int[] landIds) =>
        attackStyleGridDic.TryAdd((landId, styleId, dir), landIds);

    public int[]? FindAttackRangeInfo(int landId, int styleId, AttackDir dir) =>
        attackStyleGridDic.GetValueOrDefault((landId, styleId, dir));

    public override void Dispose() { }

    /// <summary>A monster's pairs of star level and value. If a level has two, the first counts.</summary>
    static Dictionary<int, float> Stars(Dictionary<int, Dictionary<int, float>> known, int monsterId, float[][] pairs)
    {
        if (known.TryGetValue(monsterId, out var stars)) return stars;
        known[monsterId] = stars = [];
        foreach (var pair in pairs) stars.TryAdd((int)pair[0], pair[1]);
        return stars;
    }
}
