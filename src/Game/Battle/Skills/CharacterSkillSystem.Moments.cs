using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a unit's buffs wait for: which moment has come, and whose they are.</summary>
public sealed partial class CharacterSkillSystem
{
    /// <summary>Moments of each blow that hurts somebody, for who has dealt it.</summary>
    static readonly BuffCondition[] Hurts =
        [BuffCondition.ToDamage, BuffCondition.DamageOverflow, BuffCondition.TargetBloodRange, BuffCondition.TargetDamagePercent, BuffCondition.OneDamagePercent, BuffCondition.DamageOverflow];

    /// <summary>Hears that somebody's use of a skill has begun on a unit, has hurt it, or is over; one of both is the owner.</summary>
    public void UseSkillState(SkillUseStateInfo use)
    {
        if (owner.IsDie) return;
        bool isMine = use.attacker == owner;
        if (owner.charSkillManager.GetSkillData(use.skillId) is not { } data)
        {
            if (!isMine && use is { state: SkillUseState.damage, attacker: not null }) Answer(use);
        }
        else if (use.state == SkillUseState.begin) BeginUse(data, use);
        else if (use.state == SkillUseState.damage && isMine)
            foreach (var moment in Hurts) CheckBuffCondition(data, moment, use);
        else if (use.state == SkillUseState.damage) CheckBuffCondition(data, BuffCondition.FromDamage, use);
        else if (isMine)
        {
            CheckBuffCondition(data, BuffCondition.AfterSkill, use);
            if (owner.entityInfo.currentAtkWaitTime > 0) owner.entityInfo.atkWaitStartTime = Fight.Current.Time;
        }
    }

    /// <summary>Has been hit by somebody.</summary>
    void Answer(SkillUseStateInfo use) { }

    /// <summary>Sets off the buffs that a skill, gear or artifacts have for a moment.</summary>
    public void CheckBuffCondition(SkillData? data, BuffCondition moment, SkillUseStateInfo use = default) { }

    /// <summary>The fight begins: sets off what lasts through it.</summary>
    public void ParseBuff() { }

    /// <summary>Ends all buffs.</summary>
    public void OnReset() => currentUseSkillData = null;
}
