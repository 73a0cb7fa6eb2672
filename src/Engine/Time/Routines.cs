using System.Collections;

namespace Starstack.Engine;

/// <summary>
/// Methods of components that pause: <c>yield return null</c> waits for the next frame,
/// <see cref="Wait"/> for a time, another <see cref="Routine"/> for its end.
/// </summary>
public sealed class Routines
{
    readonly List<Routine> running = [];

    internal Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.Object.Shown)
        {
            running.Add(routine);
            routine.Advance();
        }
        else routine.Stop();
        return routine;
    }

    internal void StopAll(Component owner)
    {
        foreach (var routine in running)
            if (routine.Owner == owner) routine.Stop();
    }

    internal void Step(Clock clock)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.OwnerLeft) routine.Stop();
            if (!routine.Done && routine.IsDue(clock)) routine.Advance();
        }
        running.RemoveAll(r => r.Done);
    }
}

public sealed class Routine
{
    readonly IEnumerator steps;
    readonly int hidings;
    readonly long began;
    object? waitsFor;
    double left;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        this.steps = steps;
        hidings = owner.Object.Stage.Hidings;
        began = owner.Object.Stage.Clock.Frame;
    }

    public bool Done { get; private set; }
    internal Component Owner { get; }

    /// <summary>Whether the owner is gone, or was hidden since the start. Even if it is shown again, other code may use it now.</summary>
    internal bool OwnerLeft => Owner.Destroyed || Owner.Object.LastHiding > hidings;

    public void Stop() => Done = true;

    /// <summary>Counts a frame of its pause, and tells whether that is over. The routine's first frame doesn't count.</summary>
    internal bool IsDue(Clock clock) => clock.Frame != began && waitsFor switch
    {
        Wait wait => (left -= wait.Real ? clock.RealDelta : clock.Delta) <= 1e-9,
        Routine other => other.Done,
        _ => true,
    };

    internal void Advance()
    {
        try
        {
            if (!steps.MoveNext())
            {
                Done = true;
                return;
            }
            waitsFor = steps.Current;
            left = waitsFor is Wait wait ? wait.Length : 0;
        }
        catch (Exception error)
        {
            Done = true;
            Stage.Current.Log.Write(error);
        }
    }
}

/// <summary>A pause inside a routine.</summary>
public sealed class Wait
{
    Wait(double seconds, bool real) => (Length, Real) = (seconds, real);

    internal double Length { get; }
    internal bool Real { get; }

    public static Wait Seconds(double seconds) => new(seconds, false);
    public static Wait RealSeconds(double seconds) => new(seconds, true);

    /// <summary>The same pause in real time, which also passes while the game's time is held.</summary>
    public Wait InRealTime => new(Length, true);
}
