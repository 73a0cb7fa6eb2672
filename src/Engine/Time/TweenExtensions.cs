using System.Numerics;

namespace Starstack.Engine;

/// <summary>Tweens of the things that move most. All belong to the object or component that they are called on.</summary>
public static class TweenExtensions
{
    static Tweens Tweens => Tweens.Current;

    public static void KillTweens(this SceneObject node, bool complete = false) => Tweens.Kill(node, complete);
    public static void KillTweens(this Component component, bool complete = false) => Tweens.Kill(component, complete);

    public static Tween MoveTo(this SceneObject node, Vector3 to, double seconds) =>
        Tweens.To(node, () => node.Position, v => node.Position = v, _ => to, seconds);

    public static Tween MoveToY(this SceneObject node, float y, double seconds) =>
        Tweens.To(node, () => node.Position.Y, v => node.Position = node.Position with { Y = v }, y, seconds);

    public static Tween LocalMoveToX(this SceneObject node, float x, double seconds) =>
        Tweens.To(node, () => node.LocalPosition.X, v => node.LocalPosition = node.LocalPosition with { X = v }, x, seconds);

    public static Tween LocalMoveToY(this SceneObject node, float y, double seconds) =>
        Tweens.To(node, () => node.LocalPosition.Y, v => node.LocalPosition = node.LocalPosition with { Y = v }, y, seconds);

    public static Tween AnchorTo(this SceneObject node, Vector2 to, double seconds) =>
        Tweens.To(node, () => node.Box.Anchored, v => node.Box.Anchored = v, _ => to, seconds);

    public static Tween AnchorToX(this SceneObject node, float x, double seconds) =>
        Tweens.To(node, () => node.Box.Anchored.X, v => node.Box.Anchored = node.Box.Anchored with { X = v }, x, seconds);

    public static Tween AnchorToY(this SceneObject node, float y, double seconds) =>
        Tweens.To(node, () => node.Box.Anchored.Y, v => node.Box.Anchored = node.Box.Anchored with { Y = v }, y, seconds);

    public static Tween HeightTo(this SceneObject node, float height, double seconds) =>
        Tweens.To(node, () => node.Box.Height, v => node.Box.Height = v, height, seconds);

    public static Tween ScaleTo(this SceneObject node, Vector3 to, double seconds) =>
        Tweens.To(node, () => node.LocalScale, v => node.LocalScale = v, _ => to, seconds);

    public static Tween ScaleTo(this SceneObject node, float to, double seconds) => node.ScaleTo(new Vector3(to), seconds);

    public static Tween ScaleToX(this SceneObject node, float x, double seconds) =>
        Tweens.To(node, () => node.LocalScale.X, v => node.LocalScale = node.LocalScale with { X = v }, x, seconds);

    /// <summary>Turns about z to an angle, the shortest way, or with <paramref name="fullWay"/> through every degree between.</summary>
    public static Tween TurnTo(this SceneObject node, float degrees, double seconds, bool fullWay = false) =>
        Tweens.Start(new ValueTween<float>(node, () => node.LocalAngle, v => node.LocalAngle = v,
            from => fullWay ? degrees : from + MathF.IEEERemainder(degrees - from, 360), float.Lerp, seconds));

    /// <summary>Moves through points on a smooth curve, ten steps a segment.</summary>
    public static Tween MoveAlong(this SceneObject node, IReadOnlyList<Vector3> points, double seconds, bool local = false) =>
        Tweens.Start(new ShapeTween<Vector3[]>(node,
            () => SmoothPath.Sample([local ? node.LocalPosition : node.Position, .. points]),
            (path, t) =>
            {
                var at = SmoothPath.At(path, t);
                if (local) node.LocalPosition = at;
                else node.Position = at;
            }, seconds)).Ease(Ease.OutQuad);

    public static Tween ColorTo(this Visual visual, Color to, double seconds) =>
        Tweens.To(visual, () => visual.Color, v => visual.Color = v, to, seconds);

    public static Tween FadeTo(this Visual visual, float alpha, double seconds) =>
        Tweens.To(visual, () => visual.Color.A, v => visual.Color = visual.Color.Fade(v), alpha, seconds);

    public static Tween FadeTo(this Group group, float alpha, double seconds) =>
        Tweens.To(group, () => group.Alpha, v => group.Alpha = v, alpha, seconds);

    /// <summary>Pushes the position along a vector; it swings back and forth and ends where it began.</summary>
    public static Tween Punch(this SceneObject node, Vector3 way, double seconds, int vibrations = 10, float elasticity = 1) =>
        Shape(node, seconds, t =>
        {
            float swing = MathF.Sin(t * vibrations * MathF.PI) * (1 - t);
            return way * (swing < 0 ? swing * elasticity : swing);
        });

    /// <summary>Shakes the position at random; it ends where it began.</summary>
    /// <param name="vibrations">How many per second; for a <see cref="Punch"/>, how many in all.</param>
    public static Tween Shake(this SceneObject node, Vector3 strength, double seconds, int vibrations = 10,
        float randomness = 90, bool wholePixels = false, bool fadeOut = true)
    {
        var random = Stage.Current.LooksRandom;
        int shown = -1;
        Vector3 from = default, to = default;
        int jolts = Math.Max(1, (int)(vibrations * seconds));
        float angle = random.Range(0f, 360f);
        return Shape(node, seconds, t =>
        {
            if (t >= 1) return default;
            int jolt = (int)(t * jolts);
            if (jolt != shown)
            {
                shown = jolt;
                from = to;
                angle += 180 + random.Range(-randomness, randomness);
                var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
                to = jolt == jolts - 1 ? default : strength * new Vector3(cos, sin, 0) * (fadeOut ? 1 - t : 1);
            }
            var at = Vector3.Lerp(from, to, t * jolts - jolt);
            return wholePixels ? new Vector3(MathF.Round(at.X), MathF.Round(at.Y), at.Z) : at;
        });
    }

    /// <summary>Moves the object around its place, which on a canvas is measured from its anchors: they may move meanwhile.</summary>
    static Tween Shape(SceneObject node, double seconds, Func<float, Vector3> offset) => node.HasBox
        ? Tweens.Start(new ShapeTween<Vector2>(node, () => Tweens.HomeOf<Vector2>(node) ?? node.Box.Anchored,
            (from, t) => node.Box.Anchored = t >= 1 ? from : from + Flat(offset(t)), seconds))
        : Tweens.Start(new ShapeTween<Vector3>(node, () => Tweens.HomeOf<Vector3>(node) ?? node.LocalPosition,
            (from, t) => node.LocalPosition = t >= 1 ? from : from + offset(t), seconds));

    static Vector2 Flat(Vector3 v) => new(v.X, v.Y);
}

/// <summary>Smooth curves through points.</summary>
static class SmoothPath
{
    const int StepsPerSegment = 10;

    public static Vector3[] Sample(IReadOnlyList<Vector3> points)
    {
        if (points.Count < 2) return [.. points];
        var path = new Vector3[(points.Count - 1) * StepsPerSegment + 1];
        for (int i = 0; i < path.Length - 1; i++)
        {
            int segment = i / StepsPerSegment;
            Vector3 a = points[Math.Max(0, segment - 1)], b = points[segment], c = points[segment + 1],
                d = points[Math.Min(points.Count - 1, segment + 2)];
            float t = i % StepsPerSegment / (float)StepsPerSegment, t2 = t * t, t3 = t2 * t;
            path[i] = 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t2 + (3 * b - a - 3 * c + d) * t3);
        }
        path[^1] = points[^1];
        return path;
    }

    /// <summary>The point at a share of the path's length, so that the speed is even.</summary>
    public static Vector3 At(Vector3[] path, float share)
    {
        float length = 0;
        for (int i = 1; i < path.Length; i++) length += Vector3.Distance(path[i - 1], path[i]);
        float left = length * share;
        for (int i = 1; i < path.Length; i++)
        {
            float part = Vector3.Distance(path[i - 1], path[i]);
            if (left <= part) return part <= 0 ? path[i] : Vector3.Lerp(path[i - 1], path[i], left / part);
            left -= part;
        }
        return path[^1];
    }
}
