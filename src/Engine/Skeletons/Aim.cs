using System.Numerics;

namespace Starstack.Engine;

/// <summary>The constraint "target": bones that turn so that the figure points at something.</summary>
/// <param name="Target">Where the figure points in the drawing.</param>
/// <param name="Shares">How much of the way each bone turns.</param>
sealed record Aim(Vector2 Target, (int Bone, float Share)[] Shares)
{
    /// <summary>Degrees beyond which an arm would twist behind the back.</summary>
    const float Furthest = 75;

    /// <summary>Degrees by which a bone at <paramref name="joint"/> turns to point at <paramref name="target"/> instead.</summary>
    public float Turn(Vector2 joint, Vector2 target)
    {
        Vector2 rest = Target - joint, now = target - joint;
        float degrees = (MathF.Atan2(now.Y, now.X) - MathF.Atan2(rest.Y, rest.X)) * 180 / MathF.PI;
        return Math.Clamp(MathF.IEEERemainder(degrees, 360), -Furthest, Furthest);
    }
}
