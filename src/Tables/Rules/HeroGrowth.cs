namespace Starstack.Tables;

/// <summary>How levels and qualities raise a hero's own attributes.</summary>
public static class HeroGrowth
{
    /// <summary>A hero's own value at a level.</summary>
    public static float Value(cat hero, cat_lvup level, AttributesType attribute) => attribute switch
    {
        AttributesType.atk => (1 + level.atk) * hero.atk,
        AttributesType.ap => (1 + level.ap) * hero.ap,
        AttributesType.atkSpeed => hero.atk_speed * 0.01f * (1 + level.atk_speed),
        AttributesType.moveSpeed => hero.speed,
        AttributesType.maxHp or AttributesType.curHp => (1 + level.hp) * hero.max_hp,
        AttributesType.maxMp => hero.max_mp,
        AttributesType.initMp or AttributesType.curMp => hero.initial_mp,
        _ => 0,
    };

    /// <summary>The fraction that a quality adds.</summary>
    public static float Bonus(cat_qualup? quality, AttributesType attribute) => quality == null ? 0 : attribute switch
    {
        AttributesType.atk => quality.atk,
        AttributesType.ap => quality.ap,
        AttributesType.atkSpeed => quality.atk_speed,
        AttributesType.maxHp or AttributesType.curHp => quality.hp,
        _ => 0,
    };
}
