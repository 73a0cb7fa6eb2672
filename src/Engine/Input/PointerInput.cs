using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// Passes the pointer's input to the objects under it, and keys to the text field that has the focus. It handles at most one button
/// change per frame, so that no short tap is lost. The desktop program and the driver feed it the same way.
/// </summary>
public sealed class PointerInput(Stage stage)
{
    /// <summary>Pixels that the pointer must move before a press becomes a drag.</summary>
    public const float DragThreshold = 10;

    /// <summary>Seconds within which a second press makes a double click.</summary>
    public const double DoubleClick = 0.25;

    enum Kind { Move, Press, Release, LetGo, Scroll, KeyDown, KeyUp, Compose, Type }

    readonly record struct InputEvent(Kind Kind, Vector2 At = default, string Text = "", float Steps = 0);

    readonly Queue<InputEvent> waiting = new();
    readonly HashSet<string> justPressed = new(StringComparer.OrdinalIgnoreCase), held = new(StringComparer.OrdinalIgnoreCase);
    readonly HitTest hits = new(stage);
    readonly Attention attention = new();

    // The press, what it hit, and the objects that get its release and its click: null once hidden, or when a drag takes over.
    PointerPress press = new();
    SceneObject? hit, releaser, clicker;
    int hidings;

    TextInput? focus;

    /// <summary>
    /// The pointer's position in pixels of the 1080 x 1920 frame, from its lower left corner, whatever the window's size.
    /// </summary>
    public Vector2 Position { get; private set; }

    /// <summary>Whether the button was pressed in this frame, is held, or was released in this frame.</summary>
    public bool Down { get; private set; }
    public bool Held { get; private set; }
    public bool Up { get; private set; }
    public float Wheel { get; private set; }

    /// <summary>What was under the pointer at its last movement, press or release.</summary>
    public SceneObject? Under => press.Under;

    /// <summary>Seconds since the last press began.</summary>
    public double SinceLastPress => stage.Clock.RealTime - press.Began;

    /// <summary>Fingers on a touch screen; none on a desktop, where the mouse does it all.</summary>
    public IReadOnlyList<Touch> Touches { get; set; } = [];

    /// <summary>The text field that has the focus.</summary>
    public TextInput? Focus
    {
        get => focus.OrNone();
        set
        {
            if (focus == value) return;
            var former = focus.OrNone();
            focus = value;
            former?.FocusLost();
            value?.FocusGained();
        }
    }

    // Fed from outside, handled in order by the next frames.
    public void Move(Vector2 to) => waiting.Enqueue(new(Kind.Move, to));
    public void Press(Vector2 at) => waiting.Enqueue(new(Kind.Press, at));
    public void Release(Vector2 at) => waiting.Enqueue(new(Kind.Release, at));
    public void Scroll(float steps) => waiting.Enqueue(new(Kind.Scroll, Steps: steps));
    public void Key(string name, bool down) => waiting.Enqueue(new(down ? Kind.KeyDown : Kind.KeyUp, Text: name));
    public void Type(string text) => waiting.Enqueue(new(Kind.Type, Text: text));

    /// <summary>Shows what an input method is composing, until it is typed or given up with an empty text.</summary>
    public void Compose(string text) => waiting.Enqueue(new(Kind.Compose, Text: text));

    /// <summary>Ends a press without a click when the release can't be seen.</summary>
    public void LetGo() => waiting.Enqueue(new(Kind.LetGo));

    /// <summary>Whether a key went down in this frame.</summary>
    public bool KeyDown(string name) => justPressed.Contains(name);

    public bool KeyHeld(string name) => held.Contains(name);

    /// <summary>Whether Ctrl or Command is held, which turns letters into commands.</summary>
    internal bool CommandHeld => held.Any(key => key.EndsWith("Ctrl") || key.EndsWith("Command"));

    /// <summary>Finds all elements that would catch a hit at a point, topmost first: overlays, then canvases in the world.</summary>
    public IReadOnlyList<SceneObject> HitsAt(Vector2 point) => hits.All(point);

    /// <summary>Clicks an object from code, like an intended click of the pointer. False if it handles no clicks.</summary>
    public bool Click(SceneObject node)
    {
        if (Handler<IClicked>(node) != node) return false;
        press.IsStray = false;
        Raise<IClicked>(node, static (handler, press) => handler.OnClicked(press));
        return true;
    }

    internal void Step()
    {
        Down = Up = false;
        Wheel = 0;
        justPressed.Clear();
        ForgetHidden();
        while (!Down && !Up && waiting.TryDequeue(out var input)) Apply(input);
        Follow();
    }

    void Apply(InputEvent input)
    {
        switch (input.Kind)
        {
            case Kind.Move:
                Position = input.At;
                break;
            case Kind.Press when !Held:
                Position = input.At;
                Follow();
                Begin();
                break;
            case Kind.Release when Held:
                Position = input.At;
                Follow();
                End();
                break;
            case Kind.LetGo when Held:
                clicker = null;
                End();
                break;
            case Kind.Scroll:
                Wheel += input.Steps;
                Follow();
                hits.Top(Position, out _)?.GetInParents<ScrollArea>()?.ScrollBy(input.Steps);
                break;
            case Kind.KeyDown:
                justPressed.Add(input.Text);
                held.Add(input.Text);
                Focus?.Press(input.Text);
                break;
            case Kind.KeyUp:
                held.Remove(input.Text);
                break;
            case Kind.Compose:
                Focus?.Compose(input.Text);
                break;
            case Kind.Type:
                Focus?.Type(input.Text);
                break;
        }
    }

    void Begin()
    {
        Down = Held = true;
        hidings = stage.Hidings;
        hit = hits.Top(Position, out var camera);
        if (Focus is { } field && !field.Object.Contains(hit)) Focus = null;
        var presser = Handler<IPressed>(hit);
        releaser = Handler<IReleased>(hit);
        clicker = Handler<IClicked>(hit);
        double now = stage.Clock.RealTime;
        press = new PointerPress
        {
            Began = now, Position = Position, PressPosition = Position, Camera = camera, Under = hit,
            IsSecond = now < press.Began + DoubleClick && Vector2.Distance(Position, press.PressPosition) < DragThreshold,
            IsStray = attention.IsStray(clicker, press, now),
        };
        // A list that is still scrolling stops under the finger; the entry touched by chance isn't clicked.
        if (hit?.GetInParents<ScrollArea>()?.Hold() == true) clicker = null;
        Raise<IPressed>(presser, static (handler, press) => handler.OnPressed(press));
    }

    /// <summary>Raises the events for the movement since the last call.</summary>
    void Follow()
    {
        if (Position == press.Position) return;
        press.Moved = Position - press.Position;
        press.Position = Position;
        var before = press.Under;
        press.Under = hits.Top(Position, out _);
        for (var left = before.OrNone(); left != null && !left.Contains(press.Under); left = left.Parent)
            Raise<IPointerLeft>(left, static (handler, press) => handler.OnPointerLeft(press));
        if (!Held) return;
        if (press.Dragged == null) TryDrag();
        Raise<IDragged>(press.Dragged, static (handler, press) => handler.OnDragged(press));
    }

    void TryDrag()
    {
        var way = Position - press.PressPosition;
        if (hit == null || way.Length() < DragThreshold) return;
        var dragger = FindDragger(way) ?? Handler<IDragged, IDragStarted>(hit);
        if (dragger == null) return;
        hit = null;
        press.Dragged = dragger;
        // A node that loses the press is released without a click.
        if (clicker != dragger) clicker = null;
        if (releaser != dragger)
        {
            Raise<IReleased>(releaser, static (handler, press) => handler.OnReleased(press));
            releaser = null;
        }
        Raise<IDragStarted>(dragger, static (handler, press) => handler.OnDragStarted(press));
    }

    /// <summary>
    /// The nearest node that takes a drag in this direction. A list that can't scroll that way leaves the drag to its parents.
    /// </summary>
    SceneObject? FindDragger(Vector2 way)
    {
        for (var node = Handler<IDragged, IDragStarted>(hit); node != null; node = Handler<IDragged, IDragStarted>(node.Parent))
            if (node.Get<ScrollArea>() is not { } list || list.Takes(way)) return node;
        return null;
    }

    void End()
    {
        (Held, Up) = (false, true);
        press.Under = hits.Top(Position, out _);
        Raise<IReleased>(releaser, static (handler, press) => handler.OnReleased(press));
        if (clicker != null && clicker == Handler<IClicked>(press.Under))
            Raise<IClicked>(clicker, static (handler, press) => handler.OnClicked(press));
        if (press.Dragged != null)
        {
            Raise<IDropped>(Handler<IDropped>(press.Under), static (handler, press) => handler.OnDropped(press));
            Raise<IDragEnded>(press.Dragged, static (handler, press) => handler.OnDragEnded(press));
        }
        press.Dragged = hit = releaser = clicker = null;
    }

    /// <summary>Makes sure that an object hidden during a press gets no more events from it, even if it is shown again.</summary>
    void ForgetHidden()
    {
        if (!Held) return;
        if (WasHidden(hit)) hit = null;
        if (WasHidden(releaser)) releaser = null;
        if (WasHidden(clicker)) clicker = null;
        if (WasHidden(press.Dragged)) press.Dragged = null;
    }

    bool WasHidden(SceneObject? node) => node != null && (!node.Shown || node.LastHiding > hidings);

    static SceneObject? Handler<T>(SceneObject? node) => Handler<T, T>(node);

    /// <summary>The nearest object upwards with a live component that handles T or TOr.</summary>
    static SceneObject? Handler<T, TOr>(SceneObject? node)
    {
        for (; node != null; node = node.Parent)
            for (int i = 0; i < node.Components.Count; i++)
                if (node.Components[i] is { Live: true } and (T or TOr)) return node;
        return null;
    }

    void Raise<T>(SceneObject? node, Action<T, PointerPress> call) where T : class
    {
        for (int i = 0; i < node?.Components.Count; i++)
        {
            if (node.Components[i] is not (T handler and Component { Live: true })) continue;
            try
            {
                call(handler, press);
            }
            catch (Exception error)
            {
                stage.Log.Write(error, node.Path);
            }
        }
    }
}
