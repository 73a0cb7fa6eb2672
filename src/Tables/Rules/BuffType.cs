namespace Starstack.Tables;

/// <summary>What a buff does: all kinds that fights know. Those that do nothing say so.</summary>
public enum BuffType
{
    none = 0, // does nothing
    addDamageValue = 1, addDamagePercent = 2, addPropertyValue = 3, addPropertyPercent = 4, addHealingValue = 5,
    addHealingRate1 = 6, addHealingRate2 = 7, addHealingEffect1 = 8, addHealingEffect2 = 9,
    addVertigo = 11, addIce = 12, addSilence = 13, addMpPercent = 16, addMpValue = 17, addNormalToMana = 18,
    addCostDamageShield = 21, addAbsoluteDefense = 22, // 22 does nothing: use addPropertyValue for that attribute
    addTriggerOtherBuff = 23, addImmune = 26, addDispel = 27, addSplash = 31, addDamageOverflow = 34,
    addPhysicalSuckBlood = 35, addMagicSuckBlood = 36, addPhysicalRebound = 37, addMagicRebound = 38,
    addResurrection = 41, // does nothing
    addSummon = 42, addSplit = 43, addShapeShifting = 44,
    addShield = 51, addDamageChange = 52, addToDamageChange = 53, addNormalDamage = 56, addAttackRange = 57, addAtkDamage = 58,
    addCostHp = 61, addFire = 62, addPoison = 63, seckill = 66, addPropertyTo = 71, Knockback = 81, LaunchAttak = 82, PullAttak = 86,
}
