using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

public static class Throws
{
    /// <summary>Throws something to a place, in an arc or, for a height of 0, straight. Speed: hundredths of a unit a second.</summary>
    public static Tween ThrowTo(this SceneObject node, Vector3 to, float height, float speed)
    {
        var from = node.Position;
        if (height <= 0) return node.MoveTo(to, Vector3.Distance(from, to) * 100 / speed).Ease(Ease.Linear);
        var path = new ParabolaPath(from, to, height, speed);
        return node.Stage.Tweens.To(node, () => 0f, seconds => node.Position = path.At(seconds), path.TotalTime, path.TotalTime)
            .Ease(Ease.Linear);
    }
}
