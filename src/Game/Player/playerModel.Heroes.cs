using Starstack.Tables;

namespace Starstack.Game;

/// <summary>An owned hero with its talents.</summary>
public sealed class HeroData
{
    public NetHeroBaseInfo heroBaseInfo = new();

    /// <summary>Skills of the unlocked talents, the latest last. They result from level and quality.</summary>
    public List<int> talentSkill => HeroTalents.Of(TableSet.Current, heroBaseInfo);
}

/// <summary>Heroes.</summary>
public sealed partial class playerModel
{
    public NetHeroListInfo heroListInfo { get; private set; } = new();
    public readonly Dictionary<int, HeroData> heroDatas = [];

    public void SetHeroList(NetHeroListInfo info)
    {
        heroListInfo = info;
        heroDatas.Clear();
        foreach (var hero in info.hero_base_obj_list) AddHeroData(hero.id, hero);
        GameHelp.AllCatRedPointCal();
    }

    public void AddHeroData(int heroId, NetHeroBaseInfo info)
    {
        if (heroDatas.TryGetValue(heroId, out var known))
        {
            var before = known.heroBaseInfo;
            known.heroBaseInfo = info.Copy();
            known.heroBaseInfo.id = heroId;
            // The hero screen raises the level first; an older push must not undo that, even after the screen has closed.
            if (State.isHeroLevelUp || PendingLevelRequests(heroId) > 0)
                (known.heroBaseInfo.exp, known.heroBaseInfo.lv) = (before.exp, before.lv);
            return;
        }
        heroDatas[heroId] = new HeroData { heroBaseInfo = info.Copy() };
    }

    public void UpdateHeroListInfo(int heroId, NetHeroBaseInfo info)
    {
        int at = heroListInfo.hero_base_obj_list.FindIndex(hero => hero.id == heroId);
        if (at >= 0) heroListInfo.hero_base_obj_list[at] = info;
    }

    /// <summary>A hero as the server sent it; an empty record for one that isn't owned.</summary>
    public NetHeroBaseInfo GetHeroInfo(int heroId) =>
        heroListInfo.hero_base_obj_list.Find(hero => hero.id == heroId) ?? new NetHeroBaseInfo();

    public HeroData? GetCatData(int heroId) => heroDatas.GetValueOrDefault(heroId);

    /// <summary>A hero as screens show it: one not yet owned has the level and quality that it would come with.</summary>
    public NetHeroBaseInfo HeroShown(cat hero) =>
        Hero(hero.Self) ?? new NetHeroBaseInfo { id = hero.id, lv = 1, quality = hero.quality_level };

    public List<int>? GetHeroTalentSkill(int heroId) => GetCatData(heroId)?.talentSkill;

    public void UpdateHeroExp(int heroId, int amount)
    {
        if (GetCatData(heroId) is { } hero) hero.heroBaseInfo.exp += amount;
    }

    public void UpdateHeroLevel(int heroId, int amount)
    {
        if (GetCatData(heroId) is { } hero) hero.heroBaseInfo.lv += amount;
    }

    /// <summary>
    /// Called when a request for a level has ended. After the last one, the server's values replace those shown in advance.
    /// </summary>
    public void SettleLevel(int heroId)
    {
        if (PendingLevelRequests(heroId) <= 1) Settle(heroId);
    }

    /// <summary>Stops showing levels in advance. Heroes with requests under way get theirs from the answers.</summary>
    public void SettleLevels()
    {
        foreach (int id in heroDatas.Keys)
            if (PendingLevelRequests(id) == 0) Settle(id);
    }

    /// <summary>How many requests for a hero's level are under way. One that is being answered still counts.</summary>
    static int PendingLevelRequests(int heroId) =>
        GameNetWork.instance.Notes.Pending<IRaisesHero>().Count(asked => asked.hero_id == heroId);

    void Settle(int heroId)
    {
        if (GetCatData(heroId) is not { } hero) return;
        var known = GetHeroInfo(heroId);
        (hero.heroBaseInfo.lv, hero.heroBaseInfo.exp) = (known.lv, known.exp);
    }

    /// <summary>All bonuses of one of a hero's talents.</summary>
    public List<AttributeBuffData> GetBuffAllAddValue(int heroId, int skillId) =>
        GetHeroTalentSkill(heroId)?.Contains(skillId) == true ? HeroTalents.Bonuses(TableSet.Current, skillId) : [];

    /// <summary>A talent's first unconditional bonus on an attribute.</summary>
    public AttributeBuffData? GetBuffAddValue(int heroId, int skillId, int attribute) =>
        GetBuffAllAddValue(heroId, skillId).Find(buff => buff.BuffAttributeType == attribute && buff.Unconditional);
}
