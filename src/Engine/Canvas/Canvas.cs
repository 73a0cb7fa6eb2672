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

    /// <summary>Pixels of the frame for each unit of a screen: screens are laid out in the frame's own pixels.</summary>
    public float ScaleFactor => 1;

    /// <summary>0: the frame's width decides the scale; 1: its height would.</summary>
    public float MatchHeight => 0;

    /// <summary>Brings the layouts of all canvases up to date now instead of at the frame's end.</summary>
    public static void UpdateAll() => Stage.Current.Layouts.Settle();

    internal bool IsOverlay => Overlay || Object.Parent == Object.Stage.Root;

    /// <summary>Drawn as a part of another canvas.</summary>
    internal bool IsNested => !IsOverlay && Object.Parent!.GetAbove<Canvas>() != null;

    protected override void OnCreated() => Object.Stage.Canvases.Add(this);

    protected override void OnDestroyed() => Object.Stage.Canvases.Remove(this);
}
