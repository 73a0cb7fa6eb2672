using System.Collections;
using System.Runtime.CompilerServices;
using Starstack.Engine;
using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Starstack.Game.Tests;

static class BeforeAllTests
{
    /// <summary>
    /// Loads the game before the first test. Loading replaces the current set of tables, and with it any rows that a test has
    /// put there.
    /// </summary>
    [ModuleInitializer]
    internal static void LoadGame() => RuntimeHelpers.RunModuleConstructor(typeof(ConfigManager).Module.ModuleHandle);
}

public sealed class CoreTests : IDisposable
{
    readonly Stage stage = new(new StageSettings { Assets = "." });

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Managers_are_made_once_a_run_and_live_under_Boot()
    {
        var timers = GameTimerManager.instance;
        Assert.Same(timers, GameTimerManager.instance);
        Assert.Equal("Boot/EventManager", EventManager.Instance.Object.Path);
        using var next = new Stage(new StageSettings { Assets = "." });
        Assert.NotSame(timers, GameTimerManager.instance);
    }

    [Fact]
    public void Background_tasks_continue_while_the_game_is_held()
    {
        int told = 0;
        var steps = Steps();
        stage.Clock.Holds.Add(this);
        BackgroundTaskManager.Instance.StartBackgroundTask(steps);
        Run(0.6);
        Assert.Equal(1, told);
        BackgroundTaskManager.Instance.StopBackgroundTask(steps);
        Run(0.6);
        Assert.Equal(1, told);

        IEnumerator Steps()
        {
            for (; ; told++)
            {
                yield return null;
                yield return Wait.Seconds(0.5);
            }
        }

        void Run(double seconds)
        {
            for (double left = seconds; left > 0; left -= Clock.FrameLength) stage.Step();
        }
    }

    [Fact]
    public void Listeners_hear_events_in_the_order_they_were_added()
    {
        var heard = "";
        void A(object? _) => heard += "A";
        void B(object? _) => heard += "B";
        void Leave(object? _) { heard += "L"; EventManager.RemoveListener("x", Leave); }
        EventManager.AddListener("x", A);
        EventManager.AddListener("x", A);
        EventManager.Dispatch("x");
        Assert.Equal("A", heard);
        heard = "";
        EventManager.AddListener("x", Leave);
        EventManager.AddListener("x", B);
        EventManager.AddListener("x", A);
        EventManager.Dispatch("x");
        EventManager.Dispatch("x");
        Assert.Equal("ALBAABA", heard);
    }

    [Fact]
    public void A_failing_listener_stops_the_dispatch()
    {
        int calls = 0;
        EventManager.AddListener("x", _ => throw new InvalidOperationException());
        EventManager.AddListener("x", _ => calls++);
        Assert.Throws<InvalidOperationException>(() => EventManager.Dispatch("x"));
        Assert.Equal(0, calls);
    }

    [Fact]
    public void A_late_event_reaches_those_who_listened_when_it_was_sent()
    {
        var events = new EventDispatcher<string>();
        var heard = new List<object?>();
        void Listen(object? args)
        {
            heard.AddRange((object?[])args!);
            if (heard.Count < 4) events.DispatchLate("x", heard.Count);
        }
        events.DispatchLate("x", "nobody listens yet");
        events.AddListener("x", Listen);
        events.DispatchLate("x", 7);
        events.RemoveListener("x", Listen);
        events.AddListener("x", Listen);
        Assert.Empty(heard);
        events.LocalUpdate();
        Assert.Equal(["x", 7], heard);
        events.LocalUpdate();
        Assert.Equal(["x", 7, "x", 2], heard);
        events.DispatchLate("x", 8);
        events.RemoveAllListener();
        events.LocalUpdate();
        events.Dispatch("x", null);
        Assert.Equal(4, heard.Count);
    }

    [Fact]
    public void Timers_complete_after_their_last_call_and_catch_up_by_one_call_a_frame()
    {
        var timers = GameTimerManager.instance;
        timers.OnInit();
        stage.Timers += timers.OnUpdate;
        var fired = new List<double>();
        int done = 0;
        void Fire(float _) => fired.Add(Math.Round(stage.Clock.RealTime, 1));
        int id = timers.DoTimer(1, Fire, 5, () => done++);
        Assert.Equal(-1, timers.DoTimer(1, Fire));
        for (int i = 0; i < 10; i++) stage.Step(0.1);
        stage.Step(3.2);
        for (int i = 0; i < 12; i++) stage.Step(0.1);
        Assert.Equal([1, 4.2, 4.3, 4.4, 5], fired);
        Assert.Equal((1, false, false), (done, timers.IsExists(id), timers.Remove(id)));
        Assert.True(timers.DoTimer(1, Fire) > id);
    }

    [Fact]
    public void A_timer_that_always_fails_does_not_stop_the_others()
    {
        stage.Log.Output = null;
        stage.Timers += GameTimerManager.instance.OnUpdate;
        int calls = 0;
        GameTimerManager.instance.DoFrame(1, _ => throw new InvalidOperationException(), 3, () => calls += 10);
        GameTimerManager.instance.DoFrame(1, _ => calls++, 0);
        for (int i = 0; i < 5; i++) stage.Step();
        Assert.Equal((15, 3), (calls, stage.Log.Errors));
    }

    [Fact]
    public void Step_callbacks_run_once_at_their_step_at_any_frame_rate()
    {
        stage.Log.Output = null;
        var steps = GameFrameManager.Instance;
        steps.OnInit();
        var called = new List<int>();
        void Again(int step)
        {
            called.Add(step);
            steps.AddFrameEvent(0, Again);
        }
        steps.AddFrameEvent(2, called.Add);
        steps.AddFrameEvent(5, _ => throw new InvalidOperationException());
        steps.AddFrameEvent(5, called.Add);
        steps.AddFrameEvent(6, called.Add);
        for (int i = 0; i < 4; i++) stage.Step(0.02);
        Assert.Equal((2, 2), (steps.GetCurrentFrame(), called.Single()));
        stage.Step(0.1);
        Assert.Equal([2, 5], called);
        steps.RemoveFrameEvent(called.Add);
        steps.AddFrameEvent(1, Again);
        stage.Step(0.033);
        stage.Step(0.033);
        Assert.Equal([2, 5, 6, 6, 7], called);
        Assert.Equal([1, 2, 3], new[] { 0, 33, 66 }.Select(time => GameFrameManager.ToFrame(time)));
    }

    [Fact]
    public void Stopwatches_run_while_the_game_is_held_or_the_machine_sleeps()
    {
        var watches = GameRecordTimeManger.Instance.GetTracker();
        stage.Clock.Holds.Add(this);
        watches.Start("a");
        stage.Clock.Miss(2);
        watches.Start("b");
        stage.Step(1);
        Assert.Equal((3, 1, 0), (watches.GetElapsed("a"), watches.GetElapsed("b"), watches.GetElapsed("c")));
        watches.Start("a");
        watches.Remove("b");
        stage.Step(1);
        watches.Reset("b");
        Assert.Equal((1, 0), (watches.GetElapsed("a"), watches.GetElapsed("b")));
    }

    [Fact]
    public void Idle_timers_and_events_allocate_nothing()
    {
        stage.Log.Output = null;
        var timers = GameTimerManager.instance;
        for (int i = 0; i < 1000; i++)
        {
            int own = i;
            timers.DoTimer(1000, _ => own++, 0);
            if (i < 10) EventManager.AddListener("x", _ => own++);
        }
        void Work()
        {
            timers.OnUpdate();
            EventManager.Dispatch("x");
            EventName.PlaySkillRange.Raise(5); // has no listener
        }
        Assert.Equal(0, Memory.AllocatedBy(Work));
    }
}
