using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Whether a use of a skill begins, hurts somebody or ends.</summary>
public enum SkillUseState { begin = 1, damage = 2, end = 5 }

/// <summary>Tells the bus of a skill's use.</summary>
/// <param name="isGroup">The blow belongs to one on several units.</param>
public sealed record SkillUseStateInfo(SkillUseState state, int skillId, int attackerId, int injurerId, bool isGroup);

/// <summary>What a unit does with its skills, and the buffs on it. Buffs and their moments are still to come.</summary>
public sealed class CharacterSkillSystem(Entity owner)
{
    /// <summary>The skill in use, or used last.</summary>
    public SkillData? currentUseSkillData { get; private set; }

    /// <summary>The buffs of this use have been set off.</summary>
    public bool isUseSkilling;

    /// <summary>Begins a use; false when the skill isn't ready.</summary>
    public bool AttackUseSkill(SkillData data)
    {
        currentUseSkillData = data;
        if (!owner.charSkillManager.PrepareSkill(data)) return false;
        data.skillAttackTargetId = -1;
        owner.charSkillManager.GenerateSkill(data);
        return true;
    }

    /// <summary>Marks the one whom the skill aims at.</summary>
    public void OpenSkillIndicator(SkillData data) { }

    /// <summary>Sets off the buffs that a skill, gear or artifacts have for a moment.</summary>
    public void CheckBuffCondition(SkillData? data, BuffCondition moment, SkillUseStateInfo? use = null) { }

    /// <summary>The fight begins: sets off what lasts through it.</summary>
    public void ParseBuff() { }

    /// <summary>Hears the figure's key frames and the uses of skills.</summary>
    public void AddEvent() { }

    /// <summary>Ends all buffs.</summary>
    public void OnReset() => currentUseSkillData = null;

    /// <summary>Ends all buffs and hears nothing more.</summary>
    public void OnDestroy() => OnReset();
}
