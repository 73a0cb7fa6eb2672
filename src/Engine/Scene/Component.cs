using System.Collections;

namespace Starstack.Engine;

/// <summary>
/// A piece of behaviour or appearance on a scene object. Override only the calls you need; the others cost nothing.
/// Public fields, and properties marked with <see cref="FieldAttribute"/>, can be set in templates and are copied.
/// </summary>
public abstract class Component
{
    bool enabled = true;
    bool created;
    List<Repeat>? repeats;
    List<(Action Begin, Action End)>? spans;

    /// <summary>The scene object that this component sits on.</summary>
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>The object's rectangle; made on first use for objects outside a canvas.</summary>
    public Box Box => Object.Box;

    /// <summary>The component's own switch.</summary>
    [Field]
    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            if (created) NotifyShown();
        }
    }

    public bool Destroyed { get; private set; }

    internal bool Started { get; private set; }

    /// <summary>A unique number for each time it is shown; 0 while it is hidden.</summary>
    internal int Showing { get; private set; }

    /// <summary>
    /// Whether the component is enabled, not destroyed and on a shown object. Only then does it get frame calls and draw.
    /// </summary>
    public bool Live => enabled && !Destroyed && Object.Shown;

    /// <summary>
    /// Called once, by the call that adds or copies the component, after all template fields are set; in hidden objects too.
    /// </summary>
    protected virtual void OnCreated() { }

    /// <summary>Called each time the component becomes live, by the call that causes it.</summary>
    protected virtual void OnShown() { }

    /// <summary>Called once, before the first frame call.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnFrame() { }

    protected virtual void OnHidden() { }

    protected virtual void OnDestroyed() { }

    /// <summary>Runs a method that pauses (see <see cref="Routines"/>), up to its first wait at once; never on a hidden object.</summary>
    public Routine Run(IEnumerator steps) => Object.Stage.Routines.Start(this, steps);

    public void StopRoutines() => Object.Stage.Routines.StopAll(this);

    /// <summary>Calls a method repeatedly in real time, until cancelled or destroyed.</summary>
    public void RepeatCall(Action call, double first, double interval)
    {
        repeats ??= [];
        var repeat = new Repeat(this, call, first, interval);
        repeats.Add(repeat);
        Object.Stage.Timers += repeat.Step;
    }

    public void CancelRepeat(Action? call = null)
    {
        if (repeats == null) return;
        foreach (var repeat in repeats)
            if (call == null || repeat.Call == call) Object.Stage.Timers -= repeat.Step;
        repeats.RemoveAll(r => call == null || r.Call == call);
    }

    /// <summary>Begins something each time this becomes live, and ends it each time it stops being so.</summary>
    protected void WhileLive(Action begin, Action end)
    {
        (spans ??= []).Add((begin, end));
        if (Showing > 0) begin();
    }

    /// <summary>Removes this component from its object.</summary>
    public void Remove()
    {
        if (Destroyed) return;
        Object.Forget(this);
        RunDestroyed();
    }

    internal void RunCreated()
    {
        if (created || Destroyed) return;
        created = true;
        Guard(static part => part.OnCreated());
    }

    internal void NotifyShown()
    {
        if (created && Live != Showing > 0) SetShowing(Live);
    }

    void SetShowing(bool shown)
    {
        Showing = shown ? ++Object.Stage.Showings : 0;
        if (shown) Object.Stage.Enlist(this);
        for (int i = 0; i < spans?.Count; i++) Object.Stage.Guard(shown ? spans[i].Begin : spans[i].End);
        Guard(shown ? static part => part.OnShown() : static part => part.OnHidden());
    }

    internal void RunStarted()
    {
        if (Started) return;
        Started = true;
        Guard(static part => part.OnStarted());
    }

    internal void CallFrame() => OnFrame();

    internal void RunDestroyed()
    {
        if (Destroyed) return;
        CancelRepeat();
        if (Showing > 0)
        {
            SetShowing(false);
            // OnHidden may have removed the component already.
            if (Destroyed) return;
        }
        Destroyed = true;
        if (created) Guard(static part => part.OnDestroyed());
    }

    /// <summary>Allocates nothing, since cells of long lists are shown and hidden while a finger moves.</summary>
    void Guard(Action<Component> call) => Object.Stage.Guard(call, this, Object);

    sealed class Repeat(Component owner, Action call, double first, double interval)
    {
        double left = first;

        public Action Call => call;

        public void Step()
        {
            left -= owner.Object.Stage.Clock.RealDelta;
            // A long frame makes several calls, unless one of them cancels the repeat.
            while (left <= 1e-9 && owner.repeats?.Contains(this) == true)
            {
                left += Math.Max(interval, 1e-3);
                owner.Object.Stage.Guard(call);
            }
        }
    }
}
