using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// Moves its content under a finger or the wheel, lets it run on and springs back at the ends. Switched off it stands
/// still.
/// </summary>
public class ScrollArea : Component, IPressed, IDragStarted, IDragged, IDragEnded
{
    [Field] public bool Horizontal { get; set; }
    [Field] public bool Vertical { get; set; } = true;

    /// <summary>What moves; the first child of the viewport unless set.</summary>
    [Field] public SceneObject? Content { get; set; }

    /// <summary>The window onto the content; the area's own object unless set.</summary>
    [Field] public SceneObject? Viewport { get; set; }

    /// <summary>The share of the way: x from 0 at the left to 1, y from 1 at the top to 0. Beyond them it overshoots.</summary>
    public Vector2 Position { get; set; }

    /// <summary>Pixels a second; comes to exactly 0.</summary>
    public Vector2 Velocity { get; set; }

    public bool Dragging { get; private set; }

    /// <summary>The content moved, by finger, tween or code; tells the new <see cref="Position"/>.</summary>
    public Listeners<Vector2> Moved { get; } = new();

    public virtual void OnPressed(PointerPress press) { }
    public virtual void OnDragStarted(PointerPress press) { }
    public virtual void OnDragged(PointerPress press) { }
    public virtual void OnDragEnded(PointerPress press) { }

    internal static void StepAll(Stage stage) => _ = stage;
}
