using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// A component whose content has a size of its own, which <see cref="FitContent"/> reads. When that size changes, it
/// calls <see cref="Layouts.Touch"/>.
/// </summary>
public interface IContentSize
{
    Vector2 ContentSize { get; }

    /// <summary>The height of the content at a given width.</summary>
    float HeightFor(float width) => ContentSize.Y;
}

/// <summary>
/// Base of the components that place their object's children. Hidden children take no room. When disabled,
/// it leaves them where they are.
/// </summary>
public abstract class Layout : Component, IContentSize
{
    Insets padding;
    Alignment align;

    /// <summary>Space between the object's edges and the children; if negative, they stick out.</summary>
    [Field] public Insets Padding { get => padding; set { padding = value; Touch(); } }

    [Field] public Alignment Align { get => align; set { align = value; Touch(); } }

    /// <summary>The size of all children, including the padding.</summary>
    public abstract Vector2 ContentSize { get; }

    internal abstract void Place();

    protected override void OnCreated()
    {
        Box.Layout = this;
        Touch();
    }

    protected override void OnShown() => Touch();

    protected override void OnDestroyed()
    {
        if (Box.Layout == this) Box.Layout = null;
    }

    protected void Touch() => Layouts.Touch(Object);

    protected Vector2 Edges => new(padding.Left + padding.Right, padding.Top + padding.Bottom);

    /// <summary>The corner from which to place a block of children aligned as <see cref="Align"/> says; y points down.</summary>
    protected Vector2 Start(Vector2 block)
    {
        var share = align.Share();
        var room = Box.Size - Edges - block;
        return new Vector2(padding.Left + room.X * share.X, padding.Top + room.Y * (1 - share.Y));
    }

    /// <summary>Puts a child's upper left corner at a distance from the object's own.</summary>
    protected void Put(SceneObject child, Vector2 corner)
    {
        var box = child.Box;
        var rect = Box.Rect;
        var size = box.Size;
        box.LocalPosition = new Vector2(rect.X + corner.X + size.X * box.Pivot.X, rect.Top - corner.Y - size.Y * (1 - box.Pivot.Y));
    }
}
