using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How much somebody deals, heals or takes, and of what kind.</summary>
public record struct DamageInfo(int damageValue, DamageType type);

/// <summary>What a unit's armour, thorns, shields and thirst make of damage.</summary>
public sealed partial class EntityInfo
{
    /// <summary>With so much defence half of an attack comes through.</summary>
    const int HalfwayDefense = 900;

    /// <summary>What a level adds to all that the unit deals, as a part of it.</summary>
    public float damagePercent;

    /// <summary>Blows that couldn't hurt it.</summary>
    int blocked;

    /// <summary>How many blows still can't hurt it.</summary>
    public int AbsoluteDefense => Math.Max(0, (int)GetEntityAttribute(AttributesType.absoluteDefense) - blocked);

    public void UseAbsoluteDefense() => blocked++;

    /// <summary>What comes through of an attack, with all that both sides have for and against its kind. Damage of buffs is neither strengthened nor lessened.</summary>
    public int CalculateDamage(int hitDefensce, int atk, DamageType damageType, EntityInfo victim)
    {
        float damage = (1 - (float)hitDefensce / (hitDefensce + HalfwayDefense)) * atk;
        if (damageType is not (DamageType.physical or DamageType.magic)) return MathUtils.round(damage);
        var (more, less) = damageType == DamageType.magic ? (AttributesType.magicDamageIncrease, AttributesType.magicDamageReduction)
            : (AttributesType.physicalDamageIncrease, AttributesType.physicalDamageReduction);
        damage *= 1 + GetEntityAttribute(AttributesType.damageIncrease) + GetEntityAttribute(more);
        return MathUtils.round(damage * (1 - (victim.GetEntityAttribute(AttributesType.damageReduction) + victim.GetEntityAttribute(less))));
    }

    /// <summary>What an attacker gets back of his blow.</summary>
    public int GetReboundDamage(DamageInfo damage)
    {
        var (attribute, buffs) = damage.type == DamageType.magic ? (AttributesType.magicReboundRate, buffProInfo.magicReboundRate)
            : (AttributesType.physicalReboundRate, buffProInfo.physicalReboundRate);
        float own = GetEntityAttribute(attribute) + GetEntityAttribute(AttributesType.reboundRate);
        // The thorns of buffs prick twice, and their rows count on that.
        return MathUtils.round(Math.Max(0, own + buffs) * damage.damageValue) + (int)((decimal)Math.Max(0, buffs) * damage.damageValue);
    }

    /// <summary>What the unit heals by damage that it deals.</summary>
    public int GetVampire(DamageInfo damage)
    {
        return Steal(damage.type == DamageType.magic ? AttributesType.magicVampireRate : AttributesType.physicalVampireRate) + Steal(AttributesType.vampireRate);

        // Its own part is rounded, that of buffs is cut off: as a decimal, or 30% of 10 would be 2.
        int Steal(AttributesType type)
        {
            float buffs = GetDynamicProperty(type);
            return MathUtils.round((GetEntityAttribute(type) - buffs) * damage.damageValue) + (int)((decimal)Math.Max(0, buffs) * damage.damageValue);
        }
    }

    /// <summary>Lets the shield of buffs take what it can, and tells what it leaves.</summary>
    public int CheckBuffShield(int damage)
    {
        int taken = Math.Clamp(damage, 0, buffProInfo.shieldValue);
        buffProInfo.shieldValue -= taken;
        return damage - taken;
    }
}
