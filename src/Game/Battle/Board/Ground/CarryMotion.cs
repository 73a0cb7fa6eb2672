using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>How cats and gear move when the player carries them over the board.</summary>
static class CarryMotion
{
    /// <summary>How far two things move apart before they merge, and how long each half of that takes.</summary>
    const float Aside = 1.2f, Hop = 0.25f;

    const float Held = 1.15f, Grip = 0.1f, Flight = 0.2f;

    /// <summary>Enlarges and tilts it, because the finger picks it up.</summary>
    public static void Lift(this SceneObject node)
    {
        node.KillTweens(complete: true);
        node.ScaleTo(Held, Grip).Ease(Ease.OutBack);
        node.TurnTo(ConstConfig.selectCatAngle, Grip);
    }

    /// <summary>Makes it fly from <paramref name="from"/> to its current place. Null if that is the same, or nobody is watching.</summary>
    public static Tween? FlyFrom(this SceneObject node, Vector3 from)
    {
        (node.LocalScale, node.LocalAngle) = (Vector3.One, 0);
        float way = Vector3.Distance(from, node.Position);
        if (!Fight.Current.Picture.Seen || way < 0.01f) return null;
        var home = node.Position;
        node.Position = from;
        return node.MoveTo(home, Math.Min(Flight, 0.06f + way * 0.03f)).Ease(Ease.OutCubic);
    }

    /// <summary>
    /// Makes two things back off and run into each other, at the place of the one that stays. Ends when they have met.
    /// </summary>
    public static Tween PlayMerge(SceneObject staying, SceneObject merged, Vector3 place)
    {
        bool isFar = Vector3.Distance(staying.Position, merged.Position) > Aside;
        Run(merged, 1);
        return Run(staying, -1);

        Tween Run(SceneObject node, int side)
        {
            node.KillTweens();
            node.TurnTo(0, Grip);
            node.ScaleTo(1, Grip);
            var run = node.Stage.Tweens.Sequence(node);
            if (isFar) run.Append(node.MoveTo(place, Flight));
            return run.Append(node.MoveTo(place + new Vector3(side * Aside, 0, 0), Hop)).Append(node.MoveTo(place, Hop).Ease(Ease.InQuad));
        }
    }
}
