using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a fighting unit does at each step, and how it begins an attack.</summary>
public abstract partial class Entity
{
    /// <summary>Runs one step of the fight.</summary>
    public void OnUpdate()
    {
        // Its health may have run out without an event.
        if (IsDie && !entityInfo.dieInfo.isDie) OnUpdateHp();
        if (!CanAct || !entityInfo.isAutoPathFinding || State.isSkillEditor) return;
        hTN.RunPlan();
        OnTrackTarget();
        OnCheckLinkHealing();
    }

    /// <summary>Whether it is alive, and nothing but its own skill holds it.</summary>
    bool CanAct => !IsDie && !entityInfo.isBeControl && !entityInfo.IsInterruptAll();

    /// <summary>Whether it stands or walks, and is busy with nothing else.</summary>
    bool IsAttackCompleted => entityInfo.modelState is ModelState.Idle or ModelState.Walk;

    /// <summary>Whether the unit is busy with an attack: one is running, or the next has a target in reach.</summary>
    public bool CheckAttack()
    {
        if (entityInfo.isAttacking) return true;
        if (charSkillManager.CheckSkillCondition()) return charSkillManager.OnCheckSkillRange();
        return !IsAttackCompleted || charSkillManager.OnCheckAttackRange().Count > 0;
    }

    /// <summary>Whether it has waited long enough after its last attack.</summary>
    bool CheckSkillToAtkDelayTime() =>
        (Fight.Current.Time - entityInfo.atkWaitStartTime) * State.LevelEntitySpeed() >= entityInfo.currentAtkWaitTime;

    /// <summary>Begins the big skill, or a normal attack, if it can.</summary>
    public void OnUseSkill()
    {
        if (!CanAct) return;
        if (charSkillManager.OnCheckSkillRange()) UseBigSkill(charSkillManager.curSkillData!);
        else if (charSkillManager.curNormalAtkData is { } attack) TryAttack(attack);
    }

    void TryAttack(SkillData attack)
    {
        var info = entityInfo;
        var targets = charSkillManager.OnCheckAttackRange();
        if (targets.Count == 0 || !IsAttackCompleted) return;
        if (!CheckSkillToAtkDelayTime() || !charSkillManager.PrepareSkill(attack))
        {
            // With a target in reach, the unit stops walking while it waits.
            if (info.modelState == ModelState.Walk) SetModelAnimationState(ModelState.Idle);
            return;
        }
        Begin(attack, targets[0], info.atkWaitTime);
        info.buffProInfo.isAddMp = false;
        attack.animationName = ModelState.Attack;
        SetModelAnimationState(ModelState.Attack, isSkipAll: true);
        charSkillSystem.AttackUseSkill(attack);
        info.atkWaitStartTime = Fight.Current.Time;
        Fight.Current.Picture.PlaySound(attack.GetAttackSoundId());
        DuringSkillBuff(attack);
    }

    void UseBigSkill(SkillData skill)
    {
        var info = entityInfo;
        Begin(skill, skill.curFrameTargets.FirstOrDefault(), info.skillWaitTime);
        skill.animationName = info.charResource.skill_fragments > 1 ? ModelState.SkillReady
            // Some skills have two movements: one finishes off the target.
            : !CheckAnimationState(SpineState.Skill1) ? ModelState.Skill
            : SkillHelp.CheckSeckillTarget(skill) ? ModelState.Skill1 : ModelState.Skill2;
        SetModelAnimationState(skill.animationName, isSkipAll: skill.isSwallowAttak || skill.isMoveAttack || skill.isLoopAttack);
        Fight.Current.Picture.PlaySound(skill.GetAttackSoundId());
        charSkillSystem.AttackUseSkill(skill);
        if (skill.baseSkillInfo.explosion > 0) Explode();
        DuringSkillBuff(skill);
        charSkillSystem.CheckBuffCondition(skill, BuffCondition.None);
        if (skill.isShapeShifting)
        {
            SetBarNode(false);
            charSkillSystem.CheckBuffCondition(skill, BuffCondition.UseSkill);
        }
        ShowUseSkillName(skill.baseSkillInfo);
    }

    /// <summary>Applies the buffs that the unit has while it uses a skill.</summary>
    void DuringSkillBuff(SkillData data)
    {
        foreach (int id in data.baseSkillInfo.skill_period_buff)
            if (buff.Get(id) is { } row) BuffManager.instance.AddBuff(row, this, this);
    }

    /// <summary>Shows that a big skill begins, and of which kind it is: its name, and a ring of light under the unit.</summary>
    void ShowUseSkillName(skill row)
    {
        if (!Fight.Current.Picture.Seen) return;
        var kind = (SkillFunctionType)row.function_type;
        var color =
            Color.Parse(kind == SkillFunctionType.Healing ? "#a3fe60" : entityInfo.type == ObjectType.enemy ? "#fe7e7e" : "#fede60");
        GameHelp.Show2DSkillSpriteTip(Text(row.name_id), TextPlace, color, row.id);
        var ring = kind switch
        {
            SkillFunctionType.Healing => "cast-ring-green",
            SkillFunctionType.MP or SkillFunctionType.Shield => "cast-ring-blue",
            _ => row.atk_value.At(0) > 0 ? "cast-ring-gold" : "cast-ring-violet",
        };
        // The ring is drawn for a cat with one star, whose skills begin this far in front of its middle.
        const float Drawn = 0.69f;
        Fight.Current.Picture.PlayOnce(ring, entityInfo.spineGoBuffNode3?.Position ?? At, GameGlobalVar.effectSortMin,
            Math.Abs(AttackPoint(isSkill: true).X - At.X) / Drawn);
    }

    /// <summary>Starts an attack of any kind: the unit aims at its target and turns to it.</summary>
    void Begin(SkillData skill, Entity? target, float wait)
    {
        var info = entityInfo;
        info.currentAtkWaitTime = wait;
        BuffActionShow.ResetRoundCheckBuff(skill);
        charSkillSystem.OpenSkillIndicator(skill);
        if (target == null) return;
        info.SetAttackTargetId(target.entityInfo.id, skill.IsSkill ? TargetKind.Skill : TargetKind.Attack);
        CountDir(target.entityInfo.landId);
    }

    /// <summary>Makes it explode with its own skill. It counts as dead from now on.</summary>
    void Explode()
    {
        entityInfo.Do(Doing.Bursts);
        SetBarNode(false);
        GameObjectTools.SetActive(entityInfo.starGo, false);
        GameObjectTools.SetActive(entityInfo.equipNode?.Object, false);
    }
}
