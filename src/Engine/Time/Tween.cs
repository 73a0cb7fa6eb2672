namespace Starstack.Engine;

/// <summary>
/// A change that takes time. It reads its start values when its turn comes, runs on the game's time, and dies silently with
/// its owner. The handle may be kept: killing a finished tween does nothing.
/// </summary>
public abstract class Tween
{
    double delay, elapsed;
    int loops = 1;
    bool begun;
    Action? done, step;

    /// <summary>The object or component that the tween belongs to.</summary>
    public object? Owner { get; protected init; }

    /// <summary>Length of one run in seconds.</summary>
    public double Duration { get; protected set; }

    public bool Running { get; private set; } = true;
    public bool Paused { get; set; }
    internal bool OnRealTime { get; private set; }

    /// <summary>Whether a sequence drives the tween.</summary>
    internal bool IsPart { get; set; }

    protected bool BackAndForth { get; private set; }

    /// <summary>The time from the start to the last loop's end; infinite for endless loops.</summary>
    internal double Total => loops <= 0 ? double.PositiveInfinity : delay + Duration * loops;

    protected Func<float, float> Easing { get; private set; } = Engine.Ease.OutQuad;

    public Tween Ease(Func<float, float> easing) { Easing = easing; return this; }
    public Tween After(double seconds) { delay = seconds; return this; }

    /// <summary>Repeats the run, endlessly for 0, each time from the start or back and forth.</summary>
    public Tween Loop(int times = 0, bool backAndForth = false)
    {
        loops = times;
        BackAndForth = backAndForth;
        return this;
    }

    /// <summary>Runs the tween on real time, so that it continues while the game's time is held.</summary>
    public Tween RealTime() { OnRealTime = true; return this; }

    public Tween OnStep(Action call) { step += call; return this; }
    public Tween OnDone(Action call) { done += call; return this; }

    /// <summary>Stops the tween where it is, without completing it.</summary>
    public void Kill() => Running = false;

    /// <summary>Jumps to the end values and completes.</summary>
    public void Complete()
    {
        // A listener of the last step may call this, when the tween is about to complete anyway.
        if (!Running || begun && elapsed >= Total) return;
        // An endless tween ends with its current run.
        if (loops <= 0) loops = Duration > 0 ? (int)(Math.Max(0, elapsed - delay) / Duration) + 1 : 1;
        Seek(Total);
    }

    internal void Pass(double seconds)
    {
        if (!Paused) Seek(elapsed + seconds);
    }

    /// <summary>
    /// Shows the tween at a time since its start, and completes it if that is its end.
    /// A silent seek, for sequences that run backwards or start over, raises no callbacks.
    /// </summary>
    internal void Seek(double time, bool silent = false)
    {
        elapsed = time;
        double run = time - delay;
        if (run < 0 || silent && !begun) return;
        if (!begun)
        {
            begun = true;
            Begin();
        }
        bool over = loops > 0 && run >= Duration * loops - 1e-9;
        int round = over ? loops - 1 : Duration > 0 ? (int)(run / Duration) : 0;
        double at = over ? Duration : run - round * Duration;
        Apply(BackAndForth && round % 2 == 1 ? Duration - at : at, round);
        if (silent) return;
        step?.Invoke();
        if (!over || !Running) return;
        Running = false;
        done?.Invoke();
    }

    /// <summary>Lets a finished tween run once more within its sequence, from the same start values.</summary>
    internal virtual void Revive() => Running = true;

    /// <summary>Reads the start values.</summary>
    protected abstract void Begin();

    /// <summary>Shows the state at a time within one run.</summary>
    protected abstract void Apply(double time, int round);

    protected float Share(double time) => Duration <= 0 ? Easing(1) : Easing((float)Math.Clamp(time / Duration, 0, 1));

    internal bool OwnerGone => Owner is SceneObject { Destroyed: true } or Component { Destroyed: true };
}

/// <summary>Moves one value to a goal.</summary>
sealed class ValueTween<T> : Tween
{
    readonly Func<T> get;
    readonly Action<T> set;
    readonly Func<T, T> goal;
    readonly Func<T, T, float, T> mix;
    T from = default!, to = default!;

    public ValueTween(object? owner, Func<T> get, Action<T> set, Func<T, T> goal, Func<T, T, float, T> mix, double seconds)
    {
        Owner = owner;
        Duration = seconds;
        (this.get, this.set, this.goal, this.mix) = (get, set, goal, mix);
    }

    protected override void Begin()
    {
        from = get();
        to = goal(from);
    }

    protected override void Apply(double time, int round) => set(mix(from, to, Share(time)));
}

/// <summary>Changes nothing and takes no time: for callbacks, at once or after a delay.</summary>
sealed class Moment : Tween
{
    public Moment(object? owner) => Owner = owner;

    protected override void Begin() { }

    protected override void Apply(double time, int round) { }
}

/// <summary>A change that is a function of the time alone, around the values found at its start.</summary>
sealed class ShapeTween<T> : Tween
{
    readonly Func<T> get;
    readonly Action<T, float> show;
    T from = default!;

    public ShapeTween(object? owner, Func<T> get, Action<T, float> show, double seconds)
    {
        Owner = owner;
        Duration = seconds;
        (this.get, this.show) = (get, show);
        Ease(Engine.Ease.Linear);
    }

    /// <summary>The values found at the start, once it has begun.</summary>
    internal T From => from;
    internal bool HasBegun { get; private set; }

    protected override void Begin()
    {
        from = get();
        HasBegun = true;
    }

    protected override void Apply(double time, int round) => show(from, Share(time));
}
