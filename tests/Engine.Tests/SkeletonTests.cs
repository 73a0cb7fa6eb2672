using System.Numerics;
using Xunit;

namespace Starstack.Engine.Tests;

public sealed class SkeletonTests : IDisposable
{
    readonly Stage stage = new(new StageSettings { Assets = "." });
    readonly List<string> told = [], seen = [];

    public void Dispose() => stage.Dispose();

    static SkeletonData Data(string json)
    {
        var file = Path.Combine(Path.GetTempPath(), $"figure-{Guid.NewGuid():n}.json");
        File.WriteAllText(file, json);
        try
        {
            return new SkeletonLibrary([file]).Find("figure")!;
        }
        finally
        {
            File.Delete(file);
        }
    }

    static readonly SkeletonData Fighter = Data("""
        {
          "figure": {"like": ["model"], "bones": {"arm": {"at": [-10, -50]}, "hand": {"at": [-40, -50], "under": "arm"}},
            "target": {"at": [-100, -50], "bones": {"arm": 1}},
            "animations": {"attack": {"aims": true, "bones": {"arm": {"turn": [[0, 90]]}}}}},
          "model": {"animations": {
            "idle": {"time": 1, "loop": true},
            "attack": {"time": 1, "events": [[0.4, "castEvent"], [0.6, "hitEvent"]], "bones": {"arm": {"turn": [[0, 0], [1, 10]], "move": [[0, 0, 0], [1, 8, 0, "even"]]}, "tail": {"turn": [[0, 5]]}}}
          }}
        }
        """);

    Skeleton Listen(SkeletonData data)
    {
        var figure = new SceneObject("figure").Add<WorldSkeleton>();
        figure.Data = data;
        var skeleton = figure.Skeleton;
        skeleton.Started.Add(e => told.Add($"{e.Name} starts"));
        skeleton.Ended.Add(e => told.Add($"{e.Name} ends"));
        skeleton.Completed.Add(e => told.Add($"{e.Name} is complete"));
        skeleton.KeyFrames.Add(k => told.Add(k.Name));
        return skeleton;
    }

    string Told()
    {
        var all = string.Join(", ", told);
        told.Clear();
        return all;
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.35)]
    [InlineData(5)]
    public void An_animation_reports_its_events_in_order_at_any_frame_rate(double frame)
    {
        Listen(Fighter).Play("attack");
        for (double time = 0; time < 3; time += frame) stage.Step(frame);
        Assert.Equal("attack starts, castEvent, hitEvent, attack ends, attack is complete", Told());
    }

    [Fact]
    public void A_loop_reports_each_completed_round_and_ends_only_when_replaced()
    {
        var skeleton = Listen(Fighter);
        var first = skeleton.Play("attack", loop: true);
        stage.Step(2.5);
        Assert.Equal("attack starts, castEvent, hitEvent, attack is complete, castEvent, hitEvent, attack is complete, castEvent", Told());
        var second = skeleton.Play("attack");
        Assert.NotSame(first, second);
        Assert.Equal("attack ends, attack starts", Told());
    }

    [Fact]
    public void Queued_animations_begin_when_the_current_one_ends()
    {
        var skeleton = Listen(Fighter);
        skeleton.Play("attack");
        var idle = skeleton.Queue("idle", loop: true);
        stage.Step(1.25);
        Assert.Equal("attack starts, castEvent, hitEvent, attack ends, attack is complete, idle starts", Told());
        Assert.Same(idle, skeleton.Current);
        Assert.Equal(0.25, idle.Time, 6);
    }

    [Fact]
    public void A_figure_returns_to_its_looping_animation_through_a_transition()
    {
        var data = Data(
            """{"figure": {"animations": {"idle": {"time": 1}, "sleep": {"time": 1}, "attack": {"time": 1}, "lie down": {"time": 1}}}}""");
        data.Transitions.Add(new AnimationTransition("attack", "sleep", "lie down"));
        data.Transitions.Add(new AnimationTransition("idle", "sleep", "lie down"));
        var skeleton = Listen(data);
        skeleton.Started.Add(entry => seen.Add(entry.Name));
        skeleton.PlayNewAnimation("idle");
        skeleton.PlayOneShot("attack");
        stage.Step(1.5);
        skeleton.PlayNewAnimation("sleep");
        stage.Step(1.5);
        skeleton.PlayOneShot("attack");
        stage.Step(3.5);
        Assert.Equal(["idle", "attack", "idle", "lie down", "sleep", "attack", "lie down", "sleep"], seen);
        Assert.True(skeleton.Current!.Loop);
    }

    [Fact]
    public void An_animation_queued_on_completion_plays_last_even_if_a_listener_fails()
    {
        var skeleton = Listen(Fighter);
        stage.Log.Output = null;
        skeleton.Play("idle");
        skeleton.Queue("attack");
        void Fail(AnimationEntry entry)
        {
            skeleton.Completed.Remove(Fail);
            skeleton.Queue("idle");
            throw new InvalidOperationException("oops");
        }
        skeleton.Completed.Add(Fail);
        stage.Step(1.1);
        stage.Step(1.1);
        Assert.Equal(
            "idle starts, idle ends, idle is complete, attack starts, castEvent, hitEvent, attack ends, attack is complete, idle starts",
            Told());
    }

    [Fact]
    public void Listeners_can_start_animations_and_unsubscribe()
    {
        var skeleton = Listen(Fighter);
        var figure = stage.FindComponent<WorldSkeleton>()!;
        void Stop(KeyFrame key)
        {
            skeleton.KeyFrames.Remove(Stop);
            skeleton.Play("idle");
        }
        skeleton.KeyFrames.Add(Stop);
        skeleton.Completed.Add(entry =>
        {
            if (entry.Name == "idle") figure.Object.Active = false;
        });
        skeleton.Play("attack");
        stage.Step(10);
        Assert.Equal("attack starts, castEvent, attack ends, idle starts, idle ends, idle is complete", Told());
    }

    [Fact]
    public void A_figure_hidden_by_a_listener_reports_no_more_events()
    {
        var skeleton = Listen(Fighter);
        var figure = stage.FindComponent<WorldSkeleton>()!;
        skeleton.Completed.Add(_ => figure.Object.Active = false);
        skeleton.Play("attack", loop: true);
        stage.Step(5);
        Assert.Equal("attack starts, castEvent, hitEvent, attack is complete", Told());
    }

    [Fact]
    public void A_missing_animation_ends_at_once()
    {
        var skeleton = Listen(Fighter);
        Assert.False(Fighter.Has("dance"));
        Assert.Equal(0, Fighter.Length("dance"));
        stage.Log.Output = null;
        skeleton.Play("dance");
        stage.Step(0.02);
        Assert.Equal("dance starts, dance ends, dance is complete", Told());
    }

    [Fact]
    public void A_time_scale_stops_a_figure_or_speeds_it_up()
    {
        var skeleton = Listen(Fighter);
        var entry = skeleton.Play("idle", loop: true);
        skeleton.TimeScale = 2;
        stage.Step(0.2);
        Assert.Equal(0.4, entry.Time, 6);
        skeleton.TimeScale = 0;
        stage.Step(0.2);
        stage.Clock.Holds.Add(this);
        skeleton.TimeScale = 1;
        stage.Step(0.2);
        Assert.Equal(0.4, entry.Time, 6);
    }

    [Fact]
    public void Bones_follow_their_parents_and_a_figures_own_keys_override_those_of_its_model()
    {
        var skeleton = Listen(Fighter);
        Assert.Equal(new Vector2(-40, 50), skeleton.JointOf("hand"));
        skeleton.Play("attack");
        stage.Step(0.5);
        // The arm has moved by 4 as in the model, but turned by 90 degrees as in the figure: the hand is above the arm.
        var hand = skeleton.JointOf("hand")!.Value;
        Assert.Equal(-6, hand.X, 3);
        Assert.Equal(80, hand.Y, 3);
        skeleton.Play("idle");
        Assert.Equal(new Vector2(-40, 50), skeleton.JointOf("hand"));
    }

    [Fact]
    public void An_aiming_figure_turns_to_its_target_when_the_pose_is_applied()
    {
        var skeleton = Listen(Fighter);
        skeleton.Play("attack");
        var before = skeleton.JointOf("hand")!.Value - skeleton.JointOf("arm")!.Value;
        // Moves the target from straight ahead to 45 degrees up. A pixel of the drawing is 0.06 here.
        (skeleton.Target!.X, skeleton.Target.Y) = (-110 * 0.06f, 150 * 0.06f);
        skeleton.ApplyPose();
        var after = skeleton.JointOf("hand")!.Value - skeleton.JointOf("arm")!.Value;
        Assert.Equal(MathF.Cos(MathF.PI / 4), Vector2.Dot(Vector2.Normalize(before), Vector2.Normalize(after)), 4);
    }

    [Fact]
    public void A_crowd_moves_without_allocating()
    {
        var crowd = Enumerable.Range(0, 100).Select(_ =>
        {
            var figure = new SceneObject("figure").Add<WorldSkeleton>();
            figure.Data = Fighter;
            figure.Skeleton.Play("attack", loop: true);
            return figure;
        }).ToArray();
        var list = new DrawList();
        void Frame()
        {
            stage.Step(0.016);
            list.Begin(Camera.WholeFrame);
            foreach (var figure in crowd) figure.Draw(list);
            list.End();
        }
        Assert.Equal(0, Memory.AllocatedBy(Frame));
    }
}
