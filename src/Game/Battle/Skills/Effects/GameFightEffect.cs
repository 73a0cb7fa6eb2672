using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows the attacks of one unit, as they look at its star step, and makes them land.</summary>
public sealed class GameFightEffect(Entity owner)
{
    /// <summary>Shows a skill as its owner strikes: its blows land, or its shots set off.</summary>
    public void Play(SkillData skill) => Show(skill, isSwing: false);

    /// <summary>
    /// Shows the swing of a skill, before it strikes. An attack without a swing would hit twice; <c>UnitRules</c> forbids that.
    /// </summary>
    public void PlayAtkEffect(SkillData skill) => Show(skill, isSwing: true);

    /// <summary>Shows the hit on a unit that a dash or a sweep has reached.</summary>
    public void PlayHit(SkillData skill, Entity target)
    {
        if (LookOf(skill) is { } look) new HitResultEffect(skill, look, target).Play();
    }

    AttackLook? LookOf(SkillData skill) => owner.entityInfo.GetFightConfig()?.Look(skill.IsSkill);

    /// <summary>Whether a skill heals over a link, which <see cref="LinkLine"/> shows all the time.</summary>
    bool IsLinked(SkillData skill) => skill.IsSkill && owner.entityInfo.catInfo?.is_connect == 1;

    void Show(SkillData skill, bool isSwing)
    {
        if (LookOf(skill) is not { } look || IsLinked(skill) || !Begin(skill, look, isSwing)) Complete(skill);
    }

    /// <summary>Begins the effects of a skill; false when it has none.</summary>
    static bool Begin(SkillData skill, AttackLook look, bool isSwing)
    {
        if (look.Kind == AttackKind.Sweep)
        {
            new FullScreenAtkEffect(skill, look).Play();
            return true;
        }
        if (look.Kind == AttackKind.Blow && isSwing && !look.HasSwing) return false;
        if (look.Kind == AttackKind.Blow && skill.IsMeetSepcialSkill)
        {
            new MeleeEffect(skill, look, null, isSwing).Play();
            return true;
        }
        bool isOnly = look.Kind switch
        {
            AttackKind.Chain => skill.IsSkill,
            // One swing is shown, at the main target; only with the condition Current, each target gets one.
            AttackKind.Blow => isSwing && skill.condition != SkillTargetCondition.Current,
            _ => look.IsSingleShot,
        };
        // A copy: what the first attack does may change the skill's list.
        Entity?[] targets = isOnly ? [MainTarget(skill)] : [.. skill.attackTargets];
        bool hasBegun = false;
        foreach (var target in targets)
        {
            if (target is not { IsDie: false } || Make(skill, look, target, isSwing) is not { } effect) continue;
            effect.Play();
            hasBegun = true;
        }
        return hasBegun;
    }

    static AttackEffect? Make(SkillData skill, AttackLook look, Entity target, bool isSwing) => look.Kind switch
    {
        AttackKind.Blow => new MeleeEffect(skill, look, target, isSwing),
        AttackKind.Shot or AttackKind.Throw => new ParaBola(skill, look, target),
        AttackKind.Chain => new LinkEffect(skill, look, target),
        _ => null,
    };

    /// <summary>The unit that a skill is aimed at; if it has fallen, the first that hasn't.</summary>
    static Entity? MainTarget(SkillData skill)
    {
        Entity? first = null;
        foreach (var target in skill.attackTargets)
            if (!target.IsDie)
            {
                if (target.entityInfo.id == skill.skillTargetId) return target;
                first ??= target;
            }
        return first;
    }

    /// <summary>Makes an attack without effects land at once.</summary>
    static void Complete(SkillData skill)
    {
        foreach (var target in skill.attackTargets.ToArray())
        {
            if (target.IsDie) continue;
            if (skill.baseSkillInfo.function_type != (int)SkillFunctionType.Healing) AttackEffect.Strike(skill, target, isRepeat: false);
            foreach (var state in (ReadOnlySpan<SkillUseState>)[SkillUseState.begin, SkillUseState.damage, SkillUseState.end])
                GameHelp.DispathSkill(skill, state, target, isGroup: true);
        }
    }

    /// <summary>Ends all attacks on their way.</summary>
    public void OnClearAll() => EffectManager.instance.Clear(owner);
}
