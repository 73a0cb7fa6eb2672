using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How much a skill does.</summary>
public static class SkillProperty
{
    /// <summary>What a unit would take of another one's skill, before luck and shields.</summary>
    public static DamageInfo GetSkillDamage(skill row, EntityInfo attacker, EntityInfo victim)
    {
        var amount = SkillAmount.Damage(row, attacker.StarSteps);
        int attack = amount.From(attacker.GetEntityAttribute(AttributesType.atk), attacker.GetEntityAttribute(AttributesType.ap));
        var type = amount.Attack < 1 ? DamageType.magic : DamageType.physical;
        float always = victim.GetEntityAttribute(AttributesType.defense);
        int defense = type == DamageType.magic ? MathUtils.round(always + victim.GetEntityAttribute(AttributesType.magicDefense))
            : MathUtils.round(always) + MathUtils.round(victim.GetEntityAttribute(AttributesType.physicalDefense));
        return new DamageInfo(attacker.CalculateDamage(defense, attack, type, victim), type);
    }

    /// <summary>How much health or mana a skill gives now.</summary>
    public static int GetSkillHealing(SkillData data)
    {
        var info = data.owner.entityInfo;
        return SkillAmount.Healing(data.baseSkillInfo, info.StarSteps)
            .From(MathUtils.round(info.GetEntityAttribute(AttributesType.atk)), MathUtils.round(info.GetEntityAttribute(AttributesType.ap)));
    }
}
