using System.Numerics;

namespace Starstack.Engine;

/// <summary>A figure on a canvas, a pixel for each unit of its drawing. It stands on its object's origin.</summary>
public sealed class ScreenSkeleton : ScreenVisual, ISkeletonVisual
{
    Skeleton? skeleton;

    /// <inheritdoc cref="WorldSkeleton.Data"/>
    [Field]
    public SkeletonData? Data
    {
        get => skeleton?.Data;
        set => skeleton = Skeletons.Create(this, value);
    }

    /// <inheritdoc cref="WorldSkeleton.Animation"/>
    [Field] public string Animation { get; set; } = "";

    [Field] public bool Loop { get; set; }

    public Skeleton Skeleton => skeleton ??= Skeletons.Create(this, null);

    /// <summary>Fits the object's rectangle to the figure, so that it can be tapped. The figure stays where it is.</summary>
    public void FitBox()
    {
        var bounds = Skeleton.Bounds;
        if (bounds.Width <= 0 || bounds.Height <= 0) return;
        Box.Size = bounds.Size;
        Box.Pivot = -bounds.Min / bounds.Size;
    }

    protected override void OnShown()
    {
        Object.Stage.Skeletons.Add(this);
        if (Animation.Length > 0) Skeleton.Play(Animation, Loop);
    }

    public override void Draw(DrawList list) =>
        Skeleton.Draw(list, Matrix3x2.CreateScale(1, -1) * Object.ToWorldMatrix, Color, default);
}
