namespace Starstack.Engine;

/// <summary>Tweens, pauses and calls in order. Like any tween it can loop, be paused, killed and completed.</summary>
public sealed class Sequence : Tween
{
    readonly List<(double Start, Tween Tween)> parts = [];
    double lastStart, shown;
    int run;

    internal Sequence(object? owner)
    {
        Owner = owner;
        Ease(Engine.Ease.Linear);
    }

    /// <summary>Adds a tween after everything so far.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Adds a tween that starts together with the tween or pause added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Insert(double time, Tween tween)
    {
        tween.IsPart = true;
        // Sorted by time: a long frame may pass several.
        int at = parts.Count;
        while (at > 0 && parts[at - 1].Start > time) at--;
        parts.Insert(at, (time, tween));
        lastStart = time;
        Duration = Math.Max(Duration, time + tween.Total);
        return this;
    }

    public Sequence Wait(double seconds)
    {
        lastStart = Duration;
        Duration += seconds;
        return this;
    }

    public Sequence Call(Action call) => Append(new Moment(Owner).OnDone(call));

    protected override void Begin() { }

    protected override void Apply(double time, int round)
    {
        // Each run ends in full, whatever the frame's length, before the next begins.
        for (; run < round; run++)
        {
            Show(BackAndForth && run % 2 == 1 ? 0 : Duration);
            if (!Running) return;
            if (!BackAndForth) RewindParts();
        }
        Show(time);
    }

    void Show(double time)
    {
        if (time < shown) ShowBackwards(time);
        else
            for (int i = 0; i < parts.Count && Running; i++)
            {
                var (start, tween) = parts[i];
                if (tween.Running && time >= start - 1e-9 && !tween.OwnerGone) tween.Seek(time - start);
            }
        shown = time;
    }

    void ShowBackwards(double time)
    {
        for (int i = parts.Count - 1; i >= 0; i--)
        {
            var (start, tween) = parts[i];
            if (time >= start + tween.Total || shown <= start || tween.OwnerGone) continue;
            tween.Seek(Math.Max(0, time - start), silent: true);
            tween.Revive();
        }
    }

    void RewindParts()
    {
        shown = 0;
        for (int i = parts.Count - 1; i >= 0; i--)
        {
            parts[i].Tween.Seek(0, silent: true);
            parts[i].Tween.Revive();
        }
    }

    internal override void Revive()
    {
        base.Revive();
        run = 0;
        RewindParts();
    }
}
