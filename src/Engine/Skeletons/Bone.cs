using System.Numerics;

namespace Starstack.Engine;

/// <summary>A joint and what hangs on it. Parents stand before their children.</summary>
/// <param name="Parent">Its index, -1 for none.</param>
/// <param name="At">The joint's place in the resting figure, seen from the parent's joint.</param>
/// <param name="Bend">How the parts on it curl when they are bent; none for stiff ones.</param>
sealed record Bone(string Name, int Parent, Vector2 At, Bend? Bend = null)
{
    /// <summary>The numbers that a pose has for each bone.</summary>
    public const int MoveX = 0, MoveY = 1, Turn = 2, ScaleX = 3, ScaleY = 4, Curl = 5, Channels = 6;
}

/// <summary>A place in the order of drawing, with the pictures that can stand there: the faces of a cat, or just one.</summary>
sealed record Slot(string Name, int Bone, Look[] Looks, bool Shadow)
{
    /// <summary>The numbers that a pose has for each slot.</summary>
    public const int Shown = 0, Fade = 1, Channels = 2;
}

/// <summary>A picture on a bone.</summary>
/// <param name="Rect">Where it lies, seen from the bone's joint, with the empty margin around it.</param>
/// <param name="Uv">Its part of the page.</param>
readonly record struct Look(string Name, RectF Rect, RectF Uv, SkeletonPage Page);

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

/// <summary>The constraint "target": bones that turn so that the figure points at something.</summary>
/// <param name="Target">Where the figure points in the drawing.</param>
/// <param name="Shares">How much of the way each bone turns.</param>
sealed record Aim(Vector2 Target, (int Bone, float Share)[] Shares)
{
    /// <summary>Nobody looks well with an arm turned behind the back.</summary>
    const float Furthest = 75;

    /// <summary>Degrees by which a bone at <paramref name="joint"/> turns to point at <paramref name="target"/> instead.</summary>
    public float Turn(Vector2 joint, Vector2 target)
    {
        Vector2 rest = Target - joint, now = target - joint;
        float degrees = (MathF.Atan2(now.Y, now.X) - MathF.Atan2(rest.Y, rest.X)) * 180 / MathF.PI;
        return Math.Clamp(MathF.IEEERemainder(degrees, 360), -Furthest, Furthest);
    }
}
