using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a fighting unit does at each step, and how it begins an attack.</summary>
public abstract partial class Entity
{
    /// <summary>One step of the fight.</summary>
    public void OnUpdate()
    {
        var info = entityInfo;
        if (!IsDie && info is { isAutoPathFinding: true, isBeControl: false, isInit: true } && !info.IsInterruptAll() && !State.isSkillEditor)
        {
            hTN.RunPlan();
            OnTrackTarget();
            OnCheckLinkHealing();
        }
        // The skill that began a long movement may want to end it itself.
        if (info is { isDurationAnimation: true, isControlDurationAnimation: false } && charSkillSystem.currentUseSkillData is { } skill && !skill.CheckDurationAniStatus())
        {
            SetDurationAnimation(false);
            Release(CharState.None);
        }
    }

    /// <summary>Sets a unit free after an attack. That ends first: lock and state refuse to change while it goes on.</summary>
    public void Release(CharState state)
    {
        SetAttacking(false);
        SetLockState(false);
        SetCharState(state);
    }

    /// <summary>It stands or walks, and is busy with nothing else.</summary>
    bool IsAttackCompleted => entityInfo.modelState is ModelState.Idle or ModelState.Walk;

    /// <summary>Whether the unit has to do with an attack: one goes on, or somebody is in reach.</summary>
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
        var info = entityInfo;
        if (IsDie || info.isExplosion || info.IsInterruptAll() || info.entityCtrlState != EntityCtrlState.War) return;
        if (!info.isBeControl && charSkillManager.OnCheckSkillRange()) UseBigSkill(charSkillManager.curSkillData!);
        else if (charSkillManager.curNormalAtkData is { } attack) TryAttack(attack);
    }

    void TryAttack(SkillData attack)
    {
        var info = entityInfo;
        var targets = charSkillManager.OnCheckAttackRange();
        if (targets.Count == 0 || info.isAttacking || info.isBeControl || !IsAttackCompleted) return;
        if (!CheckSkillToAtkDelayTime() || !charSkillManager.PrepareSkill(attack))
        {
            // Who has come into reach stands while he waits.
            if (info.modelState == ModelState.Walk) SetModelAnimationState(ModelState.Idle);
            return;
        }
        Begin(attack, targets[0], info.atkWaitTime);
        info.buffProInfo.isAddMp = false;
        attack.animationName = ModelState.Attack;
        SetModelAnimationState(ModelState.Attack, isSkipAll: true);
        if (charSkillSystem.AttackUseSkill(attack))
        {
            info.atkWaitStartTime = Fight.Current.Time;
            Fight.Current.Picture.PlaySound(attack.GetAttackSoundId());
            SetCharState(CharState.Attack);
        }
        else
        {
            Release(CharState.None);
            SetModelAnimationState(ModelState.Idle, isSkipAll: true);
        }
        DuringSkillBuff(attack);
    }

    void UseBigSkill(SkillData skill)
    {
        var info = entityInfo;
        Begin(skill, skill.curFrameTargets.FirstOrDefault(), info.skillWaitTime);
        skill.animationName = info.charResource.skill_fragments > 1 ? ModelState.SkillReady
            // Some have two endings, by whether the trick works.
            : !CheckAnimationState(SpineState.Skill1) ? ModelState.Skill
            : SkillHelp.CheckSeckillTarget(skill) ? ModelState.Skill1 : ModelState.Skill2;
        SetModelAnimationState(skill.animationName, isSkipAll: skill.isSwallowAttak || skill.isMoveAttack || skill.isLoopAttack);
        if (skill.baseSkillInfo.explosion > 0) Explode();
        if (skill.CheckDurationAniStatus()) SetDurationAnimation(true);
        Fight.Current.Picture.PlaySound(skill.GetAttackSoundId());
        if (charSkillSystem.AttackUseSkill(skill)) SetCharState(CharState.Skill);
        else Release(CharState.None);
        DuringSkillBuff(skill);
        charSkillSystem.CheckBuffCondition(skill, BuffCondition.None);
        if (skill.isShapeShifting)
        {
            SetBarNode(false);
            charSkillSystem.CheckBuffCondition(skill, BuffCondition.UseSkill);
        }
        ShowUseSkillName(skill.baseSkillInfo);
    }

    /// <summary>Puts on the unit what it has while it uses a skill.</summary>
    void DuringSkillBuff(SkillData data)
    {
        foreach (int id in data.baseSkillInfo.skill_period_buff)
            if (buff.Get(id) is { } row) BuffManager.instance.AddBuff(row, this, this);
    }

    /// <summary>Shows that a big skill begins, and of which kind it is: its name, and a ring of light under who uses it.</summary>
    void ShowUseSkillName(skill row)
    {
        if (!Fight.Current.Picture.Seen) return;
        var kind = (SkillFunctionType)row.function_type;
        var color = Color.Parse(kind == SkillFunctionType.Healing ? "#a3fe60" : entityInfo.type == ObjectType.enemy ? "#fe7e7e" : "#fede60");
        GameHelp.Show2DSkillSpriteTip(Text(row.name_id), TextPlace, color, row.id);
        var ring = kind switch
        {
            SkillFunctionType.Healing => "cast-ring-green",
            SkillFunctionType.MP or SkillFunctionType.Shield => "cast-ring-blue",
            _ => row.atk_value.At(0) > 0 ? "cast-ring-gold" : "cast-ring-violet",
        };
        // As wide as a cat of one star.
        const float Drawn = 0.69f;
        Fight.Current.Picture.PlayOnce(ring, entityInfo.spineGoBuffNode3?.Position ?? At, GameGlobalVar.effectSortMin, Math.Abs(AttackPoint(isSkill: true).X - At.X) / Drawn);
    }

    /// <summary>What all attacks begin with: the unit stops, turns, and is busy with nothing else.</summary>
    void Begin(SkillData skill, Entity? target, float wait)
    {
        var info = entityInfo;
        charSkillSystem.isUseSkilling = info.isMoveing = false;
        info.currentAtkWaitTime = wait;
        SetLockState(true);
        SetAttacking(true);
        moveState.OnResetAll();
        skill.lastTime = Fight.Current.Time;
        BuffActionShow.ResetRoundCheckBuff(skill);
        charSkillSystem.OpenSkillIndicator(skill);
        if (target == null) return;
        info.SetAttackTargetId(target.entityInfo.id, skill.IsSkill ? TargetKind.Skill : TargetKind.Attack);
        CountDir(target.entityInfo.landId);
    }

    /// <summary>It goes off with its own skill, and counts as dead from now on.</summary>
    void Explode()
    {
        entityInfo.isExplosion = true;
        SetBarNode(false);
        GameObjectTools.SetActive(entityInfo.starGo, false);
        GameObjectTools.SetActive(entityInfo.equipNode?.Object, false);
        entityInfo.dieInfo.isDie = true;
    }
}
