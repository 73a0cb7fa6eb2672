using System.Numerics;

namespace Starstack.Engine;

/// <summary>Where the object is. x points right, y up; turns are in degrees, about z, and a half turn about y mirrors.</summary>
public sealed partial class SceneObject
{
    Vector3 localPosition;
    Vector3 localEuler;
    Vector3 localScale = Vector3.One;
    Matrix3x2 toWorld = Matrix3x2.Identity;
    float depth;
    bool stale = true;
    Box? box;

    /// <summary>The rectangle of an object on a canvas; any object gets one on first use.</summary>
    public Box Box => box ??= new Box(this);

    public bool HasBox => box != null;

    public Vector3 LocalPosition
    {
        get
        {
            if (box == null) return localPosition;
            var at = box.LocalPosition;
            return new Vector3(at, localPosition.Z);
        }
        set
        {
            if (box != null) box.LocalPosition = new Vector2(value.X, value.Y);
            localPosition = value;
            Invalidate();
        }
    }

    public Vector3 LocalEuler
    {
        get => localEuler;
        set { localEuler = value; Invalidate(); }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set { localScale = value; Invalidate(); }
    }

    /// <summary>The turn about z in degrees.</summary>
    public float LocalAngle
    {
        get => localEuler.Z;
        set => LocalEuler = localEuler with { Z = value };
    }

    /// <summary>World position; for screens it is the pixel of the 1080 x 1920 frame.</summary>
    public Vector3 Position
    {
        get
        {
            Settle();
            return new Vector3(toWorld.M31, toWorld.M32, depth);
        }
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    /// <summary>World turn in degrees.</summary>
    public Vector3 Euler
    {
        get => Parent == null ? localEuler : Parent.Euler + localEuler;
        set => LocalEuler = Parent == null ? value : value - Parent.Euler;
    }

    /// <summary>The scale with all parents' scales, per axis.</summary>
    public Vector3 WorldScale => Parent == null ? localScale : Parent.WorldScale * localScale;

    /// <summary>From this object's own space to the world's.</summary>
    public ref readonly Matrix3x2 ToWorldMatrix
    {
        get
        {
            Settle();
            return ref toWorld;
        }
    }

    public Vector3 ToWorld(Vector3 local)
    {
        Settle();
        return new Vector3(Vector2.Transform(new Vector2(local.X, local.Y), toWorld), depth + local.Z);
    }

    public Vector3 ToLocal(Vector3 world)
    {
        Settle();
        // A scale of 0 has no inverse: everything lies on its origin.
        var local = Matrix3x2.Invert(toWorld, out var back) ? Vector2.Transform(new Vector2(world.X, world.Y), back) : default;
        return new Vector3(local, world.Z - depth);
    }

    /// <summary>Marks the computed place of this object and all below it as out of date.</summary>
    internal void Invalidate()
    {
        if (stale) return;
        stale = true;
        foreach (var child in children) child.Invalidate();
    }

    internal void Settle()
    {
        if (!stale) return;
        Parent?.Settle();
        if (box != null)
        {
            box.Settle();
            var at = box.LocalPosition;
            localPosition = localPosition with { X = at.X, Y = at.Y };
        }
        var local = LocalMatrix();
        toWorld = Parent == null ? local : local * Parent.toWorld;
        depth = (Parent?.depth ?? 0) + localPosition.Z;
        stale = false;
    }

    Matrix3x2 LocalMatrix()
    {
        float x = localScale.X, y = localScale.Y;
        // Turned first, then mirrored, so that turns add up from parent to child.
        float across = localEuler.Y == 0 ? 1 : MathF.Cos(localEuler.Y * MathF.PI / 180);
        float upright = localEuler.X == 0 ? 1 : MathF.Cos(localEuler.X * MathF.PI / 180);
        if (localEuler.Z == 0) return new Matrix3x2(x * across, 0, 0, y * upright, localPosition.X, localPosition.Y);
        var (sin, cos) = MathF.SinCos(localEuler.Z * MathF.PI / 180);
        return new Matrix3x2(x * cos * across, x * sin * upright, -y * sin * across, y * cos * upright, localPosition.X, localPosition.Y);
    }

    void CopyPlace(SceneObject from)
    {
        localPosition = from.localPosition;
        localEuler = from.localEuler;
        localScale = from.localScale;
        if (from.box != null) Box.CopyFrom(from.box);
    }

    /// <summary>Where an object is in the world, kept while its parent changes.</summary>
    readonly record struct Placing(Vector3 Position, Vector3 Euler, Vector3 Scale)
    {
        public static Placing Of(SceneObject node) => new(node.Position, node.Euler, node.WorldScale);

        public void Restore(SceneObject node)
        {
            node.Euler = Euler;
            var parent = node.Parent!.WorldScale;
            node.LocalScale = new Vector3(Ratio(Scale.X, parent.X), Ratio(Scale.Y, parent.Y), Ratio(Scale.Z, parent.Z));
            node.Position = Position;
        }

        static float Ratio(float whole, float part) => part == 0 ? 0 : whole / part;
    }
}
