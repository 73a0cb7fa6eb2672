namespace Starstack.Tables;

/// <summary>Talents of heroes: which they have, and what these always add.</summary>
public static class HeroTalents
{
    /// <summary>The skills of a hero's talents: those of levels, then those of qualities. Without any, the first skill.</summary>
    public static List<int> Of(TableSet tables, NetHeroBaseInfo hero)
    {
        if (tables.Get<cat>(hero.id) is not { } row) return [];
        var talents = new List<int>();
        foreach (var (skillId, level) in ByLevel(tables, row))
            if (hero.lv >= level) talents.Add(skillId);
        foreach (var (skillId, quality) in ByQuality(tables, row))
            if (hero.quality >= quality) talents.Add(skillId);
        return talents.Count > 0 ? talents : [.. row.skill_id.Take(1)];
    }

    /// <summary>The talents that a hero gets, with their levels.</summary>
    public static IEnumerable<(int Skill, int Level)> ByLevel(TableSet tables, cat hero)
    {
        foreach (var step in tables.All<cat_lvup>())
            if (SkillAt(hero, step.unlock_talent) is > 0 and var skillId) yield return (skillId, step.id);
    }

    /// <summary>The skills that awaken in a hero, with their qualities.</summary>
    public static IEnumerable<(int Skill, int Quality)> ByQuality(TableSet tables, cat hero)
    {
        foreach (var step in tables.All<cat_qualup>())
            if (SkillAt(hero, step.awake_skill) is > 0 and var skillId) yield return (skillId, step.id);
    }

    /// <summary>One of a hero's skills, which the tables count from 1; 0 for none.</summary>
    public static int SkillAt(cat hero, int position) => position > 0 ? hero.skill_id.At(position - 1) : 0;

    /// <summary>All lasting bonuses of a talent.</summary>
    public static List<AttributeBuffData> Bonuses(TableSet tables, int skillId) =>
        [.. (tables.Get<skill>(skillId)?.attribute_buff ?? []).Select(tables.Get<buff>).OfType<buff>().Select(AttributeBuffData.From)];

    /// <summary>What a hero's talents add to its own attributes.</summary>
    public static AttributeMap Own(IHeroOwner owner, int heroId) => Sum(Best(owner, heroId));

    /// <summary>What the others of the line-up do for a hero.</summary>
    public static AttributeMap OfOthers(IHeroOwner owner, int heroId) =>
        Sum(owner.LineUp.Where(id => id != heroId).SelectMany(id => Best(owner, id)).Where(buff => buff.HelpsOthers));

    /// <summary>
    /// The bonuses of the one talent that counts: the one with the most. If several have as many, the hero's last talent wins
    /// if it is one of them, or else the first of them.
    /// </summary>
    static List<AttributeBuffData> Best(IHeroOwner owner, int heroId)
    {
        if (owner.Hero(heroId) is not { } hero || Of(owner.Tables, hero) is not [.., var last] talents) return [];
        int Count(int skillId) => owner.Tables.Get<skill>(skillId)?.attribute_buff.Length ?? 0;
        int best = last;
        foreach (int skillId in talents)
            if (Count(skillId) > Count(best)) best = skillId;
        return Bonuses(owner.Tables, best);
    }

    static AttributeMap Sum(IEnumerable<AttributeBuffData> buffs)
    {
        var parts = new AttributeMap();
        foreach (var buff in buffs)
            if (buff.Unconditional)
                parts.Add(buff.BuffAttributeType, buff.BuffAddAttributeValue, (int)(buff.Flat ? FormatType.numerical : FormatType.ratio));
        return parts;
    }
}
