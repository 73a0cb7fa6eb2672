using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// How a screen opens and closes: it pops up with a little overshoot each time it is shown, and shrinks away when asked to.
/// Runs on real time, since screens also open and close while the game's time is held.
/// </summary>
public sealed class ScreenAnimation : Component
{
    /// <summary>How long a screen takes, in seconds.</summary>
    public const double Opening = 0.25, Closing = 0.15;

    enum State { Open, Close, Idle }

    State state;
    double time;

    /// <summary>Whether the screen is shrinking away.</summary>
    public bool IsClosing => state == State.Close;

    /// <summary>Raised when the screen has shrunk away. Listeners have to hide it.</summary>
    public Listeners Closed { get; } = new();

    public void Close()
    {
        if (state != State.Close) Start(State.Close);
    }

    /// <summary>Opens a closing screen again.</summary>
    public void Reopen()
    {
        if (state == State.Close) Start(State.Open);
    }

    protected override void OnShown() => Start(State.Open);

    protected override void OnHidden() => Show(1, 1);

    protected override void OnFrame()
    {
        if (state == State.Idle) return;
        time += Object.Stage.Clock.RealDelta;
        float share = (float)Math.Min(1, time / (state == State.Open ? Opening : Closing));
        if (state == State.Open) Show(0.8f + 0.2f * Ease.OutBack(share), Math.Min(1, share * 2));
        else Show(1 - 0.15f * Ease.InQuad(share), 1 - share);
        if (share < 1) return;
        bool closed = state == State.Close;
        state = State.Idle;
        if (closed) Closed.Raise();
    }

    void Start(State next)
    {
        state = next;
        time = 0;
        var group = Object.GetOrAdd<Group>();
        group.Interactable = next == State.Open;
        if (next == State.Open) Show(0.8f, 0);
    }

    void Show(float scale, float alpha)
    {
        Object.LocalScale = new Vector3(scale, scale, 1);
        if (Object.Get<Group>() is { } group) group.Alpha = alpha;
    }
}
