using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What skills do besides that nobody wears: they call monsters, and push or pull those whom they strike.</summary>
public static class BuffActionShow
{
    /// <summary>A moment of a skill has come. What belongs to it happens once in each use, or for each blow that is told of singly.</summary>
    public static void OnCheckBuff(SkillData data, BuffCondition moment, SkillUseStateInfo use)
    {
        int mark = 1 << (int)moment;
        bool isSingle = use is { attacker: not null, isGroup: false };
        if (!isSingle && (data.checkedMoments & mark) != 0) return;
        data.checkedMoments |= mark;
        foreach (var row in ConfigCache.instance.GetSkillBuff(data.baseSkillInfo, moment))
            switch ((BuffType)row.buff_type)
            {
                case BuffType.addSummon: SummonAction.Run(row, data.owner); break;
                case BuffType.Knockback or BuffType.LaunchAttak or BuffType.PullAttak: ShowLaunchAttack(row, data, isSingle ? use.injurer : null); break;
            }
    }

    /// <summary>A new use of a skill begins, or it reaches somebody new.</summary>
    public static void ResetRoundCheckBuff(SkillData data) => data.checkedMoments = 0;

    static void ShowLaunchAttack(buff row, SkillData data, Entity? only)
    {
        if (row.buff_value is not [var push, ..]) return;
        foreach (var target in data.attackTargets)
            if ((only ?? target) == target && !target.entityInfo.CheckImmunizationState(row.plus_minus)) PullAttackAction.Run(target, data.owner, PullAttackActionInfo.From(push));
    }
}
