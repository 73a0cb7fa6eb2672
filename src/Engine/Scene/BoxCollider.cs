using System.Numerics;

namespace Starstack.Engine;

/// <summary>A rectangle in the world that rays find (<see cref="Rays"/>): the touchable part of a cat or a tile.</summary>
public sealed class BoxCollider : Component
{
    /// <summary>In the object's own units.</summary>
    [Field] public Vector2 Size { get; set; } = Vector2.One;

    [Field] public Vector2 Center { get; set; }

    protected override void OnCreated() => Object.Stage.Rays.Add(this);

    protected override void OnDestroyed() => Object.Stage.Rays.Remove(this);

    /// <summary>How far along its way a ray enters, as a share of the way; null if it misses.</summary>
    internal float? Enter(Vector2 from, Vector2 way)
    {
        // In the object's own space the rectangle isn't rotated, however the object is turned or scaled.
        if (!Matrix3x2.Invert(Object.ToWorldMatrix, out var back)) return null;
        var start = Vector2.Transform(from, back) - Center;
        var along = Vector2.TransformNormal(way, back);
        float enter = 0, leave = 1;
        return Narrow(start.X, along.X, Size.X / 2, ref enter, ref leave)
            && Narrow(start.Y, along.Y, Size.Y / 2, ref enter, ref leave) ? enter : null;
    }

    /// <summary>Narrows the way to the part on which one coordinate is within the rectangle; false when nothing is left.</summary>
    static bool Narrow(float start, float along, float half, ref float enter, ref float leave)
    {
        if (along == 0) return MathF.Abs(start) <= half;
        float a = (-half - start) / along, b = (half - start) / along;
        enter = Math.Max(enter, Math.Min(a, b));
        leave = Math.Min(leave, Math.Max(a, b));
        return enter <= leave;
    }
}
