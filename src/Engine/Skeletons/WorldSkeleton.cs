using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// A figure or an effect in the world, at the size that it has on the board. Figures look right there; half a turn about
/// y has them look left.
/// </summary>
public sealed class WorldSkeleton : WorldVisual, ISkeletonVisual
{
    /// <summary>By how much the light behind it looks out: it has the figure's own shape.</summary>
    static readonly Vector2 RimSize = new(1.14f, 1.05f);

    Skeleton? skeleton;

    /// <summary>What it looks like; another figure is another <see cref="Skeleton"/>, with listeners of its own.</summary>
    [Field]
    public SkeletonData? Data
    {
        get => skeleton?.Data;
        set => skeleton = Skeletons.Bring(this, value);
    }

    /// <summary>Played each time the object is shown, for figures that nobody else directs.</summary>
    [Field] public string Animation { get; set; } = "";

    [Field] public bool Loop { get; set; }

    /// <summary>How much wider and higher it is drawn than it is: a blow squashes a figure, and nothing on it moves.</summary>
    public Vector2 Stretch { get; set; } = Vector2.One;

    /// <summary>The light that shines out from behind it, above and on both sides; without a colour there is none.</summary>
    public Color Rim { get; set; }

    public Skeleton Skeleton => skeleton ??= Skeletons.Bring(this, null);

    /// <summary>What the figure covers now, in the object's own space.</summary>
    public RectF Bounds
    {
        get
        {
            var (now, scale) = (Skeleton.Bounds, Scale);
            return new RectF(scale.X < 0 ? now.Right * scale.X : now.X * scale.X, now.Y * scale.Y, now.Width * MathF.Abs(scale.X), now.Height * scale.Y);
        }
    }

    /// <summary>How wide the picture is in the object's own space, to stretch a beam from here to there.</summary>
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
