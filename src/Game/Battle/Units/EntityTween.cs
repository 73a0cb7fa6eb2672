using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>How a unit's object gets to its tile when it comes onto the board.</summary>
static class EntityTween
{
    /// <summary>Makes it fall from the sky.</summary>
    public static Tween DoEnterTween(SceneObject node, Vector3 land)
    {
        node.Position = land + Vector3.UnitY * GameGlobalVar.levelModelFallHeight;
        return node.MoveTo(land, GameGlobalVar.levelModelFallTime * ConstConfig.oneThousandth);
    }

    /// <summary>Makes it grow out of the place where it was summoned.</summary>
    public static Tween DoSummonTween(SceneObject node, Vector3 from, Vector3 land)
    {
        float time = GameGlobalVar.levelSummonTime * ConstConfig.oneThousandth;
        (node.Position, node.LocalScale) = (from, new Vector3(0.1f));
        node.ScaleTo(1, time);
        return node.MoveTo(land, time);
    }
}
