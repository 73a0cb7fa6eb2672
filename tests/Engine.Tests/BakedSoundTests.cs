using Xunit;

namespace Starstack.Engine.Tests;

/// <summary>The game's own sounds, as the baking step left them.</summary>
public sealed class BakedSoundTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Every_sound_has_a_sensible_volume_and_no_offset_or_clicks()
    {
        var recipes = Directory.GetFiles(Path.Combine(stage.Resources.Folder, "sound"), "*.txt")
            .Select(f => Path.GetFileNameWithoutExtension(f)).Where(n => n != "instruments").ToArray();
        Assert.NotEmpty(recipes);
        Assert.All(recipes, name =>
        {
            var clip = stage.Resources.Clip("sound/" + name.ToUpperInvariant());
            Assert.NotNull(clip);
            var samples = clip.Samples.Result;
            var left = Enumerable.Range(0, clip.Count).Select(i => samples[i * clip.Channels] / 32768.0).ToArray();
            Assert.InRange(left.Max(Math.Abs), 0.15, 0.91);
            Assert.InRange(left.Average(), -0.001, 0.001);
            // Music loops without a seam; an effect begins and ends in silence.
            if (clip.Channels == 2) Assert.InRange(Math.Abs(left[0] - left[^1]), 0, Steepest(left[..1000]) + Steepest(left[^1000..]));
            else Assert.InRange(Math.Abs(left[0]) + Math.Abs(left[^1]), 0, 0.01);
        });
    }

    static double Steepest(double[] samples) => samples.Zip(samples.Skip(1), (a, b) => Math.Abs(b - a)).Max();

    [Fact]
    public void A_missing_sound_is_reported_once()
    {
        var said = new List<string>();
        stage.Log.Output = null;
        stage.Log.Written += (text, _, _) => said.Add(text);
        Assert.Null(stage.Resources.Clip("sound/barking"));
        Assert.Null(stage.Resources.Clip("sound/barking"));
        Assert.Single(said);
    }
}
