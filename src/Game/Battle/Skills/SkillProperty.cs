using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How much a skill does.</summary>
public static class SkillProperty
{
    /// <summary>The damage that a unit would take from a skill, before chance and shields.</summary>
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

    /// <summary>Picks a skill's targets from a list of foes, by its row alone: all, or the nearest.</summary>
    public static List<Entity> GetAtkTarget(int skillId, Entity srcEntity, List<Entity> enemyList) =>
        (SkillTargetCondition?)skill.Get(skillId)?.target_condition switch
        {
            SkillTargetCondition.None => enemyList,
            SkillTargetCondition.Nearest when FindNearest(srcEntity.entityInfo.position, enemyList) is { } nearest => [nearest],
            _ => [],
        };

    /// <summary>The unit nearest to a place. Sorts the list by distance.</summary>
    public static Entity? FindNearest(Vector3 position, List<Entity> enemyList)
    {
        enemyList.Sort((one, other) =>
            Vector3.Distance(position, one.entityInfo.position).CompareTo(Vector3.Distance(position, other.entityInfo.position)));
        return enemyList.FirstOrDefault();
    }

    /// <summary>How much health or mana a skill gives now.</summary>
    public static int GetSkillHealing(SkillData data)
    {
        var info = data.owner.entityInfo;
        return SkillAmount.Healing(data.baseSkillInfo, info.StarSteps)
            .From(MathUtils.round(info.GetEntityAttribute(AttributesType.atk)),
                MathUtils.round(info.GetEntityAttribute(AttributesType.ap)));
    }
}
