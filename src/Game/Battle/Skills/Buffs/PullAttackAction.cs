using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Carries a unit through the air: away from another one or towards it, and to a free tile if there is one on the way.</summary>
public static class PullAttackAction
{
    public static void RunAction(Entity unit, Entity from, PullAttackActionInfo how) =>
        unit.charSkillSystem.BeginStory(Fly(unit, from, how));

    static IEnumerable<Until> Fly(Entity unit, Entity from, PullAttackActionInfo how)
    {
        if (how.delayTime > 0) yield return new Until(how.delayTime);
        var info = unit.entityInfo;
        // No unit is carried by two at once.
        if (unit.IsDie || info.isSkillMoveControl || info.entityGo is not { } node) yield break;
        unit.Hold(HeldBy.Push);
        unit.SetModelAnimationState(ModelState.Idle);
        try
        {
            var way = DefinedPaths.GetPathTargetNodeDir(from.At, info.position);
            float beyond = how.isReset ? Math.Max(how.rebound, how.moveDistance)
                : FindRest(unit, from, how, way) ? 0
                : how.rebound;
            double flight = node.ThrowTo(info.position + way * beyond, how.height, how.speed).Duration;
            // A unit that comes out of a mouth grows on its way.
            if (node.LocalScale.X < 1) node.ScaleTo(1, flight);
            if (how.laps > 0) node.TurnTo(360 * how.laps, flight, fullWay: true).Ease(Ease.Linear);
            yield return new Until(flight);
            if (beyond > 0) yield return new Until(node.ThrowTo(info.position, how.height, how.speed).Duration);
        }
        finally
        {
            node.KillTweens();
            (node.LocalScale, node.LocalAngle) = (Vector3.One, 0);
            unit.LetGo(HeldBy.Push);
            if (!unit.IsDie) unit.ResetPos();
        }
    }

    /// <summary>
    /// Gives the unit the tile on which it comes to rest. False if the unit has to overshoot that tile first, because the tile is
    /// still its own, or much nearer or farther than the row says.
    /// </summary>
    static bool FindRest(Entity unit, Entity from, PullAttackActionInfo how, Vector3 way)
    {
        const float Inexact = 2;
        var (before, start) = (unit.entityInfo.landId, unit.At);
        if (how.dir is not (1 or 3)) SkillHelp.GetKnockDirPoint(way, 0, how.moveDistance, unit.entityInfo.position, unit);
        // A pulled unit comes near, even if another one is in between.
        else if (SkillHelp.GetKnockDirPoint(way, 1, how.moveDistance, from.At, unit) == null)
            unit.SetLandId(AttackGridRule.GetDirEmptyLandId(from, side: 0));
        return unit.entityInfo.landId != before
            && Math.Abs(Vector3.Distance(start, unit.entityInfo.position) - how.moveDistance) <= Inexact;
    }
}
