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
        if (!owner.Object.Shown)
        {
            routine.Stop();
            return routine;
        }
        if (routine.Advance()) running.Add(routine);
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
            if (routine.Owner.Destroyed || !routine.Owner.Object.Shown) routine.Stop();
            if (!routine.Done && routine.IsDue(clock)) routine.Advance();
        }
        running.RemoveAll(r => r.Done);
    }
}

public sealed class Routine
{
    readonly IEnumerator steps;
    object? waitsFor;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        this.steps = steps;
    }

    public bool Done { get; private set; }
    internal Component Owner { get; }

    public void Stop() => Done = true;

    internal bool IsDue(Clock clock) => waitsFor switch
    {
        Wait wait => wait.Pass(clock),
        Routine other => other.Done,
        _ => true,
    };

    internal bool Advance()
    {
        try
        {
            if (steps.MoveNext()) waitsFor = steps.Current;
            else Done = true;
        }
        catch (Exception error)
        {
            Done = true;
            Stage.Current.Log.Write(error);
        }
        return !Done;
    }
}

/// <summary>A pause inside a routine.</summary>
public sealed class Wait
{
    readonly bool real;
    double left;

    Wait(double seconds, bool real)
    {
        left = seconds;
        this.real = real;
    }

    public static Wait Seconds(double seconds) => new(seconds, false);
    public static Wait RealSeconds(double seconds) => new(seconds, true);

    internal bool Pass(Clock clock) => (left -= real ? clock.RealDelta : clock.Delta) <= 1e-9;
}
