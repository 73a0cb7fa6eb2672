using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Starts a skill's blows, and reports what becomes of them.</summary>
public static partial class GameHelp
{
    /// <summary>Shows a skill from the moment its owner strikes: its blows land, or its shots set off.</summary>
    public static void ShowEffect(SkillData data) => Show(data, isHit: true);

    /// <summary>Shows a skill from the moment its owner begins to strike.</summary>
    public static void ShowAtkEffect(SkillData data) => Show(data, isHit: false);

    static void Show(SkillData data, bool isHit)
    {
        if (data.attackTargets.Count == 0 && !data.IsMeetSepcialSkill) return;
        if (data.owner.entityInfo.GetFightConfig()?.Look(data.IsSkill).Repeats is { damageNum: > 0 } repeats) Repeat(data, isHit, repeats);
        Play(data, isHit);
    }

    // Separate, so that only repeated blows allocate a delegate.
    static void Repeat(SkillData data, bool isHit, MultipleDamageInfo repeats) => EffectManager.RunMulTipleCasts(repeats, () =>
    {
        if (!data.owner.IsDie) Play(data, isHit);
    });

    static void Play(SkillData data, bool isHit)
    {
        if (isHit) data.owner.entityInfo.fightEffect?.Play(data);
        else data.owner.entityInfo.fightEffect?.PlayAtkEffect(data);
    }

    /// <summary>Makes a skill hit one unit on its way, and only that one.</summary>
    public static void ShowHitEffect(SkillData data, Entity target)
    {
        data.attackTargets.Clear();
        data.attackTargets.Add(target);
        BuffActionShow.ResetRoundCheckBuff(data);
        data.owner.entityInfo.fightEffect?.PlayHit(data, target);
    }

    /// <summary>Tells the attacker and the unit that it hits that a skill has begun, has hurt, or is over.</summary>
    /// <param name="injurer">The unit that is hit.</param>
    /// <param name="isGroup">Whether the skill's buffs and pushes go to all of its targets, not only to this one.</param>
    public static void DispathSkill(SkillData data, SkillUseState state, Entity? injurer, bool isGroup)
    {
        var use = new SkillUseStateInfo(state, data.baseSkillInfo.id, data.owner, injurer, isGroup);
        data.owner.charSkillSystem.UseSkillState(use);
        if (injurer != data.owner) injurer?.charSkillSystem.UseSkillState(use);
        EventName.SkillState.Raise(use);
    }
}
