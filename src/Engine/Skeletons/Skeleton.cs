namespace Starstack.Engine;

/// <summary>
/// A living figure: it plays one animation after the other and tells what happens in them. A single playing reports its
/// key frames, its end and its completion, in this order; a loop reports a completion each time round and no end; a
/// playing that is replaced reports only its end. Each ends once, and a long frame leaves nothing out.
/// </summary>
public sealed partial class Skeleton(SkeletonData data)
{
    readonly List<AnimationEntry> queue = [];

    public SkeletonData Data => data;

    /// <summary>The component that shows it. A listener may hide that: then the rest of the frame is lost.</summary>
    internal Component? Owner { get; init; }

    public Listeners<AnimationEntry> Started { get; } = new();
    public Listeners<AnimationEntry> Ended { get; } = new();
    public Listeners<AnimationEntry> Completed { get; } = new();
    public Listeners<KeyFrame> KeyFrames { get; } = new();

    /// <summary>How fast its time passes beside the game's; 0 holds it still.</summary>
    public double TimeScale { get; set; } = 1;

    /// <summary>What plays now; a single playing stays on its last picture when nothing follows.</summary>
    public AnimationEntry? Current { get; private set; }

    /// <summary>Plays an animation from its beginning, in place of all that played or waited. Nothing of the former pose remains.</summary>
    public AnimationEntry Play(string animation, bool loop = false)
    {
        queue.Clear();
        return Begin(Entry(animation, loop));
    }

    /// <summary>Plays an animation as soon as those before it have run out; after a loop, at the end of its present round.</summary>
    public AnimationEntry Queue(string animation, bool loop = false)
    {
        // While others wait, the next of them is about to begin.
        if (queue.Count == 0 && Current is null or { Ended: true }) return Play(animation, loop);
        var entry = Entry(animation, loop);
        queue.Add(entry);
        return entry;
    }

    AnimationEntry Entry(string animation, bool loop)
    {
        if (data.Find(animation) is { } found) return new AnimationEntry(found, loop);
        // Whoever waits for the end of an animation must not wait for ever.
        if (data != SkeletonData.Empty) Stage.Current.Log.WarnOnce($"the figure {data.Name} has no animation \"{animation}\"");
        return new AnimationEntry(new SkeletonAnimation(animation, 0, [], []), loop);
    }

    AnimationEntry Begin(AnimationEntry entry)
    {
        var former = Current;
        Current = entry;
        posed = false;
        if (former != null) End(former);
        // Who hears of the end may have played something else.
        if (Current == entry) Started.Raise(entry);
        return entry;
    }

    void End(AnimationEntry entry)
    {
        if (entry.Ended) return;
        entry.Ended = true;
        Ended.Raise(entry);
    }

    /// <summary>Lets time pass. What a listener plays on the way gets the rest of the frame.</summary>
    public void Step(double seconds)
    {
        Age += seconds * TimeScale;
        while (seconds > 0 && TimeScale > 0 && Owner is null or { Live: true } && Current is { Ended: false } entry)
        {
            posed = false;
            double next = NextMoment(entry), needed = (next - entry.Time) / TimeScale;
            // A hair of tolerance, or ten steps of 0.1 would miss what happens at 1.
            if (needed > seconds + 1e-9)
            {
                entry.Time += seconds * TimeScale;
                return;
            }
            entry.Time = next;
            seconds -= needed;
            if (entry.Told < entry.Animation.Events.Length) KeyFrames.Raise(new KeyFrame(entry, entry.Animation.Events[entry.Told++].Name));
            else Finish(entry);
        }
    }

    static double NextMoment(AnimationEntry entry) =>
        entry.Told < entry.Animation.Events.Length ? entry.Animation.Events[entry.Told].Time : entry.Animation.Length;

    void Finish(AnimationEntry entry)
    {
        if (entry.Loop && queue.Count == 0) (entry.Time, entry.Told) = (0, 0);
        else End(entry);
        Completed.Raise(entry);
        if (Current != entry || queue.Count == 0) return;
        var next = queue[0];
        queue.RemoveAt(0);
        Begin(next);
    }
}
