using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Sets off buffs: at which moment, and on which units.</summary>
public sealed partial class CharacterSkillSystem
{
    /// <summary>The moments set off for the attacker by each blow that hurts.</summary>
    static readonly BuffCondition[] Hurts =
    [
        // DamageOverflow is here twice: buffs that wait for it act twice, and their rows rely on that.
        BuffCondition.ToDamage, BuffCondition.DamageOverflow, BuffCondition.TargetBloodRange, BuffCondition.TargetDamagePercent,
        BuffCondition.OneDamagePercent, BuffCondition.DamageOverflow,
    ];

    /// <summary>Called when a skill has begun on a target, has hurt it, or is over. The unit is the attacker or the target.</summary>
    public void UseSkillState(SkillUseStateInfo use)
    {
        if (owner.IsDie) return;
        var data = owner.charSkillManager.GetSkillData(use.skillId);
        if (use.attacker != owner)
        {
            if (use.state != SkillUseState.damage) return;
            // A unit hit by one of its own kind has that skill, too: the skill's buffs for being hit are set off.
            if (data != null) CheckBuffCondition(data, BuffCondition.FromDamage, use);
            else AnswerHit(use);
        }
        else if (data == null) return;
        else if (use.state == SkillUseState.begin) BeginUse(data, use);
        else if (use.state == SkillUseState.damage)
            foreach (var moment in Hurts) CheckBuffCondition(data, moment, use);
        else
        {
            CheckBuffCondition(data, BuffCondition.AfterSkill, use);
            if (owner.entityInfo.currentAtkWaitTime > 0) owner.entityInfo.atkWaitStartTime = Fight.Current.Time;
        }
    }

    /// <summary>Called when a skill has hit the unit, whose buffs may answer with one on the attacker.</summary>
    void AnswerHit(SkillUseStateInfo use)
    {
        CheckOffSiteBuff(BuffCondition.FromDamage, use);
        if (use.attacker != null && buff.Get(owner.entityInfo.buffProInfo.triggerBuffId)
            is { buff_condition: (int)BuffCondition.DirectAttack } row) Give(row, use.attacker);
    }

    /// <summary>Sets off all buffs of the skill, gear and artifacts that wait for this moment.</summary>
    public void CheckBuffCondition(SkillData? data, BuffCondition moment, SkillUseStateInfo use = default)
    {
        if (data != null)
            foreach (var row in ConfigCache.instance.GetSkillBuff(data.baseSkillInfo, moment)) AddBuffNode(data, row, use);
        CheckOffSiteBuff(moment, use);
        CheckEquipBuff(moment);
        if (data != null) BuffActionShow.OnCheckBuff(data, moment, use);
    }

    /// <summary>
    /// Sets off what begins with the fight: the skills' buffs that last all through it, and the gear's buffs for this moment.
    /// </summary>
    public void ParseBuff()
    {
        foreach (var data in (ReadOnlySpan<SkillData?>)[owner.charSkillManager.curNormalAtkData, owner.charSkillManager.curSkillData])
            foreach (var moment in (ReadOnlySpan<BuffCondition>)[BuffCondition.None, BuffCondition.EnterRound])
                if (data != null)
                    foreach (var row in ConfigCache.instance.GetSkillBuff(data.baseSkillInfo, moment))
                        if (row.duration.At(0) == -1) AddBuffNode(data, row, default);
        CheckEquipBuff(BuffCondition.EnterRound);
    }

    void Give(buff row, Entity to, int times = 1) => BuffManager.instance.AddBuff(row, to, owner, times);

    void AddBuffNode(SkillData data, buff row, SkillUseStateInfo use)
    {
        if (HasBuff(row.id)) return;
        switch ((skillTargetType)(row.target_type > 0 ? row.target_type : data.baseSkillInfo.target_type))
        {
            case <= skillTargetType.Enemy: AddTargetBuff(data, row, use); break;
            case skillTargetType.Self: Give(row, owner); break;
            default: AddFriendBuff(data, row); break;
        }
    }

    /// <summary>Puts a buff on a skill's targets: on all at once, or on the one that the blow has hit.</summary>
    void AddTargetBuff(SkillData data, buff row, SkillUseStateInfo use)
    {
        int most = row.target_numbers.At(0) is > 0 and var count ? count : int.MaxValue;
        for (int i = 0; i < data.attackTargets.Count && most > 0; i++)
        {
            var target = data.attackTargets[i];
            if (use is { injurer: not null, isGroup: false } && use.injurer != target || target.IsDie
                || target.entityInfo.CheckImmunizationState(row.plus_minus)) continue;
            most--;
            // CostPecentDamageBuff finds all in its area by itself: it is enough that one has it.
            if (row.buff_type != (int)BuffType.addDamagePercent || target.entityInfo.id == data.skillFindTargetId) Give(row, target);
        }
    }

    /// <summary>
    /// Puts a buff on friends in the skill's area: all others, those with the most stars, or the linked one. If its row limits
    /// their number, but not to those with the most stars, nobody gets it.
    /// </summary>
    void AddFriendBuff(SkillData data, buff row)
    {
        var (info, found) = (owner.entityInfo, new List<Entity>());
        GameHelp.GetRangeStyle(data, data.CentreOf(data.UsedStyle), data.UsedStyle, owner.Friends, SearchFor.Damage,
            isCheckRange: true, found);
        found.RemoveAll(unit => unit.entityInfo.CheckImmunizationState(row.plus_minus)
            || (row.target_condition == (int)BuffTargetCondition.Link
                ? unit.entityInfo.id != info.buffProInfo.linkTargetId : unit == owner));
        if (row.target_numbers.AtStep(info.StarSteps) is > 0 and var count)
            found = row.target_condition == (int)BuffTargetCondition.StarMaxNum
                ? [.. found.OrderByDescending(unit => unit.Stars).Take(count)] : [];
        foreach (var friend in found) Give(row, friend);
    }

    /// <summary>
    /// Sets off the buffs of the unit's gear. If several lines give the same buff, it comes once, several times as large.
    /// </summary>
    void CheckEquipBuff(BuffCondition moment)
    {
        if (owner.IsDie) return;
        foreach (var (id, times) in owner.entityInfo.inWarEquipInfo.GetBuffs(moment).CountBy(id => id))
        {
            if (buff.Get(id) is not { } row) continue;
            if (row.target_type == (int)skillTargetType.Self) Give(row, owner, times);
            else if (row.target_type <= (int)skillTargetType.Enemy
                && GameHelp.GetTargetEntity(owner.entityInfo.attackEnemyId) is { } target) Give(row, target, times);
        }
    }

    /// <summary>Sets off both sides' artifact buffs for a blow. All are put on the unit that it has hit.</summary>
    static void CheckOffSiteBuff(BuffCondition moment, SkillUseStateInfo use)
    {
        if (use is not { attacker: { } attacker, injurer: { } target }) return;
        AddBuffsOf(attacker);
        if (target != attacker) AddBuffsOf(target);

        void AddBuffsOf(Entity side)
        {
            foreach (int id in side.entityInfo.artifactAttributeBuffs)
                if (buff.Get(id) is { } row && row.buff_condition == (int)moment
                    && !target.entityInfo.CheckImmunizationState(row.plus_minus)) BuffManager.instance.AddBuff(row, target, attacker);
        }
    }
}
