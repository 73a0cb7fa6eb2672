namespace Starstack.Engine;

/// <summary>
/// Draws the screen visuals below it, in the order of the tree. At the top of the tree or with <see cref="Overlay"/> it
/// lies over the world, and a node's world position is its pixel; otherwise it is part of the world. A nested canvas
/// lies above its parent's plain content, and its order counts only among its siblings.
/// </summary>
public sealed class Canvas : Component
{
    [Field] public int Order { get; set; }
    [Field] public bool Overlay { get; set; }

    /// <summary>Whether the canvas lies over the world, not within it.</summary>
    public bool IsOverlay => Overlay || Object.Parent == Object.Stage.Root;

    /// <summary>Whether the canvas is drawn as a part of another one.</summary>
    internal bool IsNested => !IsOverlay && Object.Parent!.GetInParents<Canvas>() != null;

    protected override void OnCreated() => Object.Stage.Canvases.Add(this);

    protected override void OnDestroyed() => Object.Stage.Canvases.Remove(this);
}
