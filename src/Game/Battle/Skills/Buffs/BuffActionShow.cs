using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What skills do besides buffs: they summon monsters, and push or pull their targets.</summary>
public static class BuffActionShow
{
    /// <summary>Runs what belongs to a moment of a skill: once in each use, or at each blow if units are hit one by one.</summary>
    public static void OnCheckBuff(SkillData data, BuffCondition moment, SkillUseStateInfo use)
    {
        int mark = 1 << (int)moment;
        bool isSingle = use is { attacker: not null, isGroup: false };
        if (!isSingle && (data.checkedMoments & mark) != 0) return;
        data.checkedMoments |= mark;
        var only = isSingle ? use.injurer : null;
        if (State.isSkillEditor) RunTemplate(data, moment, only);
        else
            foreach (var row in ConfigCache.instance.GetSkillBuff(data.baseSkillInfo, moment))
                RunBuff(row, row.buff_value is [var push, ..] ? PullAttackActionInfo.From(push) : null, data, only);
    }

    /// <summary>Runs what the attacker's file has for this moment. The skill editor uses that instead of the skill's row.</summary>
    static void RunTemplate(SkillData data, BuffCondition moment, Entity? only)
    {
        if (data.owner.entityInfo.GetFightConfig() is not { } template) return;
        foreach (var tried in data.IsSkill ? template.buffEffectList : template.atkbuffEffectList)
            if (tried.buffCondition == (int)moment && buff.Get(tried.buffId) is { } row)
                RunBuff(row, tried.knockDownInfoList is [var push, ..] ? PullAttackActionInfo.From(push) : null, data, only);
    }

    static void RunBuff(buff row, PullAttackActionInfo? push, SkillData data, Entity? only)
    {
        switch ((BuffType)row.buff_type)
        {
            // A skill without art summons nothing.
            case BuffType.addSummon when data.BringsHelp
                && data.owner.entityInfo.GetFightConfig()?.Look(data.IsSkill).Summons is { summonName.Length: > 0 } look:
                SummonAction.RunAction(row, data.owner, look);
                break;
            case BuffType.Knockback or BuffType.LaunchAttak or BuffType.PullAttak when push is { } how:
                ShowLaunchAttack(row, how, data, only);
                break;
        }
    }

    /// <summary>Forgets which moments have passed, because a new use begins or the skill reaches another unit.</summary>
    public static void ResetRoundCheckBuff(SkillData data) => data.checkedMoments = 0;

    static void ShowLaunchAttack(buff row, PullAttackActionInfo push, SkillData data, Entity? only)
    {
        foreach (var target in data.attackTargets)
            if ((only ?? target) == target && !target.entityInfo.CheckImmunizationState(row.plus_minus))
                PullAttackAction.RunAction(target, data.owner, push);
    }
}
