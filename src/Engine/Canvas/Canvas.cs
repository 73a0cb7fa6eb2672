namespace Starstack.Engine;

/// <summary>
/// Draws the screen visuals below it, in the order of the tree. At the top of the tree or with <see cref="Overlay"/> it
/// lies over the world, and a node's world position is its pixel; else it stands in the world. A canvas within another
/// one lies above its parent's plain content; its order counts among its siblings only.
/// </summary>
public sealed class Canvas : Component
{
    [Field] public int Order { get; set; }
    [Field] public bool Overlay { get; set; }

    /// <summary>Lies over the world instead of standing in it.</summary>
    public bool IsOverlay => Overlay || Object.Parent == Object.Stage.Root;

    /// <summary>Drawn as a part of another canvas.</summary>
    internal bool IsNested => !IsOverlay && Object.Parent!.GetAbove<Canvas>() != null;

    protected override void OnCreated() => Object.Stage.Canvases.Add(this);

    protected override void OnDestroyed() => Object.Stage.Canvases.Remove(this);
}
