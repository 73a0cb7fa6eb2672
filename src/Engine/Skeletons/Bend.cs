using System.Numerics;

namespace Starstack.Engine;

/// <summary>How a soft part curls: along a direction from its joint to its tip.</summary>
readonly record struct Bend(Vector2 Along, float Length)
{
    Vector2 Across => new(-Along.Y, Along.X);

    /// <summary>Where a point of the straight part lies when the tip is turned by <paramref name="radians"/>.</summary>
    public Vector2 Place(Vector2 point, float radians, out float turn)
    {
        float way = Math.Max(0, Vector2.Dot(point, Along)), side = Vector2.Dot(point, Across);
        float onArc = Math.Min(way, Length);
        turn = radians * onArc / Length;
        if (way == 0) return point;
        var (sin, cos) = MathF.SinCos(turn);
        // An arc of constant curvature; what lies beyond its end goes on straight.
        var arc = MathF.Abs(turn) < 1e-3f ? new Vector2(onArc, 0) : new Vector2(sin, 1 - cos) * (onArc / turn);
        var end = arc + (way - onArc) * new Vector2(cos, sin) + side * new Vector2(-sin, cos);
        return end.X * Along + end.Y * Across;
    }
}
