using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// A figure or an effect in the world, at the size that it has on the board. In the world, figures face right; half
/// a turn about y makes them face left.
/// </summary>
public sealed class WorldSkeleton : WorldVisual, ISkeletonVisual
{
    /// <summary>The rim light is the figure's shape, enlarged by this.</summary>
    static readonly Vector2 RimSize = new(1.14f, 1.05f);

    Skeleton? skeleton;

    /// <summary>What it looks like. A new figure gets a new <see cref="Skeleton"/>, with listeners of its own.</summary>
    [Field]
    public SkeletonData? Data
    {
        get => skeleton?.Data;
        set => skeleton = Skeletons.Create(this, value);
    }

    /// <summary>Played each time the object is shown, for figures that no code directs.</summary>
    [Field] public string Animation { get; set; } = "";

    [Field] public bool Loop { get; set; }

    /// <summary>Scales only the drawing: a blow squashes a figure without moving anything on it.</summary>
    public Vector2 Stretch { get; set; } = Vector2.One;

    /// <summary>The light that shines out from behind it, above and on both sides; none by default.</summary>
    public Color Rim { get; set; }

    public Skeleton Skeleton => skeleton ??= Skeletons.Create(this, null);

    /// <summary>What the figure covers now, in the object's own space.</summary>
    public RectF Bounds
    {
        get
        {
            var (now, scale) = (Skeleton.Bounds, Scale);
            return new RectF(scale.X < 0 ? now.Right * scale.X : now.X * scale.X, now.Y * scale.Y,
                now.Width * MathF.Abs(scale.X), now.Height * scale.Y);
        }
    }

    /// <summary>How wide the picture is in the object's own space, to stretch a beam between two points.</summary>
    public float MeshWidth => Bounds.Width;

    Vector2 Scale => Skeleton.Data.BoardScale / Camera.PixelsPerUnit;

    protected override void OnShown()
    {
        Object.Stage.Skeletons.Add(this);
        if (Animation.Length > 0) Skeleton.Play(Animation, Loop);
    }

    public override void Draw(DrawList list)
    {
        if (Rim.A > 0) Draw(list, RimSize, Rim);
        Draw(list, Vector2.One, FillColor.Fade(FillStrength));
    }

    void Draw(DrawList list, Vector2 size, Color fill) =>
        Skeleton.Draw(list, Matrix3x2.CreateScale(Scale * Stretch * size * new Vector2(1, -1)) * Object.ToWorldMatrix, Color, fill);
}
