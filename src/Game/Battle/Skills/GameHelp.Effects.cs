namespace Starstack.Game;

/// <summary>How a skill's blows begin, and what is told of them.</summary>
public static partial class GameHelp
{
    /// <summary>Shows a skill from the moment on in which its owner strikes: its blows land.</summary>
    public static void ShowEffect(SkillData data)
    {
        if (data.attackTargets.Count > 0 || data.IsMeetSepcialSkill) data.owner.entityInfo.fightEffect?.Play(data);
    }

    /// <summary>Shows a skill from the moment on in which its owner begins to strike.</summary>
    public static void ShowAtkEffect(SkillData data)
    {
        if (data.attackTargets.Count > 0 || data.IsMeetSepcialSkill) data.owner.entityInfo.fightEffect?.PlayAtkEffect(data);
    }

    /// <summary>A skill reaches somebody on its way: he alone is hit by it.</summary>
    public static void ShowHitEffect(SkillData data, Entity target)
    {
        data.attackTargets.Clear();
        data.attackTargets.Add(target);
        BuffActionShow.ResetRoundCheckBuff(data);
        data.owner.entityInfo.fightEffect?.PlayHit(data, target);
    }

    /// <summary>Tells both sides that a use of a skill has begun on a unit, has hurt it, or is over.</summary>
    /// <param name="isGroup">The blow belongs to one on several units.</param>
    public static void DispathSkill(int skillId, SkillUseState state, int attackerId, int injurerId, bool isGroup)
    {
        var use = new SkillUseStateInfo(state, skillId, GetTargetEntity(attackerId), GetTargetEntity(injurerId), isGroup);
        use.attacker?.charSkillSystem.UseSkillState(use);
        if (use.injurer != use.attacker) use.injurer?.charSkillSystem.UseSkillState(use);
    }
}
