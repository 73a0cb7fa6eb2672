namespace Starstack.Engine;

/// <summary>
/// A living figure: it plays one animation after another and reports what happens in them. An animation played once reports its key
/// frames, its end and its completion, in this order; a loop reports a completion each time round and no end; a replaced animation
/// reports only its end. Each ends once, and a long frame skips nothing.
/// </summary>
public sealed partial class Skeleton(SkeletonData data)
{
    readonly List<AnimationEntry> queue = [];

    public SkeletonData Data => data;

    /// <summary>The component that shows it. If a listener hides that, the rest of the frame is skipped.</summary>
    internal Component? Owner { get; init; }

    public Listeners<AnimationEntry> Started { get; } = new();
    public Listeners<AnimationEntry> Ended { get; } = new();
    public Listeners<AnimationEntry> Completed { get; } = new();
    public Listeners<KeyFrame> KeyFrames { get; } = new();

    /// <summary>Its speed: 1 is normal, 0 holds it still.</summary>
    public double TimeScale { get; set; } = 1;

    /// <summary>The animation that plays now. When it has ended, its last picture stays until another one plays.</summary>
    public AnimationEntry? Current { get; private set; }

    /// <summary>Plays an animation from the start, in place of the current and all queued ones. No old pose remains.</summary>
    public AnimationEntry Play(string animation, bool loop = false)
    {
        queue.Clear();
        return Begin(Entry(animation, loop));
    }

    /// <summary>Plays an animation after those before it have finished; after a loop, at the end of its current round.</summary>
    public AnimationEntry Queue(string animation, bool loop = false)
    {
        // If the current one has ended but others are queued, the next of them is about to start.
        if (queue.Count == 0 && Current is null or { Ended: true }) return Play(animation, loop);
        var entry = Entry(animation, loop);
        queue.Add(entry);
        return entry;
    }

    AnimationEntry Entry(string animation, bool loop)
    {
        if (data.Find(animation) is { } found) return new AnimationEntry(found, loop);
        // Code waiting for the animation to end must not wait forever.
        if (data != SkeletonData.Empty) Stage.Current.Log.WarnOnce($"the figure {data.Name} has no animation \"{animation}\"");
        return new AnimationEntry(new SkeletonAnimation(animation, 0, [], []), loop);
    }

    AnimationEntry Begin(AnimationEntry entry)
    {
        var former = Current;
        Current = entry;
        posed = false;
        if (former != null) End(former);
        // A listener of Ended may have played something else.
        if (Current == entry) Started.Raise(entry);
        return entry;
    }

    void End(AnimationEntry entry)
    {
        if (entry.Ended) return;
        entry.Ended = true;
        Ended.Raise(entry);
    }

    /// <summary>Lets time pass. An animation that a listener starts gets the rest of the frame.</summary>
    public void Step(double seconds)
    {
        Age += seconds * TimeScale;
        while (seconds > 0 && TimeScale > 0 && Owner is null or { Live: true } && Current is { Ended: false } entry)
        {
            posed = false;
            double next = NextMoment(entry), needed = (next - entry.Time) / TimeScale;
            // A little tolerance, or ten steps of 0.1 would miss what happens at 1.
            if (needed > seconds + 1e-9)
            {
                entry.Time += seconds * TimeScale;
                return;
            }
            entry.Time = next;
            seconds -= needed;
            if (entry.EventsRaised < entry.Animation.Events.Length)
                KeyFrames.Raise(new KeyFrame(entry, entry.Animation.Events[entry.EventsRaised++].Name));
            else Finish(entry);
        }
    }

    static double NextMoment(AnimationEntry entry) =>
        entry.EventsRaised < entry.Animation.Events.Length ? entry.Animation.Events[entry.EventsRaised].Time : entry.Animation.Length;

    void Finish(AnimationEntry entry)
    {
        if (entry.Loop && queue.Count == 0) (entry.Time, entry.EventsRaised) = (0, 0);
        else End(entry);
        Completed.Raise(entry);
        if (Current != entry || queue.Count == 0) return;
        var next = queue[0];
        queue.RemoveAt(0);
        Begin(next);
    }
}
