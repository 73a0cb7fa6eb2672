using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a blow does when it reaches a unit, and how it is recorded and shown.</summary>
public static partial class SkillHelp
{
    /// <summary>
    /// Calculates a skill's blow on a unit: chance decides whether it hits, and how hard. The unit feels nothing until it lands.
    /// </summary>
    /// <param name="isMultiple">Whether it repeats a blow of the same use.</param>
    public static void OnUseSkillDamage(SkillData data, Entity? targetEntity, bool isMultiple)
    {
        if (targetEntity is not { IsDie: false } target || data.owner.IsFriend(target)) return;
        if (!isMultiple && data.skillAttackTargetId == -1) Face(data, target);
        var chance = Fight.Current.Chance;
        float dodge = target.entityInfo.GetChance(AttributesType.evasionRate);
        bool isMiss = dodge > 0 && chance.Next() < dodge || target.entityInfo.baseAtrribute.invincible;
        float multRate = 1;
        if (GetCritRate(data, isMiss) is > 0 and var crit)
        {
            // critDamage adds to the chance, not to the damage. CritEnemy comes after every roll, even a failed one.
            if (chance.Next() < crit + data.owner.entityInfo.GetEntityAttribute(AttributesType.critDamage))
                multRate = State.levelCritMultipleMax;
            data.owner.charSkillSystem.CheckBuffCondition(data, BuffCondition.CritEnemy);
        }
        target.OnSkillDamage(data, isMiss, multRate);
    }

    /// <summary>Turns the owner to the first unit that a use hits.</summary>
    static void Face(SkillData data, Entity target)
    {
        data.skillAttackTargetId = target.entityInfo.id;
        data.owner.CountDir(target.entityInfo.landId);
        data.owner.entityInfo.SetAttackTargetId(target.entityInfo.id, data.IsSkill ? TargetKind.Skill : TargetKind.Attack);
        data.owner.OnTrackTarget();
    }

    /// <summary>
    /// The chance of a critical hit: the skill's own or its owner's, whichever is higher. With a miss, the skill's own
    /// doesn't count.
    /// </summary>
    static float GetCritRate(SkillData data, bool isMiss)
    {
        var info = data.owner.entityInfo;
        float own =
            info.GetChance(data.GetDamageType() == DamageType.physical ? AttributesType.physicalCritRate : AttributesType.magicCritRate);
        return Math.Max(Math.Max(own, info.GetChance(AttributesType.critRate)),
            isMiss ? 0 : data.baseSkillInfo.crit_rate * ConstConfig.oneTenThousandth);
    }

    /// <summary>Records damage on both sides of the statistics.</summary>
    public static void StaticalDamage(int attackerId, int damagerId, DamageType damageType, int damageValue)
    {
        if (GameHelp.GetTargetEntity(attackerId) is { } attacker)
        {
            var dealt = attacker.entityInfo.DamageDataInfo;
            dealt.allDamageValue += damageValue;
            if (damageType == DamageType.magic) dealt.apDamageValue += damageValue;
            else if (damageType == DamageType.physical) dealt.atkDamageValue += damageValue;
            Fight.Current.Cats.UpdateDamageData(attackerId);
        }
        if (GameHelp.GetTargetEntity(damagerId) is not { } victim) return;
        var taken = victim.entityInfo.DamageDataInfo;
        taken.allSufferDamageValue += damageValue;
        if (damageType == DamageType.magic) taken.sufferApDamageValue += damageValue;
        else if (damageType == DamageType.physical) taken.sufferAtkDamageValue += damageValue;
        Fight.Current.Cats.UpdateDamageData(damagerId);
    }

    /// <summary>Records what a unit has healed.</summary>
    public static void StaticalHealing(int healerId, float healingValue)
    {
        if (GameHelp.GetTargetEntity(healerId) is not { } healer) return;
        healer.entityInfo.DamageDataInfo.treatValue += healingValue;
        Fight.Current.Cats.UpdateDamageData(healerId);
    }

    /// <summary>Gives one of the player's own cats mana for a kill, as much as the blessing says.</summary>
    public static void SetKillerMp(int attackerId)
    {
        if (GameHelp.GetTargetEntity(attackerId) is { entityInfo: { type: ObjectType.hero, campType: CampType.Player } } killer)
            killer.AddMp((int)(LevelOffsiteBuff.GetManaGainOnKill() * killer.entityInfo.baseAtrribute.maxMp));
    }

    /// <summary>A combat number's colour, by its kind and the kind of unit hit.</summary>
    public static CombatTextType GetDamageMsgColor(DamageType damageType, ObjectType objectType) => damageType switch
    {
        DamageType.physical => objectType == ObjectType.enemy ? CombatTextType.RedType : CombatTextType.OrangeType,
        DamageType.magic or DamageType.buff => CombatTextType.PurpleType,
        DamageType.addMagic => CombatTextType.BlueType,
        DamageType.addHp => CombatTextType.GreenType,
        _ => CombatTextType.GrayType,
    };

    public static string GetDamageMsg(int damage, DamageType damageType) =>
        damageType is DamageType.addMagic or DamageType.addHp ? damage < 0 ? $"{damage}" : $"+{damage}" : $"-{damage}";
}
