namespace Starstack.Tables;

/// <summary>Attributes of units, by their rows in <see cref="attribute_type"/>.</summary>
public enum AttributesType
{
    none = 0, atk = 1, ap = 2, atkSpeed = 3, moveSpeed = 4, maxHp = 5, maxMp = 6, initMp = 7, defense = 8,
    physicalDefense = 9, magicDefense = 10, critRate = 11, physicalCritRate = 12, magicCritRate = 13, evasionRate = 14,
    vampireRate = 15, physicalVampireRate = 16, magicVampireRate = 17,
    absoluteDefense = 18, curHp = 21, curMp = 22, reboundRate = 24, physicalReboundRate = 25, magicReboundRate = 26, critDamage = 31,
    damageIncrease = 34, physicalDamageIncrease = 35, magicDamageIncrease = 36, damageReduction = 37, physicalDamageReduction = 38,
    magicDamageReduction = 39,
}
