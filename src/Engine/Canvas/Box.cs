using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// A rectangle laid out within its parent's. The anchors are two points of the parent (0 to 1 on each axis); the rectangle's
/// edges follow them. If both anchors are the same point, the rectangle has a size of its own; otherwise it stretches.
/// Computed sizes are up to date whenever they are read, for hidden objects too.
/// </summary>
public sealed class Box
{
    readonly SceneObject node;
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f);
    Vector2 anchored, extra = new(100);
    Vector2 size, shift;

    internal Box(SceneObject node)
    {
        this.node = node;
        var at = node.LocalPosition;
        anchored = new Vector2(at.X, at.Y);
    }

    /// <summary>The parent's point that the lower left corner follows.</summary>
    public Vector2 AnchorMin { get => anchorMin; set { anchorMin = value; Changed(); } }

    /// <summary>The parent's point that the upper right corner follows.</summary>
    public Vector2 AnchorMax { get => anchorMax; set { anchorMax = value; Changed(); } }

    /// <summary>The point of the rectangle (0 to 1) that is its origin: it is placed, turned and scaled about it.</summary>
    public Vector2 Pivot { get => pivot; set { pivot = value; Changed(); } }

    /// <summary>The pivot's distance from the anchors.</summary>
    public Vector2 Anchored { get => anchored; set { anchored = value; node.Invalidate(); } }

    /// <summary>How much larger the rectangle is than the one its anchors span; its size when they meet in a point.</summary>
    public Vector2 Extra { get => extra; set { extra = value; Changed(); } }

    /// <summary>The computed size. Setting it keeps anchors and pivot.</summary>
    public Vector2 Size
    {
        get
        {
            node.Settle();
            return size;
        }
        set => Extra = value - ParentSize * (anchorMax - anchorMin);
    }

    public float Width { get => Size.X; set => Size = new Vector2(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new Vector2(Size.X, value); }

    /// <summary>The lower left corner's distance from its anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchored - extra * pivot;
        set
        {
            var change = value - OffsetMin;
            extra -= change;
            anchored += change * (Vector2.One - pivot);
            Changed();
        }
    }

    /// <summary>The upper right corner's distance from its anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchored + extra * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            extra += change;
            anchored += change * pivot;
            Changed();
        }
    }

    /// <summary>The rectangle in the object's own space, whose origin is the pivot.</summary>
    public RectF Rect
    {
        get
        {
            var now = Size;
            return new RectF(-now.X * pivot.X, -now.Y * pivot.Y, now.X, now.Y);
        }
    }

    /// <summary>The corners in the world, from the lower left one clockwise.</summary>
    public void WorldCorners(Span<Vector2> corners)
    {
        var r = Rect;
        ref readonly var m = ref node.ToWorldMatrix;
        corners[0] = Vector2.Transform(new Vector2(r.X, r.Y), m);
        corners[1] = Vector2.Transform(new Vector2(r.X, r.Top), m);
        corners[2] = Vector2.Transform(new Vector2(r.Right, r.Top), m);
        corners[3] = Vector2.Transform(new Vector2(r.Right, r.Y), m);
    }

    /// <summary>Whether a point of the world lies within the rectangle. For screens, that is a pixel of the frame.</summary>
    public bool Contains(Vector2 world) => ContainsPixel(world);

    /// <summary>
    /// Converts a pixel of the frame to this rectangle's own space. False if the object is scaled to zero. The camera is the
    /// one that draws the object; null for screens.
    /// </summary>
    public bool TryPoint(Vector2 pixel, Camera? camera, out Vector2 local)
    {
        var world = camera == null ? new Vector3(pixel, 0) : camera.ScreenToWorld(new Vector3(pixel, 0));
        var at = node.ToLocal(world);
        local = new Vector2(at.X, at.Y);
        return node.ToWorldMatrix.GetDeterminant() != 0;
    }

    /// <summary>Whether a pixel of the frame lies within the rectangle.</summary>
    public bool ContainsPixel(Vector2 pixel, Camera? camera = null) => TryPoint(pixel, camera, out var local) && Rect.Contains(local);

    /// <summary>Fills the parent, with the given distance to its edges.</summary>
    public void Fill(float inset = 0)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        OffsetMin = new Vector2(inset);
        OffsetMax = new Vector2(-inset);
    }

    /// <summary>Whether its size depends on its parent's.</summary>
    internal bool Stretches => anchorMin != anchorMax;

    internal Vector2 LocalPosition
    {
        get => Reference + anchored;
        set => Anchored = value - Reference;
    }

    /// <summary>The point in the parent's space from which <see cref="Anchored"/> is measured.</summary>
    Vector2 Reference
    {
        get
        {
            if (node.Parent is not { HasBox: true } parent) return default;
            var r = parent.Box.Rect;
            return parent.Box.shift + r.Min + r.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        }
    }

    Vector2 ParentSize => node.Parent is { HasBox: true } parent ? parent.Box.Size : default;

    internal void Settle() => size = ParentSize * (anchorMax - anchorMin) + extra;

    internal void CopyFrom(Box from)
    {
        (anchorMin, anchorMax, pivot, anchored, extra) = (from.anchorMin, from.anchorMax, from.pivot, from.anchored, from.extra);
        Changed();
    }

    /// <summary>What places the object's children and fits its size to them, if anything does.</summary>
    internal Layout? Layout { get; set; }
    internal FitContent? Fit { get; set; }

    /// <summary>Whether its layout is still to be brought up to date.</summary>
    internal bool NeedsLayout { get; set; }

    /// <summary>Moves all children without changing their own values: a pressed button's text sinks with it.</summary>
    internal Vector2 Shift { get => shift; set { if (shift != value) { shift = value; node.Invalidate(); } } }

    void Changed()
    {
        node.Invalidate();
        Layouts.Touch(node);
    }
}
