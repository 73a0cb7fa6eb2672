using System.Numerics;

namespace Starstack.Engine;

/// <summary>One press of the pointer, from its beginning to its end.</summary>
public sealed class PointerPress
{
    /// <summary>Where the pointer is, in pixels of the frame.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Movement since the last event.</summary>
    public Vector2 Moved { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>The real time at which it began.</summary>
    internal double Began { get; init; } = double.NegativeInfinity;

    /// <summary>Whether this is the second half of a double click: right after the previous press, at the same place.</summary>
    public bool IsSecond { get; internal set; }

    /// <summary>Whether the press was meant for something else, since what it hit has only just appeared.</summary>
    public bool IsStray { get; internal set; }

    /// <summary>The camera that shows the pressed object; null for overlays.</summary>
    public Camera? Camera { get; internal set; }

    public SceneObject? Dragged { get; internal set; }

    /// <summary>The topmost object under the pointer at the last event.</summary>
    public SceneObject? Under { get; internal set; }
}

// For components that react to the pointer. Each event goes to the nearest object upwards that handles it,
// but IPointerLeft to every object that the pointer has left.
// Order at a release: released, clicked, dropped, drag ended.
public interface IPressed { void OnPressed(PointerPress press); }
public interface IReleased { void OnReleased(PointerPress press); }
public interface IClicked { void OnClicked(PointerPress press); }
public interface IPointerLeft { void OnPointerLeft(PointerPress press); }
public interface IDragStarted { void OnDragStarted(PointerPress press); }
public interface IDragged { void OnDragged(PointerPress press); }
public interface IDragEnded { void OnDragEnded(PointerPress press); }
public interface IDropped { void OnDropped(PointerPress press); }

public enum TouchPhase { Began, Moved, Still, Ended }

/// <summary>One finger on a touch screen this frame.</summary>
public readonly record struct Touch(long Id, Vector2 Position, TouchPhase Phase);
