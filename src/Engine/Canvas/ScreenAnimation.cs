using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// How a screen appears and goes: it pops up with a little overshoot, and shrinks away. Every showing starts at the
/// opening; the trigger "close" plays the closing, whose end is reported. It runs on real time, since screens open and
/// close while the game's time stands still.
/// </summary>
public sealed class ScreenAnimation : Component
{
    const double Opening = 0.25, Closing = 0.15;

    enum State { Open, Close, Idle }

    State state;
    double time;

    /// <summary>The template's name; the object's own unless set.</summary>
    [Field] public string Template { get; set; } = "";

    /// <summary>The clips are called by this name and "_open" or "_close"; by the template's unless set.</summary>
    [Field] public string Clips { get; set; } = "";

    /// <summary>A state was left: the event's name ("AnimatorClose" at the closing's end) and the template's.</summary>
    public Listeners<(string Event, string Template)> Left { get; } = new();

    /// <summary>"close" starts the closing, "open" takes it back.</summary>
    public void Trigger(string name)
    {
        if (name == "close" && state != State.Close) Start(State.Close);
        else if (name == "open" && state == State.Close) Start(State.Open);
    }

    /// <summary>Length of a clip in seconds; 0 when there is none by that name.</summary>
    public double ClipLength(string name) =>
        name == $"{Clips}_open" ? Opening : name == $"{Clips}_close" ? Closing : 0;

    protected override void OnCreated()
    {
        if (Template.Length == 0) Template = Object.Name;
        if (Clips.Length == 0) Clips = Template;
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
        if (closed) Left.Raise(("AnimatorClose", Template));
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
