using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Whether a use of a skill begins, hurts a unit or ends.</summary>
public enum SkillUseState { begin = 1, damage = 2, end = 5 }

/// <summary>A report on the use of a skill, from the code that shows it.</summary>
/// <param name="isGroup">Whether the skill's buffs and pushes go to all of its targets, not only to this one.</param>
public readonly record struct SkillUseStateInfo(SkillUseState state, int skillId, Entity? attacker, Entity? injurer, bool isGroup);

/// <summary>Runs a unit's skills: begins them, shows their blows at the key frames, and sets off what belongs to each moment.</summary>
public sealed partial class CharacterSkillSystem(Entity owner)
{
    /// <summary>The skill in use, or used last.</summary>
    public SkillData? currentUseSkillData { get; private set; }

    /// <summary>Whether the buffs of this use have been set off.</summary>
    bool isUseSkilling;

    /// <summary>Begins a use; false when the skill isn't ready.</summary>
    public bool AttackUseSkill(SkillData data)
    {
        (currentUseSkillData, isUseSkilling) = (data, false);
        if (!owner.charSkillManager.PrepareSkill(data)) return false;
        data.skillAttackTargetId = -1;
        owner.charSkillManager.GenerateSkill(data);
        return true;
    }

    /// <summary>Marks the skill's target.</summary>
    public void OpenSkillIndicator(SkillData data)
    {
        if (data.attackTargets is [var target, ..] && owner.entityInfo.GetFightConfig()?.Look(data.IsSkill).Marker is { styleId: > 0 })
            LockTargetEffect.Lock(target);
    }

    /// <summary>Called at a moment of its owner's movement: a key frame, or the end.</summary>
    public void OnMoment(string name)
    {
        if (name is EventName.SpineHitEvent or EventName.SpineCastEvent && owner.entityInfo.entityCtrlState == EntityCtrlState.War
            && currentUseSkillData is { } data) Strike(data, name);
        GoOn(name);
    }

    void Strike(SkillData data, string keyFrame)
    {
        if (keyFrame == EventName.SpineCastEvent) GameHelp.ShowAtkEffect(data);
        else
        {
            // Dashes hit units on their way instead.
            if (!data.isMoveAttack) GameHelp.ShowEffect(data);
            EventManager.Dispatch(EventName.SpineFunctionHitEvent,
                new SpineStateEvent(owner.entityInfo.id, EventName.SpineFunctionHitEvent));
        }
        BeginUse(data, default);
        if (!data.IsSkill) owner.RstoreMp();
    }

    void BeginUse(SkillData data, SkillUseStateInfo use)
    {
        if (isUseSkilling) return;
        isUseSkilling = true;
        CheckBuffCondition(data, BuffCondition.UseSkill, use);
    }
}
