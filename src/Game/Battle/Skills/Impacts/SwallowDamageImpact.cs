using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A big skill that swallows its first target, which is spat out again or gone for good. Skills that keep their victim
/// swallow only weak targets, and strike a strong one instead. If its owner dies meanwhile, the victim is free.
/// </summary>
public sealed class SwallowDamageImpact(SkillData data) : Impact(data)
{
    const int Keeps = 2;

    /// <summary>
    /// A victim that will come back is seen in front of most rows on its way to a mouth, and always in front of the unit that
    /// swallows it.
    /// </summary>
    const int VictimSort = 20;

    /// <summary>How long a mouth stays open at most, and how long victims fly there if the attacker's file doesn't say.</summary>
    const double Longest = 2, DrawTime = 0.25;

    SpecialBehavior? Looks => Info.GetFightConfig()?.specialBehaviorInfo;

    public override IEnumerable<Until> Run()
    {
        Aim();
        if (Skill.attackTargets is [var victim, ..]
            && (Skill.baseSkillInfo.eat_type != Keeps || victim.entityInfo.baseAtrribute.IsWeak(Skill.baseSkillInfo.eat_condition.At(1))))
            foreach (var moment in Swallow(victim)) yield return moment;
        yield return Until.MovementEnds;
    }

    IEnumerable<Until> Swallow(Entity victim)
    {
        bool isKept = Skill.baseSkillInfo.eat_type == Keeps;
        // A victim that will be gone for good isn't struck first.
        if (isKept) Skill.attackTargets.Clear();
        yield return Until.KeyFrame(EventName.SpineHitEvent);
        var info = victim.entityInfo;
        // A unit that leaps or is held can't be caught.
        if (victim.IsDie || info.isBeControl || info.baseAtrribute.invincible || info.entityGo is not { } node) yield break;
        SetSwallowed(victim, true);
        if (!isKept) victim.SetOrder(Math.Max(VictimSort, GameHelp.GetOrder(Info.landId) + 1));
        try
        {
            double inMouthAt = Fight.Current.RealTime + Draw(node);
            yield return Until.KeyFrame(isKept ? EventName.SpineStopEvent : EventName.SpineHit2Event, Longest);
            if (inMouthAt > Fight.Current.RealTime) yield return new Until(inMouthAt - Fight.Current.RealTime);
            victim.SetModelAtive(false);
            if (!isKept && Looks?.throwInfo is { delayTime: > 0 } digests)
                yield return new Until(digests.delayTime * ConstConfig.oneThousandth);
        }
        finally
        {
            node.KillTweens();
            (node.LocalScale, node.LocalAngle) = (Vector3.One, 0);
            SetSwallowed(victim, false);
        }
        if (isKept)
        {
            victim.Vanish(Owner);
            GameHelp.DispathSkill(Skill, SkillUseState.end, victim, isGroup: true);
        }
        else
        {
            (node.Position, node.LocalScale) = (Mouth, new Vector3(Small));
            PullAttackAction.RunAction(victim, Owner, (Looks?.throwInfo is { } how ? PullAttackActionInfo.From(how) : StraightBack) with
            {
                delayTime = 0,
                laps = Looks?.laps ?? 0,
            });
        }
    }

    /// <summary>How victims come back if the attacker's file doesn't say.</summary>
    static readonly PullAttackActionInfo StraightBack =
        new(height: 0, moveDistance: 0, speed: 800, delayTime: 0, dir: 0, isReset: true, rebound: 0);

    /// <summary>The scale of victims in the mouth.</summary>
    float Small => Looks?.swallowInfo?.swallowScale ?? 0.1f;

    /// <summary>Where victims go.</summary>
    Vector3 Mouth => (Skill.baseSkillInfo.eat_type == Keeps ? Info.spineGoSkillNode1 : Info.spineGoAtkNode)?.Position ?? Owner.At;

    /// <summary>Draws a victim in, and returns how long that takes.</summary>
    double Draw(SceneObject node)
    {
        var how = Looks?.swallowInfo;
        var flight = how == null ? node.MoveTo(Mouth, DrawTime) : node.ThrowTo(Mouth, how.height / 100, how.speed > 0 ? how.speed : 120);
        node.ScaleTo(Small, flight.Duration);
        if (how?.laps > 0) node.TurnTo(360 * how.laps, flight.Duration, fullWay: true).Ease(Ease.Linear);
        return flight.Duration;
    }

    /// <summary>Holds a victim, so that others can't find it, or lets it go where it belongs.</summary>
    static void SetSwallowed(Entity victim, bool value)
    {
        if (value) victim.Hold(HeldBy.Mouth);
        else
        {
            victim.LetGo(HeldBy.Mouth);
            victim.SetOrder();
            if (victim.IsDie) return;
            victim.ResetPos();
            victim.SetModelAtive(true);
        }
        victim.SetBarNode(!value);
        GameObjectTools.SetActive(victim.entityInfo.starGo, !value);
    }
}
