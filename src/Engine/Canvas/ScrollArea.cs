using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// Scrolls its content by finger or wheel, lets it glide on and springs back at the ends. When disabled it stays put, but code can
/// still move the content. It also works while the game's time is held.
/// </summary>
public class ScrollArea : Component, IDragStarted, IDragged, IDragEnded
{
    /// <summary>The share of the speed that is left after a second.</summary>
    const float Glide = 0.135f;

    /// <summary>About a third of the time that the content takes to spring back, in seconds.</summary>
    const float Spring = 0.1f;

    /// <summary>The speed below which the content stops, in pixels a second.</summary>
    const float Still = 1;

    /// <summary>The speed above which players see the content run, in pixels a second.</summary>
    public const float Running = 200;

    const float WheelStep = 120;

    static readonly PerRun<List<ScrollArea>> All = new(() => []);

    Vector2 seenAt, pointerStart, contentStart, dragged;

    [Field] public bool Horizontal { get; set; }
    [Field] public bool Vertical { get; set; } = true;

    /// <summary>What moves; the first child of the viewport unless set.</summary>
    [Field] public SceneObject? Content { get; set; }

    /// <summary>The window onto the content; the area's own object unless set.</summary>
    [Field] public SceneObject? Viewport { get; set; }

    /// <summary>How far it is scrolled: x from 0 at the left to 1, y from 1 at the top to 0. It may overshoot.</summary>
    public Vector2 Position
    {
        get
        {
            var (content, view) = (ContentRect, ViewRect);
            var hidden = content.Size - view.Size;
            return new Vector2(
                hidden.X > 0 ? (view.X - content.X) / hidden.X : 0,
                hidden.Y > 0 ? (view.Y - content.Y) / hidden.Y : 1);
        }
        set
        {
            // Content that was just filled has its final length only after layout.
            Object.Stage.Layouts.Settle();
            var (content, view) = (ContentRect, ViewRect);
            var hidden = Vector2.Max(content.Size - view.Size, default);
            // Content smaller than the view stays at its start.
            MoveBy(new Vector2(view.X - value.X * hidden.X - content.X, view.Top + (1 - value.Y) * hidden.Y - content.Top));
        }
    }

    /// <summary>The content's speed in pixels a second; exactly 0 once it has stopped.</summary>
    public Vector2 Velocity { get; set; }

    public bool Dragging { get; private set; }

    /// <summary>Raised when the content has moved, by finger, tween or code; passes the new <see cref="Position"/>.</summary>
    public Listeners<Vector2> Moved { get; } = new();

    SceneObject View => Viewport ?? Object;

    RectF ViewRect => View.Box.Rect;

    /// <summary>The content's rectangle in the space of the viewport.</summary>
    RectF ContentRect
    {
        get
        {
            if (Content == null) return ViewRect;
            var rect = Content.Box.Rect;
            var (at, scale) = (Content.LocalPosition, Content.LocalScale);
            return new RectF(at.X + rect.X * scale.X, at.Y + rect.Y * scale.Y, rect.Width * scale.X, rect.Height * scale.Y);
        }
    }

    /// <summary>The content's upper left corner, to notice when the content has moved.</summary>
    Vector2 Corner
    {
        get
        {
            var rect = ContentRect;
            return new Vector2(rect.X, rect.Top);
        }
    }

    protected override void OnCreated()
    {
        Content ??= View.Children.FirstOrDefault();
        seenAt = Corner;
        All.Value.Add(this);
    }

    protected override void OnHidden()
    {
        Velocity = default;
        Dragging = false;
    }

    protected override void OnDestroyed() => All.Value.Remove(this);

    /// <summary>Scrolls something in the content as close to the middle of the view as possible.</summary>
    public void Reveal(SceneObject node)
    {
        var at = View.ToLocal(node.Position);
        Velocity = default;
        MoveBy((ViewRect.Min + ViewRect.Size / 2 - new Vector2(at.X, at.Y)) * Axes);
        MoveBy(Home(ContentRect));
        dragged = default;
    }

    public virtual void OnDragStarted(PointerPress press)
    {
        if (Content == null || !View.Box.TryPoint(press.Position, press.Camera, out pointerStart)) return;
        contentStart = ContentRect.Min;
        Velocity = default;
        Dragging = true;
    }

    public virtual void OnDragged(PointerPress press)
    {
        if (!Dragging || !View.Box.TryPoint(press.Position, press.Camera, out var pointer)) return;
        var now = ContentRect;
        var way = (pointer - pointerStart) * Axes;
        var goal = now with { X = contentStart.X + way.X, Y = contentStart.Y + way.Y };
        // Beyond an end the content follows less and less.
        var beyond = -Home(goal);
        var view = ViewRect.Size;
        var slack = new Vector2(Rubber(beyond.X, view.X), Rubber(beyond.Y, view.Y));
        MoveBy(goal.Min - beyond + slack - now.Min);
    }

    public virtual void OnDragEnded(PointerPress press) => Dragging = false;

    /// <summary>Whether a drag in a direction is for this list.</summary>
    internal bool Takes(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y) ? Horizontal : Vertical;

    /// <summary>Stops a running list when a finger is put on it.</summary>
    /// <returns>Whether the list was running.</returns>
    internal bool Hold()
    {
        bool ran = Velocity.Length() > Running;
        Velocity = default;
        return ran;
    }

    internal void ScrollBy(float steps)
    {
        if (!Live || Content == null) return;
        Velocity = default;
        MoveBy((Vertical ? -Vector2.UnitY : Vector2.UnitX) * Axes * steps * WheelStep);
        MoveBy(Home(ContentRect));
    }

    /// <summary>Moves all lists on and reports those that moved. Listeners may move, show and reorder anything.</summary>
    internal static void StepAll(Stage stage)
    {
        var all = All.Value;
        for (int i = 0; i < all.Count; i++) stage.Guard(static area => area.Step(), all[i], all[i].Object);
    }

    void Step()
    {
        if (Content.OrNone() == null || !Object.Shown) return;
        if (Enabled) Run((float)Object.Stage.Clock.RealDelta);
        ReportMoved();
    }

    void Run(float seconds)
    {
        if (seconds <= 0) return;
        if (Dragging)
        {
            // The speed at which the finger lets go, smoothed over a few frames.
            Velocity = Vector2.Lerp(Velocity, dragged / seconds, Math.Min(1, seconds * 10));
            dragged = default;
            return;
        }
        dragged = default;
        var home = Home(ContentRect);
        if (Velocity == default && home == default) return;
        float x = Velocity.X, y = Velocity.Y;
        MoveBy(new Vector2(Glided(ref x, home.X, seconds), Glided(ref y, home.Y, seconds)));
        dragged = default;
        Velocity = new Vector2(x, y);
    }

    /// <summary>How far the content moves on one axis in these seconds: back when beyond an end, else on, slower and slower.</summary>
    static float Glided(ref float speed, float home, float seconds)
    {
        if (home != 0)
        {
            float way = Sprung(home, ref speed, seconds);
            if (Math.Abs(home - way) >= 0.5f || Math.Abs(speed) >= Still * 10) return way;
            speed = 0;
            return home;
        }
        speed *= MathF.Pow(Glide, seconds);
        if (Math.Abs(speed) < Still) speed = 0;
        return speed * seconds;
    }

    /// <summary>How far a critically damped spring pulls in these seconds.</summary>
    static float Sprung(float distance, ref float speed, float seconds)
    {
        float pull = 2 / Spring, fade = MathF.Exp(-pull * seconds), rush = speed - pull * distance;
        speed = (speed - pull * rush * seconds) * fade;
        return distance - (distance - rush * seconds) * fade;
    }

    void ReportMoved()
    {
        if (Corner is var corner && corner == seenAt) return;
        seenAt = corner;
        Moved.Raise(Position);
    }

    void MoveBy(Vector2 way)
    {
        if (Content == null || way == default) return;
        Content.Box.Anchored += way;
        dragged += way;
    }

    Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>The distance to the nearest place where the content fills the view. Smaller content stays at its start.</summary>
    Vector2 Home(RectF content)
    {
        var view = ViewRect;
        float x = content.Width <= view.Width || content.X > view.X ? view.X - content.X
            : Math.Max(0, view.Right - content.Right);
        float y = content.Height <= view.Height || content.Top < view.Top ? view.Top - content.Top
            : Math.Min(0, view.Y - content.Y);
        // Ignores invisible distances: a rounding error would keep the list moving forever.
        return new Vector2(Math.Abs(x) < 0.01f ? 0 : x, Math.Abs(y) < 0.01f ? 0 : y) * Axes;
    }

    static float Rubber(float beyond, float view) =>
        view <= 0 ? 0 : Math.Sign(beyond) * (1 - 1 / (Math.Abs(beyond) * 0.55f / view + 1)) * view;
}
