using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Bench;

/// <summary>What everything is built on: events and timers.</summary>
static class CoreFigures
{
    const int Listeners = 10, Timers = 1000;

    public static void Measure()
    {
        using var stage = new Stage();
        // Each endless timer is logged.
        stage.Log.Output = null;
        int heard = 0;
        for (int i = 0; i < Listeners; i++)
        {
            int own = i;
            EventManager.AddListener("bench", _ => heard += own);
        }
        for (int i = 0; i < Timers; i++)
        {
            int own = i;
            GameTimerManager.instance.DoTimer(1e6f, _ => heard += own, 0);
        }
        Print($"an event for {Listeners} listeners", Timing.Of(() => EventManager.Dispatch("bench")));
        Print($"a frame of {Timers} idle timers", Timing.Of(GameTimerManager.instance.OnUpdate));
    }

    static void Print(string what, Timing timing) =>
        Console.WriteLine($"{what}: {timing.Median * 1000:0.00} µs, {timing.Allocated:0} bytes");
}
