using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// Turns what mouse, finger and keyboard did into events for the objects under the pointer, one change of the button a
/// frame at most, so that no short tap is lost. The window program and the driver feed it the same way.
/// </summary>
public sealed class PointerInput(Stage stage)
{
    /// <summary>Pixels that the pointer must move before a press becomes a drag.</summary>
    public const float DragThreshold = 10;

    /// <summary>In pixels of the 1080 x 1920 frame, origin lower left, whatever the window.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>The button as of this frame: just pressed, held, just released.</summary>
    public bool Down { get; private set; }
    public bool Held { get; private set; }
    public bool Up { get; private set; }
    public float Wheel { get; private set; }

    /// <summary>Fingers on a touch screen; none on a desktop, where the mouse does it all.</summary>
    public IReadOnlyList<Touch> Touches { get; set; } = [];

    /// <summary>The text field that has the focus.</summary>
    public TextInput? Focus { get; set; }

    // Fed from outside, taken up by the next frames in order.
    public void Move(Vector2 to) { }
    public void Press(Vector2 at) { }
    public void Release(Vector2 at) { }
    public void Scroll(float steps) { }
    public void Key(string name, bool down) { }
    public void Type(string text) { }

    public bool KeyDown(string name) => false;

    /// <summary>All elements that would catch a hit at a point, topmost first: overlays, then canvases in the world.</summary>
    public IReadOnlyList<SceneObject> HitsAt(Vector2 point) => [];

    /// <summary>Clicks an object from code, as if the pointer had.</summary>
    public void Click(SceneObject node) { }

    internal void Step() => _ = stage;
}
