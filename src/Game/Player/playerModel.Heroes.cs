using Starstack.Tables;

namespace Starstack.Game;

/// <summary>One lasting bonus of a talent.</summary>
public sealed record AttributeBuffData(int BuffType, int BuffAttributeType, float BuffAddAttributeValue, int BuffCondition, int BuffId, int BuffDuration, int BuffTarget)
{
    const int Always = (int)Tables.BuffCondition.None, EnterRound = (int)Tables.BuffCondition.EnterRound, FlatValue = 3, Teammate = 2, WithinTeam = 3;

    public static AttributeBuffData From(buff row) => new(row.buff_type, (int)row.buff_value.At(0, 0), row.buff_value.At(0, 1),
        row.buff_condition, row.id, row.duration.At(0), row.target_type);

    /// <summary>Holds at any time, so that it counts outside fights as well.</summary>
    public bool Unconditional => BuffCondition == Always || (BuffCondition == EnterRound && BuffDuration == 0);

    /// <summary>Adds its value as it is; all others are in ten-thousandths.</summary>
    public bool Flat => BuffType == FlatValue;

    public bool HelpsOthers => BuffTarget is Teammate or WithinTeam;
}

/// <summary>An owned hero with its talents and what they add.</summary>
public sealed class HeroData
{
    public NetHeroBaseInfo heroBaseInfo = new();

    /// <summary>Skills of the unlocked talents, the latest last.</summary>
    public readonly List<int> talentSkill = [];
    public readonly Dictionary<int, List<AttributeBuffData>> buffDataList = [];
}

/// <summary>Heroes.</summary>
public sealed partial class playerModel
{
    public NetHeroListInfo heroListInfo = new();
    public readonly Dictionary<int, HeroData> heroDatas = [];

    /// <summary>Levels that unlock a talent, and steps of quality that awaken a skill.</summary>
    readonly List<cat_lvup> catTalentList = [];
    readonly List<cat_qualup> catQualityTalentList = [];

    public void SetHeroList(NetHeroListInfo info)
    {
        heroListInfo = info;
        heroDatas.Clear();
        var marked = TowerData.Instance.isHaveRedNewCatData;
        marked.Clear();
        foreach (var hero in info.hero_base_obj_list)
        {
            AddHeroData(hero.id, hero);
            if (cat.Get(hero.id) is { no_ontology: not 1 }) marked[hero.id] = 1;
        }
        GameHelp.AllCatRedPointCal();
    }

    public void AddHeroData(int heroId, NetHeroBaseInfo info)
    {
        if (heroDatas.TryGetValue(heroId, out var known))
        {
            var before = known.heroBaseInfo;
            known.heroBaseInfo = info.Copy();
            known.heroBaseInfo.id = heroId;
            // The hero screen raises the level first; an older push must not take it back.
            if (GameGlobalVar.instance.isHeroLevelUp) (known.heroBaseInfo.exp, known.heroBaseInfo.lv) = (before.exp, before.lv);
            return;
        }
        heroDatas[heroId] = new HeroData { heroBaseInfo = info.Copy() };
        foreach (int skillId in TalentsOf(heroId, info)) AddHeroTalentSkill(heroId, skillId);
    }

    List<int> TalentsOf(int heroId, NetHeroBaseInfo info)
    {
        if (catTalentList.Count == 0) catTalentList.AddRange(cat_lvup.All.Where(row => row.unlock_talent != 0));
        if (catQualityTalentList.Count == 0) catQualityTalentList.AddRange(cat_qualup.All.Where(row => row.awake_skill != 0));
        var skills = cat.Get(heroId)?.skill_id ?? [];
        // The tables count a hero's skills from 1.
        var talents = catTalentList.Where(row => info.lv >= row.id).Select(row => row.unlock_talent)
            .Concat(catQualityTalentList.Where(row => info.quality >= row.id).Select(row => row.awake_skill))
            .Where(position => position <= skills.Length).Select(position => skills[position - 1]).ToList();
        return talents.Count > 0 ? talents : [.. skills.Take(1)];
    }

    public void UpdateHeroListInfo(int heroId, NetHeroBaseInfo info)
    {
        int at = heroListInfo.hero_base_obj_list.FindIndex(hero => hero.id == heroId);
        if (at >= 0) heroListInfo.hero_base_obj_list[at] = info;
    }

    /// <summary>A hero as the server sent it; an empty record for one that isn't owned.</summary>
    public NetHeroBaseInfo GetHeroInfo(int heroId) => heroListInfo.hero_base_obj_list.Find(hero => hero.id == heroId) ?? new NetHeroBaseInfo();

    public HeroData? GetCatData(int heroId) => heroDatas.GetValueOrDefault(heroId);

    public void AddHeroTalentSkill(int heroId, int skillId)
    {
        if (GetCatData(heroId) is not { } hero) return;
        if (!hero.talentSkill.Contains(skillId)) hero.talentSkill.Add(skillId);
        if (hero.buffDataList.ContainsKey(skillId)) return;
        hero.buffDataList[skillId] = [.. (skill.Get(skillId)?.attribute_buff ?? []).Select(buff.Get).OfType<buff>().Select(AttributeBuffData.From)];
    }

    public List<int>? GetHeroTalentSkill(int heroId) => GetCatData(heroId)?.talentSkill;

    public void UpdateHeroExp(int heroId, int amount)
    {
        if (GetCatData(heroId) is { } hero) hero.heroBaseInfo.exp += amount;
    }

    public void UpdateHeroLevel(int heroId, int amount)
    {
        if (GetCatData(heroId) is { } hero) hero.heroBaseInfo.lv += amount;
    }

    /// <summary>All bonuses of a talent.</summary>
    public List<AttributeBuffData> GetBuffAllAddValue(int heroId, int skillId) => [.. GetCatData(heroId)?.buffDataList.GetValueOrDefault(skillId) ?? []];

    /// <summary>A talent's first unconditional bonus on an attribute.</summary>
    public AttributeBuffData? GetBuffAddValue(int heroId, int skillId, int attribute) =>
        GetBuffAllAddValue(heroId, skillId).Find(buff => buff.BuffAttributeType == attribute && buff.Unconditional);
}
