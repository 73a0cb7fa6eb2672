using System.Numerics;

namespace Starstack.Game;

/// <summary>Carries somebody through the air: away from who pushes him, or to him, and to a free tile if there is one on the way.</summary>
public static class PullAttackAction
{
    public static void Run(Entity unit, Entity from, PullAttackActionInfo how) => unit.charSkillSystem.Tell(Fly(unit, from, how));

    static IEnumerable<Until> Fly(Entity unit, Entity from, PullAttackActionInfo how)
    {
        if (how.delayTime > 0) yield return new Until(how.delayTime);
        var info = unit.entityInfo;
        // Nobody is carried by two at once.
        if (unit.IsDie || info.isSkillMoveControl || info.entityGo is not { } node) yield break;
        info.isSkillMoveControl = true;
        unit.SetBeControl(true);
        unit.GetMoveState().OnResetAll();
        unit.SetModelAnimationState(ModelState.Idle);
        try
        {
            var way = SkillHelp.Direction(from.At, info.position);
            float beyond = how.isReset ? Math.Max(how.rebound, how.moveDistance) : FindRest(unit, from, how, way) ? 0 : how.rebound;
            yield return new Until(node.ThrowTo(info.position + way * beyond, how.height, how.speed).Duration);
            if (beyond > 0) yield return new Until(node.ThrowTo(info.position, how.height, how.speed).Duration);
        }
        finally
        {
            info.isSkillMoveControl = false;
            unit.SetBeControl(false);
            if (!unit.IsDie) unit.ResetPos();
        }
    }

    /// <summary>Gives the unit the tile on which it comes to rest; false when it stays on its own.</summary>
    static bool FindRest(Entity unit, Entity from, PullAttackActionInfo how, Vector3 way)
    {
        int before = unit.entityInfo.landId;
        if (how.dir is not (1 or 3)) SkillHelp.GetKnockDirPoint(way, 0, how.moveDistance, unit.entityInfo.position, unit);
        // Whoever is pulled comes near, though somebody stands between the two.
        else if (SkillHelp.GetKnockDirPoint(way, 1, how.moveDistance, from.At, unit) == null) unit.SetLandId(AttackGridRule.GetDirEmptyLandId(from, side: 0));
        return unit.entityInfo.landId != before;
    }
}
