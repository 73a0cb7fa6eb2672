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
            if (created) TellShown();
        }
    }

    public bool Destroyed { get; private set; }

    internal bool Started { get; private set; }

    /// <summary>A unique number for each time it is shown; 0 while it is hidden.</summary>
    internal int Showing { get; private set; }

    /// <summary>Switched on, on a shown object, not destroyed: gets frame calls and draws.</summary>
    public bool Live => enabled && !Destroyed && Object.Shown;

    /// <summary>Once, after all template fields are set, inside the call that adds or copies it; in hidden objects too.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Each time it becomes live, inside the call that causes it.</summary>
    protected virtual void OnShown() { }

    /// <summary>Once, before the first frame call.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnFrame() { }

    protected virtual void OnHidden() { }

    protected virtual void OnDestroyed() { }

    /// <summary>Runs a method that pauses (see <see cref="Routines"/>), up to its first wait at once.</summary>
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

    /// <summary>Takes this component off its object.</summary>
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

    internal void TellShown()
    {
        if (created && Live != Showing > 0) Tell(Live);
    }

    void Tell(bool shown)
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
            Tell(false);
            // It may just have removed itself.
            if (Destroyed) return;
        }
        Destroyed = true;
        if (created) Guard(static part => part.OnDestroyed());
    }

    /// <summary>Allocates nothing: cells of long lists come and go while a finger moves.</summary>
    void Guard(Action<Component> call) => Object.Stage.Guard(call, this, Object);

    sealed class Repeat(Component owner, Action call, double first, double interval)
    {
        double left = first;

        public Action Call => call;

        public void Step()
        {
            left -= owner.Object.Stage.Clock.RealDelta;
            // Cancelling inside the call ends the catching up, too.
            while (left <= 1e-9 && owner.repeats?.Contains(this) == true)
            {
                left += Math.Max(interval, 1e-3);
                owner.Object.Stage.Guard(call);
            }
        }
    }
}
