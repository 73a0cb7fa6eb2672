using System.Collections;
using System.Numerics;
using Xunit;

namespace Starstack.Engine.Tests;

public sealed class TimeTests : IDisposable
{
    readonly Stage stage = new(new StageSettings { Assets = "." });
    readonly SceneObject node = new("node");

    public void Dispose() => stage.Dispose();

    void Steps(int count, double seconds = 0.1)
    {
        for (int i = 0; i < count; i++) stage.Step(seconds);
    }

    [Fact]
    public void Game_time_stops_until_every_holder_lets_go()
    {
        object lesson = new(), connection = new();
        Steps(5);
        stage.Clock.Holds.Add(lesson);
        stage.Clock.Holds.Add(connection);
        stage.Clock.Holds.Add(connection);
        Steps(5);
        stage.Clock.Holds.Remove(connection);
        Steps(5);
        Assert.Equal((0.5, 1.5), (stage.Clock.Time, stage.Clock.RealTime));
        stage.Clock.Holds.Remove(lesson);
        Steps(5);
        Assert.Equal((1, 2), (stage.Clock.Time, stage.Clock.RealTime));
    }

    [Fact]
    public void A_second_is_sixty_frames_whenever_it_begins()
    {
        for (int start = 0; start < 200; start++)
        {
            double began = stage.Clock.Time;
            int frames = 0;
            for (; stage.Clock.Time - began < 1; frames++) stage.Step();
            Assert.Equal(60, frames);
            stage.Step();
        }
    }

    [Fact]
    public void A_delayed_tween_starts_from_where_its_object_is_by_then_and_dies_with_it()
    {
        bool done = false;
        node.LocalMoveToX(10, 1).After(1).Ease(Ease.Linear).OnDone(() => done = true);
        Steps(5);
        node.LocalPosition = new Vector3(5, 0, 0);
        Steps(10);
        Assert.Equal(7.5f, node.LocalPosition.X, 0.01);
        Steps(5);
        Assert.True(done);

        var doomed = new SceneObject("doomed");
        doomed.LocalMoveToX(10, 1).OnDone(() => Assert.Fail("a dead object's tween completed"));
        doomed.DestroyNow();
        Steps(20);
        Assert.Equal(0, stage.Tweens.Count);
    }

    [Fact]
    public void A_sequence_runs_its_parts_in_order_and_loops()
    {
        var heard = new List<string>();
        var sequence = stage.Tweens.Sequence(node);
        sequence.Append(node.LocalMoveToX(10, 0.5).Ease(Ease.Linear)).Call(() => heard.Add("there"))
            .Append(node.LocalMoveToX(0, 0.5).Ease(Ease.Linear)).Join(node.ScaleTo(2, 0.5)).Call(() => heard.Add("back"));
        sequence.Loop(2);
        Steps(3);
        Assert.Equal(6, node.LocalPosition.X, 0.01);
        Steps(9);
        Assert.Equal(4, node.LocalPosition.X, 0.01);
        Steps(10);
        Assert.Equal(["there", "back", "there", "back"], heard);
        Assert.False(sequence.Running);
    }

    [Fact]
    public void Loops_make_each_call_once_even_in_a_long_frame()
    {
        int calls = 0;
        Sequence Beat() => stage.Tweens.Sequence(node).Wait(0.1).Call(() => calls++);
        Beat().Loop(5);
        stage.Step(1);
        Assert.Equal(5, calls);
        stage.Tweens.Sequence(node).Append(Beat().Loop(3)).Loop(2);
        Steps(70, 0.01);
        Assert.Equal(11, calls);
        var endless = Beat().Loop();
        Steps(25, 0.01);
        endless.Complete();
        Assert.Equal((14, false), (calls, endless.Running));
    }

    [Fact]
    public void Sequence_parts_run_in_order_of_time_even_in_a_long_frame()
    {
        var heard = new List<string>();
        Tween Say(string word) => stage.Tweens.Delay(0, () => heard.Add(word));
        stage.Tweens.Sequence(node).Insert(1, Say("b")).Insert(0.5, Say("a")).Append(Say("c"));
        stage.Step(3);
        Assert.Equal(["a", "b", "c"], heard);
    }

    [Fact]
    public void A_callback_can_kill_its_sequence_and_start_new_tweens()
    {
        var heard = new List<string>();
        var sequence = stage.Tweens.Sequence(node);
        sequence.Append(node.LocalMoveToX(10, 0.1)).Call(() =>
        {
            heard.Add("there");
            sequence.Kill();
            node.Active = false;
            node.LocalMoveToX(0, 0.1).OnDone(() => heard.Add("home"));
        }).Call(() => heard.Add("too late")).OnDone(() => heard.Add("too late"));
        Steps(5);
        Assert.Equal(["there", "home"], heard);

        int pulses = 0;
        void Pulse()
        {
            if (++pulses < 100) node.ScaleTo(pulses, 1).OnDone(Pulse);
        }
        Pulse();
        node.KillTweens(complete: true);
        Assert.Equal(2, pulses);
    }

    [Fact]
    public void A_loop_back_and_forth_returns_the_same_way()
    {
        stage.Tweens.Sequence(node).Append(node.LocalMoveToX(10, 1).Ease(Ease.Linear)).Loop(0, backAndForth: true);
        Steps(15);
        Assert.Equal(5, node.LocalPosition.X, 0.01);
        Steps(10);
        Assert.Equal(5, node.LocalPosition.X, 0.01);
        Steps(2);
        Assert.Equal(7, node.LocalPosition.X, 0.01);
    }

    [Fact]
    public void Killed_tweens_complete_on_request()
    {
        int done = 0;
        node.LocalMoveToX(10, 1).OnDone(() => done++);
        node.KillTweens();
        Assert.Equal((0, 0f), (done, node.LocalPosition.X));
        node.LocalMoveToX(10, 1).OnDone(() => done++);
        node.KillTweens(complete: true);
        Assert.Equal((1, 10f), (done, node.LocalPosition.X));

        // A completion requested in the middle of a step also happens once.
        int steps = 0;
        node.LocalMoveToX(20, 1).OnDone(() => done++).OnStep(() =>
        {
            if (++steps < 9) node.KillTweens(complete: true);
        });
        Steps(1);
        Assert.Equal((2, 20f, 2), (done, node.LocalPosition.X, steps));
    }

    [Fact]
    public void Shakes_and_punches_end_where_they_began()
    {
        node.LocalPosition = new Vector3(3, 4, 0);
        node.Punch(new Vector3(20, 0, 0), 0.5);
        Steps(2);
        Assert.NotEqual(new Vector3(3, 4, 0), node.LocalPosition);
        Steps(5);
        node.Shake(new Vector3(9), 0.5);
        Steps(6);
        Assert.Equal(new Vector3(3, 4, 0), node.LocalPosition);

        // Several at once, as by quick taps, don't carry the node away.
        node.Punch(new Vector3(20, 0, 0), 0.5, vibrations: 3);
        Steps(1);
        node.Punch(new Vector3(20, 0, 0), 0.5, vibrations: 3);
        Steps(7);
        Assert.Equal(new Vector3(3, 4, 0), node.LocalPosition);

        // On a canvas, this also holds when the anchor moves.
        var screen = new SceneObject("screen");
        var corner = new SceneObject("corner", screen);
        corner.Box.AnchorMin = corner.Box.AnchorMax = Vector2.One;
        corner.Box.Anchored = new Vector2(0.1f, -33.7f);
        corner.Punch(new Vector3(20, 0, 0), 0.5);
        Steps(2);
        screen.Box.Size = new Vector2(777.7f, 333.3f);
        Steps(5);
        Assert.Equal(new Vector2(0.1f, -33.7f), corner.Box.Anchored);
    }

    sealed class Worker : Component;

    [Fact]
    public void A_waiting_routine_continues_on_time_but_ends_when_its_object_hides()
    {
        var log = new List<string>();
        var owner = node.Add<Worker>();
        owner.Run(Work(log));
        Assert.Equal(["first"], log);
        Steps(6);
        Assert.Equal(["first", "second"], log);
        node.Active = false;
        Steps(20);
        node.Active = true;
        Steps(20);
        Assert.Equal(["first", "second"], log);

        static IEnumerator Work(List<string> log)
        {
            log.Add("first");
            yield return Wait.Seconds(0.5);
            log.Add("second");
            yield return Wait.RealSeconds(1);
            log.Add("third");
        }
    }

    sealed class Walker : Component
    {
        public readonly List<long> Frames = [];
        public bool Go = true;

        protected override void OnFrame()
        {
            if (Go) Run(Walk());
            Go = false;
        }

        IEnumerator Walk()
        {
            for (var pause = Wait.Seconds(0.2); ; Frames.Add(Object.Stage.Clock.Frame))
            {
                yield return null;
                Frames.Add(Object.Stage.Clock.Frame);
                yield return pause;
            }
        }
    }

    [Fact]
    public void A_routine_waits_whole_frames_and_ends_when_its_node_hides()
    {
        var walker = node.Add<Walker>();
        Steps(7);
        Assert.Equal([2, 4, 5, 7], walker.Frames);
        node.Active = false;
        node.Active = true;
        Steps(5);
        Assert.Equal(4, walker.Frames.Count);
    }

    [Fact]
    public void Repeated_calls_continue_while_the_game_is_held()
    {
        int calls = 0;
        stage.Clock.Holds.Add(this);
        var owner = node.Add<Worker>();
        owner.RepeatCall(() => calls++, 0.5, 0.1);
        Steps(75, 0.01);
        Assert.Equal(3, calls);
        owner.CancelRepeat();
        Steps(10);
        Assert.Equal(3, calls);
    }

    [Fact]
    public void A_failing_timer_does_not_stop_the_others()
    {
        int calls = 0;
        stage.Log.Output = null;
        stage.Timers += () => throw new InvalidOperationException();
        node.Add<Worker>().RepeatCall(() => calls++, 0.1, 0.1);
        Steps(3);
        Assert.Equal((3, 3), (calls, stage.Log.Errors));
    }
}
