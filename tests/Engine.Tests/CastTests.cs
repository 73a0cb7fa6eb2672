using System.Numerics;
using System.Text.Json;
using Xunit;

namespace Starstack.Engine.Tests;

/// <summary>Fights are timed by the cast's animations: a figure without one, or without its key frame, would do nothing.</summary>
public sealed class CastTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>All fighters, by the numbers of their models.</summary>
    IEnumerable<string> Everybody => JsonSerializer.Deserialize<Dictionary<string, string>>(
        File.ReadAllText(Path.Combine(stage.Resources.Folder, "art", "cast", "models.json")),
        new JsonSerializerOptions { ReadCommentHandling = JsonCommentHandling.Skip })!.Keys;

    SkeletonData Figure(string model) => stage.Resources.Skeleton(model) ?? throw new InvalidOperationException($"no figure {model}");

    /// <summary>The events of an animation, except for the one that only shows a swing.</summary>
    static string EventsOf(SkeletonData figure, string animation) =>
        string.Join(" ", figure.Find(animation)?.Events.Select(e => e.Name).Where(name => name != "castEvent") ?? ["missing"]);

    [Fact]
    public void Each_figure_can_idle_run_strike_and_fall()
    {
        foreach (var model in Everybody)
        {
            var figure = Figure(model);
            Assert.Equal("idle", figure.Animations[0].Name);
            Assert.True(figure.Has("run") && figure.Has("hit"), model);
            Assert.Equal("hitEvent", EventsOf(figure, "attack"));
            Assert.True(figure.Length("attack") > 1,
                $"{model}: its attack has to last more than a second, or it starts again during its cool-down");
        }
    }

    [Theory]
    [InlineData("skill", "hitEvent", "1101", "1104", "1105", "1202", "1401", "1402", "1501", "1502", "1601", "1602", "20181", "20211",
        "20221", "20231", "20251")]
    [InlineData("skill", "hitEvent hit2Event", "20241")]
    [InlineData("skill", "", "1301")]
    [InlineData("skillReady", "", "1201", "1301", "1502", "20051", "20181", "20251")]
    [InlineData("skillEnd", "hitEvent", "1201", "1301", "20051")]
    [InlineData("skillEnd", "", "1502", "20181", "20251")]
    [InlineData("skill_1", "hitEvent stopEvent", "1302")]
    [InlineData("skill_2", "hitEvent", "1302")]
    [InlineData("jumpStart", "", "1601")]
    [InlineData("jumpEnd", "", "1601")]
    public void Skill_animations_have_all_key_frames(string animation, string events, params string[] models)
    {
        foreach (var model in models) Assert.Equal((model, events), (model, EventsOf(Figure(model), animation)));
    }

    [Fact]
    public void Looped_animations_never_jump()
    {
        const double step = 1 / 240.0;
        foreach (var model in Everybody)
            foreach (var animation in new[] { "idle", "run" })
            {
                var skeleton = new Skeleton(Figure(model));
                skeleton.Play(animation, loop: true);
                // The shower's drops go back up while they are invisible.
                var joints = skeleton.Data.Bones.Select(b => b.Name).Where(b => b != "drops").ToArray();
                var before = new Vector2[joints.Length];
                for (double time = 0; time < 15; time += step)
                {
                    skeleton.Step(step);
                    for (int i = 0; i < joints.Length; i++)
                    {
                        var now = skeleton.JointOf(joints[i])!.Value;
                        if (time > 0)
                            Assert.True(Vector2.Distance(before[i], now) < 8,
                                $"{model} {animation}: {joints[i]} jumps at {skeleton.Age:0.00}");
                        before[i] = now;
                    }
                }
            }
    }
}
