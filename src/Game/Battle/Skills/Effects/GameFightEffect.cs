using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows the attacks of one unit, by how they look at its star step, and has them land.</summary>
public sealed class GameFightEffect(Entity owner)
{
    /// <summary>Shows a skill that lands now, or leaves now.</summary>
    public void Play(SkillData skill) => Show(skill, isSwing: false);

    /// <summary>Shows a skill with which its owner only swings so far.</summary>
    public void PlayAtkEffect(SkillData skill) => Show(skill, isSwing: true);

    /// <summary>Shows that a skill has reached somebody on the way of something.</summary>
    public void PlayHit(SkillData skill, Entity target)
    {
        if (LookOf(skill) is { } look) new HitResultEffect(skill, look, target).Play();
    }

    AttackLook? LookOf(SkillData skill) => owner.entityInfo.GetFightConfig()?.Look(skill.IsSkill);

    /// <summary>Whether a skill heals over a link: <see cref="LinkLine"/> shows that all the time, so there is nothing more to show when it works.</summary>
    bool IsLinked(SkillData skill) => skill.IsSkill && owner.entityInfo.catInfo?.is_connect == 1;

    void Show(SkillData skill, bool isSwing)
    {
        if (LookOf(skill) is not { } look || IsLinked(skill) || !Begin(skill, look, isSwing)) Complete(skill);
    }

    /// <summary>Begins what is to be seen of a skill; false when there is nothing.</summary>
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
            // Only the one whom it is aimed at sees the swing, unless each has one of his own.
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

    /// <summary>Whom a skill is aimed at; if he has fallen, the first who hasn't.</summary>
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

    /// <summary>There is nothing to be seen of an attack: it lands at once.</summary>
    static void Complete(SkillData skill)
    {
        foreach (var target in skill.attackTargets.ToArray())
        {
            if (target.IsDie) continue;
            if (skill.baseSkillInfo.function_type != (int)SkillFunctionType.Healing) AttackEffect.Strike(skill, target, isRepeat: false);
            foreach (var state in (ReadOnlySpan<SkillUseState>)[SkillUseState.begin, SkillUseState.damage, SkillUseState.end]) GameHelp.DispathSkill(skill, state, target, isGroup: true);
        }
    }

    /// <summary>Ends all that is on its way.</summary>
    public void OnClearAll() => EffectManager.instance.Clear(owner);
}
