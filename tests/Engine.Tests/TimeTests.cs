using System.Collections;
using System.Numerics;
using Starstack.Engine;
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
    public void Fixed_steps_follow_scaled_time()
    {
        var counter = node.Add<Counter>();
        Steps(10);
        Assert.Equal(50, counter.Fixed);
        stage.Clock.Scale = 0;
        Steps(10);
        Assert.Equal((50, 20), (counter.Fixed, counter.Frames));
    }

    sealed class Counter : Component
    {
        public int Fixed, Frames;
        protected override void OnFixedStep() => Fixed++;
        protected override void OnFrame() => Frames++;
    }

    [Fact]
    public void A_tween_reads_its_start_when_its_turn_comes_and_dies_with_its_object()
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
    public void Back_and_forth_returns_the_same_way()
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
    public void Killing_completes_only_when_asked()
    {
        int done = 0;
        node.LocalMoveToX(10, 1).OnDone(() => done++);
        node.KillTweens();
        Assert.Equal((0, 0f), (done, node.LocalPosition.X));
        node.LocalMoveToX(10, 1).OnDone(() => done++);
        node.KillTweens(complete: true);
        Assert.Equal((1, 10f), (done, node.LocalPosition.X));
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
    }

    [Fact]
    public void Routines_wait_and_end_when_their_object_hides()
    {
        var log = new List<string>();
        var owner = node.Add<Counter>();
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

    [Fact]
    public void Repeated_calls_run_on_real_time()
    {
        int calls = 0;
        stage.Clock.Scale = 0;
        // Whose call fails holds up nobody else.
        stage.Log.Output = null;
        stage.Timers += () => throw new InvalidOperationException();
        var owner = node.Add<Counter>();
        owner.RepeatCall(() => calls++, 0.5, 0.1);
        Steps(75, 0.01);
        Assert.Equal(3, calls);
        owner.CancelRepeat();
        Steps(10);
        Assert.Equal(3, calls);
    }
}
