using System.Collections;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Runs routines that go on while game time is paused: all their waits are in real time.</summary>
public sealed class BackgroundTaskManager : MonoSingleton<BackgroundTaskManager>
{
    readonly Dictionary<IEnumerator, Routine> running = [];

    public void StartBackgroundTask(IEnumerator steps)
    {
        var routine = Run(RunTask(steps));
        if (!routine.Done) running[steps] = routine;
    }

    public void StopBackgroundTask(IEnumerator steps)
    {
        if (running.Remove(steps, out var routine)) routine.Stop();
    }

    /// <summary>Runs a routine. Where it yields null, it waits for as much real time as has passed since its previous step.</summary>
    IEnumerator RunTask(IEnumerator steps)
    {
        double last = Object.Stage.Clock.RealTime;
        while (steps.MoveNext())
        {
            double now = Object.Stage.Clock.RealTime;
            yield return steps.Current switch { null => Wait.RealSeconds(now - last), Wait wait => wait.InRealTime, var other => other };
            last = now;
        }
        running.Remove(steps);
    }
}
