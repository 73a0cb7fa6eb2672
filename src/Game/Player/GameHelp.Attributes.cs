using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What attributes start from.</summary>
public static partial class GameHelp
{
    /// <summary>A hero's own value at its level; at level 1 for one that the player doesn't own.</summary>
    public static float GetHeroInitialProperties(int heroId, AttributesType attribute)
    {
        if (cat.Get(heroId) is not { } row) return 0;
        int level = PlayerManager.instance.SelfPlayer.GetCatData(heroId)?.heroBaseInfo.lv ?? 1;
        var growth = cat_lvup.Get(level) ?? new cat_lvup();
        return attribute switch
        {
            AttributesType.atk => (1 + growth.atk) * row.atk,
            AttributesType.ap => (1 + growth.ap) * row.ap,
            AttributesType.atkSpeed => row.atk_speed * 0.01f * (1 + growth.atk_speed),
            AttributesType.moveSpeed => row.speed,
            AttributesType.maxHp or AttributesType.curHp => (1 + growth.hp) * row.max_hp,
            AttributesType.maxMp => row.max_mp,
            AttributesType.initMp or AttributesType.curMp => row.initial_mp,
            _ => 0,
        };
    }

    public static float GetMonsterInitialProperties(int monsterId, AttributesType attribute) => monster.Get(monsterId) is not { } row ? 0 : attribute switch
    {
        AttributesType.atk => row.atk,
        AttributesType.ap => row.ap,
        AttributesType.atkSpeed => row.atk_speed * 0.01f,
        AttributesType.moveSpeed => row.speed,
        AttributesType.maxHp or AttributesType.curHp => row.max_hp,
        AttributesType.maxMp => row.max_mp,
        AttributesType.initMp => row.initial_mp,
        _ => 0,
    };

    /// <summary>The fraction that a hero's quality adds.</summary>
    public static float GetOutOfCombatCatQualityBonus(int heroId, AttributesType attribute) =>
        PlayerManager.instance.SelfPlayer.GetCatData(heroId) is { } hero ? QualityBonus(hero.heroBaseInfo.quality, attribute) : 0;

    /// <summary>The same for fights; none in town.</summary>
    public static float GetHeroQualityBonus(int heroId, AttributesType attribute) =>
        GameGlobalVar.instance.worldState is WorldState.Exit or WorldState.MainCity ? 0 : GetOutOfCombatCatQualityBonus(heroId, attribute);

    static float QualityBonus(int quality, AttributesType attribute) => cat_qualup.Get(quality) is not { } step ? 0 : attribute switch
    {
        AttributesType.atk => step.atk,
        AttributesType.ap => step.ap,
        AttributesType.atkSpeed => step.atk_speed,
        AttributesType.maxHp or AttributesType.curHp => step.hp,
        _ => 0,
    };

    static int BlessingOf(AttributesType attribute) => attribute switch
    {
        AttributesType.vampireRate => 1001,
        AttributesType.atk => 1002,
        AttributesType.defense => 1004,
        AttributesType.maxHp => 1005,
        AttributesType.reboundRate or AttributesType.physicalReboundRate or AttributesType.magicReboundRate => 1006,
        AttributesType.ap => 1008,
        _ => 0,
    };

    /// <summary>What the temple adds to an attribute.</summary>
    public static AttributeValue GetHeroBless(AttributesType attribute)
    {
        int kind = BlessingOf(attribute);
        if (kind == 0 || temple_blessing_type.Get(kind - AttributeManager.FirstBlessing) is not { } row) return default;
        // Some kinds have a value for each of several attributes.
        int place = row.effect_parameter.Length > 1 ? Array.IndexOf(row.effect_parameter, (int)attribute) : 0;
        return place < 0 ? default : Blessed(AttributeManager.GetBlessList(kind).ElementAtOrDefault(place), row.variable_format);
    }

    /// <summary>The one blessing that a unit gets on an attribute when it enters a fight.</summary>
    public static AttributeValue GetHeroBlessAndSkillProperties(AttributesType attribute)
    {
        int kind = attribute switch { AttributesType.absoluteDefense => 1003, AttributesType.curHp => 1005, _ => BlessingOf(attribute) };
        return kind == 0 ? default : Blessed(AttributeManager.GetBless(kind), temple_blessing_type.Get(kind - AttributeManager.FirstBlessing)?.variable_format ?? 0);
    }

    // Blessings are stored as fractions already.
    static AttributeValue Blessed(float value, int format) => (FormatType)format switch { FormatType.numerical => new(value, 0), FormatType.ratio => new(0, value), _ => default };

    /// <summary>What a hero's latest talent adds to an attribute.</summary>
    public static float GetHeroOutLevelBuffValue(int heroId, AttributesType attribute)
    {
        var player = PlayerManager.instance.SelfPlayer;
        if (player.GetHeroTalentSkill(heroId) is not [.., var latest] || player.GetBuffAddValue(heroId, latest, (int)attribute) is not { } buff) return 0;
        return attribute == AttributesType.atkSpeed || !buff.Flat ? buff.BuffAddAttributeValue / 10000 : buff.BuffAddAttributeValue;
    }

    /// <summary>The value that hero screens show for a level and a quality, also for ones not reached yet.</summary>
    public static int CountHeroAttribute(float baseValue, float levelGrowth, float qualityGrowth, int heroId, AttributesType attribute) =>
        Goods.Rounded(attribute == AttributesType.atkSpeed ? new HeroAttributes(heroId)[attribute] * 100
            : new HeroAttributes(heroId).Raised((1 + levelGrowth) * baseValue, attribute, qualityGrowth));

    /// <summary>The extra lines of a slot's pieces that a quality brings, the lowest first.</summary>
    public static List<equipment_skill> GetExtraAttribute(int quality, int group) =>
        [.. GameGlobalVar.instance.equipmentSkillGroup.GetValueOrDefault(group, []).Where(line => line.quality <= quality)];
}
