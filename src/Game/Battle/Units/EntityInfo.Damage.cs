using Starstack.Tables;

namespace Starstack.Game;

/// <summary>An amount of damage or healing, and its kind.</summary>
public record struct DamageInfo(int damageValue, DamageType type);

/// <summary>What a unit's armour, thorns, shields and life steal make of damage.</summary>
public sealed partial class EntityInfo
{
    /// <summary>With this much defence half of an attack comes through.</summary>
    const int HalfwayDefense = 900;

    /// <summary>What the level adds to the unit's damage, as a part of it.</summary>
    public float damagePercent;

    /// <summary>Blows that couldn't hurt it.</summary>
    int blocked;

    /// <summary>How many more blows can't hurt it.</summary>
    public int AbsoluteDefense => Math.Max(0, (int)GetEntityAttribute(AttributesType.absoluteDefense) - blocked);

    public void UseAbsoluteDefense() => blocked++;

    /// <summary>
    /// An attack's damage after defence and, except for buff damage, the attacker's increases and the victim's reductions.
    /// </summary>
    public int CalculateDamage(int hitDefensce, int atk, DamageType damageType, EntityInfo victim)
    {
        float damage = (1 - (float)hitDefensce / (hitDefensce + HalfwayDefense)) * atk;
        if (damageType is not (DamageType.physical or DamageType.magic)) return MathUtils.round(damage);
        var (more, less) = damageType == DamageType.magic ? (AttributesType.magicDamageIncrease, AttributesType.magicDamageReduction)
            : (AttributesType.physicalDamageIncrease, AttributesType.physicalDamageReduction);
        damage *= 1 + GetEntityAttribute(AttributesType.damageIncrease) + GetEntityAttribute(more);
        return MathUtils.round(damage
            * (1 - (victim.GetEntityAttribute(AttributesType.damageReduction) + victim.GetEntityAttribute(less))));
    }

    /// <summary>The damage that its thorns deal back to an attacker.</summary>
    public int GetReboundDamage(DamageInfo damage)
    {
        var (attribute, buffs) = damage.type == DamageType.magic ? (AttributesType.magicReboundRate, buffProInfo.magicReboundRate)
            : (AttributesType.physicalReboundRate, buffProInfo.physicalReboundRate);
        float own = GetEntityAttribute(attribute) + GetEntityAttribute(AttributesType.reboundRate);
        // Thorns from buffs count twice, and their rows rely on that.
        return MathUtils.round(Math.Max(0, own + buffs) * damage.damageValue) + FromBuffs(buffs, damage);
    }

    /// <summary>The health that the unit gains from damage it deals.</summary>
    public int GetVampire(DamageInfo damage)
    {
        return Steal(damage.type == DamageType.magic ? AttributesType.magicVampireRate : AttributesType.physicalVampireRate)
            + Steal(AttributesType.vampireRate);

        // Its own part is rounded, that of buffs truncated.
        int Steal(AttributesType type)
        {
            float buffs = GetDynamicProperty(type);
            return MathUtils.round((GetEntityAttribute(type) - buffs) * damage.damageValue) + FromBuffs(buffs, damage);
        }
    }

    /// <summary>
    /// A share of damage, rounded down. Rates of buffs are sums of floats and a little off: unless they are rounded first, 30% of 10
    /// can be 2.
    /// </summary>
    static int FromBuffs(float rate, DamageInfo damage) => (int)(Math.Round((decimal)Math.Max(0, rate), 6) * damage.damageValue);

    /// <summary>Lets the shield from buffs absorb what it can, and returns the rest.</summary>
    public int CheckBuffShield(int damage)
    {
        int taken = Math.Clamp(damage, 0, buffProInfo.shieldValue);
        buffProInfo.shieldValue -= taken;
        return damage - taken;
    }
}
