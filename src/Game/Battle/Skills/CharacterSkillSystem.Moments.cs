using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What buffs wait for: which moment has come, and on whom they are put.</summary>
public sealed partial class CharacterSkillSystem
{
    /// <summary>Moments of each blow that hurts somebody, for who has dealt it.</summary>
    static readonly BuffCondition[] Hurts =
    [
        // DamageOverflow stands here twice: what waits for it acts twice, and its rows count on that.
        BuffCondition.ToDamage, BuffCondition.DamageOverflow, BuffCondition.TargetBloodRange, BuffCondition.TargetDamagePercent, BuffCondition.OneDamagePercent, BuffCondition.DamageOverflow,
    ];

    /// <summary>Hears that a use of a skill has begun on somebody, has hurt him, or is over; the unit is one of both.</summary>
    public void UseSkillState(SkillUseStateInfo use)
    {
        if (owner.IsDie) return;
        var data = owner.charSkillManager.GetSkillData(use.skillId);
        if (use.attacker != owner)
        {
            if (use.state != SkillUseState.damage) return;
            // Hit by one of its own kind, the unit has that skill, too: the skill's own buffs for being hit set off.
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

    /// <summary>Somebody's skill has hit the unit: some give him something for it.</summary>
    void AnswerHit(SkillUseStateInfo use)
    {
        CheckOffSiteBuff(BuffCondition.FromDamage, use);
        if (use.attacker != null && buff.Get(owner.entityInfo.buffProInfo.triggerBuffId) is { buff_condition: (int)BuffCondition.DirectAttack } row) Give(row, use.attacker);
    }

    /// <summary>Sets off the buffs that a skill, gear or artifacts have for a moment.</summary>
    public void CheckBuffCondition(SkillData? data, BuffCondition moment, SkillUseStateInfo use = default)
    {
        if (data != null)
            foreach (var row in ConfigCache.instance.GetSkillBuff(data.baseSkillInfo, moment)) AddBuffNode(data, row, use);
        CheckOffSiteBuff(moment, use);
        CheckEquipBuff(moment);
        if (data != null) BuffActionShow.OnCheckBuff(data, moment, use);
    }

    /// <summary>The fight begins: sets off what lasts through it.</summary>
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

    /// <summary>Puts a buff on those whom a skill strikes: on all at once, or on the one whom the blow has hit.</summary>
    void AddTargetBuff(SkillData data, buff row, SkillUseStateInfo use)
    {
        int most = row.target_numbers.At(0) is > 0 and var count ? count : int.MaxValue;
        for (int i = 0; i < data.attackTargets.Count && most > 0; i++)
        {
            var target = data.attackTargets[i];
            if (use is { injurer: not null, isGroup: false } && use.injurer != target || target.IsDie || target.entityInfo.CheckImmunizationState(row.plus_minus)) continue;
            most--;
            // CostPecentDamageBuff finds all in its area by itself: it is enough that one wears it.
            if (row.buff_type != (int)BuffType.addDamagePercent || target.entityInfo.id == data.skillFindTargetId) Give(row, target);
        }
    }

    /// <summary>Puts a buff on friends in the skill's area: on all others, on so many of them with the most stars, or on the one whom the unit is linked with.</summary>
    void AddFriendBuff(SkillData data, buff row)
    {
        var (info, found) = (owner.entityInfo, new List<Entity>());
        GameHelp.GetRangeStyle(data, data.CentreOf(data.UsedStyle), data.UsedStyle, owner.Friends, SearchFor.Damage, isCheckRange: true, found);
        found.RemoveAll(unit => unit.entityInfo.CheckImmunizationState(row.plus_minus)
            || (row.target_condition == (int)BuffTargetCondition.Link ? unit.entityInfo.id != info.buffProInfo.linkTargetId : unit == owner));
        if (row.target_numbers.AtStep(info.StarSteps) is > 0 and var count)
            found = row.target_condition == (int)BuffTargetCondition.StarMaxNum ? [.. found.OrderByDescending(unit => unit.Stars).Take(count)] : [];
        foreach (var friend in found) Give(row, friend);
    }

    /// <summary>Buffs of the gear that the unit wears in this fight. Nobody wears two of one row: what several lines give comes as one.</summary>
    void CheckEquipBuff(BuffCondition moment)
    {
        if (owner.IsDie) return;
        foreach (var (id, times) in owner.entityInfo.inWarEquipInfo.GetBuffs(moment).CountBy(id => id))
        {
            if (buff.Get(id) is not { } row) continue;
            if (row.target_type == (int)skillTargetType.Self) Give(row, owner, times);
            else if (row.target_type <= (int)skillTargetType.Enemy && GameHelp.GetTargetEntity(owner.entityInfo.attackEnemyId) is { } target) Give(row, target, times);
        }
    }

    /// <summary>Buffs that artifacts have for a blow, those of both sides. All are put on whom it has hit.</summary>
    static void CheckOffSiteBuff(BuffCondition moment, SkillUseStateInfo use)
    {
        if (use is not { attacker: { } attacker, injurer: { } target }) return;
        AddBuffsOf(attacker);
        if (target != attacker) AddBuffsOf(target);

        void AddBuffsOf(Entity side)
        {
            foreach (int id in side.entityInfo.artifactAttributeBuffs)
                if (buff.Get(id) is { } row && row.buff_condition == (int)moment && !target.entityInfo.CheckImmunizationState(row.plus_minus)) BuffManager.instance.AddBuff(row, target, attacker);
        }
    }
}
