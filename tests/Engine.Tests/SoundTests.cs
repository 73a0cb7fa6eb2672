using Xunit;

namespace Starstack.Engine.Tests;

public sealed class SoundTests : IDisposable
{
    readonly Stage stage = new(new StageSettings { Assets = "." });
    readonly SoundSource source;

    public SoundTests() => source = new SceneObject("node").Add<SoundSource>();

    public void Dispose() => stage.Dispose();

    void Steps(int count)
    {
        for (int i = 0; i < count; i++) stage.Step(0.1);
    }

    /// <summary>A clip of constant level.</summary>
    static SoundClip Flat(double seconds, double level = 0.5)
    {
        var samples = new short[(int)(seconds * SoundMixer.Rate)];
        Array.Fill(samples, (short)(level * 32768));
        return new SoundClip("flat", samples, 1);
    }

    /// <summary>What the device plays a hundredth of a second from now, when all changes of volume are done.</summary>
    float Hear(int samples = 480)
    {
        var heard = new float[samples * 2];
        stage.Sound.Mix(heard);
        return heard[^2];
    }

    [Fact]
    public void A_clip_ends_on_time_even_while_the_game_is_paused()
    {
        stage.Clock.Holds.Add(this);
        Steps(3);
        source.Clip = Flat(0.5);
        source.Play();
        Steps(4);
        Assert.True(source.IsPlaying);
        Steps(1);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_pause_keeps_the_place_and_a_loop_has_no_end()
    {
        source.Clip = Flat(0.5);
        source.Play();
        Steps(2);
        source.Pause();
        Steps(20);
        Assert.Equal((false, false), (source.IsPlaying, source.IsSilent));
        source.Resume();
        Assert.True(source.IsPlaying);
        Assert.Equal(0.2, source.Place, 6);
        source.Loop = true;
        Steps(11);
        Assert.Equal(0.3, source.Place, 6);
        // No longer looping, it plays to its end.
        source.Loop = false;
        Steps(1);
        Assert.True(source.IsPlaying);
        Steps(1);
        Assert.False(source.IsPlaying);
        source.Resume();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Sounds_add_up_to_full_level_at_most_and_follow_their_source()
    {
        stage.Sound.Heard = true;
        source.Clip = Flat(1, 0.25);
        source.Volume = 0.5f;
        source.Play();
        Assert.Equal(0.125f, Hear(), 4);
        source.PlayOnce(Flat(1, 0.5), 0.8f);
        Assert.Equal(0.125f + 0.2f, Hear(), 4);
        source.Volume = 1;
        Assert.Equal(0.25f + 0.4f, Hear(), 4);
        source.Mute = true;
        Assert.Equal(0, Hear());
        source.Mute = false;
        for (int i = 0; i < 5; i++) source.PlayOnce(Flat(1, 0.9));
        Assert.InRange(Hear(), 0.95f, 1);
        source.Pause();
        Assert.Equal(0, Hear());
        source.Resume();
        Assert.InRange(Hear(), 0.95f, 1);
        source.Object.DestroyNow();
        Assert.Equal(0, Hear());
    }

    [Fact]
    public void A_loop_starts_over_and_a_clip_stops_at_its_end()
    {
        stage.Sound.Heard = true;
        source.Clip = new SoundClip("steps", new short[] { 1 << 12, 2 << 12, 3 << 12 }, 1);
        source.Loop = true;
        source.Play();
        var heard = new float[14];
        stage.Sound.Mix(heard);
        Assert.Equal([1, 2, 3, 1, 2, 3, 1], heard.Where((_, i) => i % 2 == 0).Select(s => s * 8));
        source.Loop = false;
        stage.Sound.Mix(heard);
        Assert.Equal([2, 3, 0, 0, 0, 0, 0], heard.Where((_, i) => i % 2 == 1).Select(s => s * 8));
    }

    [Theory]
    [InlineData(0.5f, new float[] { 0, 1, 2, 3, 4, 4, 0 })]
    [InlineData(1, new float[] { 0, 2, 4, 0, 0, 0, 0 })]
    [InlineData(2, new float[] { 0, 4, 0, 0, 0, 0, 0 })]
    public void A_clip_at_a_higher_pitch_ends_sooner(float pitch, float[] levels)
    {
        stage.Sound.Heard = true;
        source.PlayOnce(new SoundClip("rise", new short[] { 0, 2 << 11, 4 << 11 }, 1), 1, pitch);
        var heard = new float[14];
        stage.Sound.Mix(heard);
        Assert.Equal(levels, heard.Where((_, i) => i % 2 == 0).Select(s => s * 16));
    }

    [Fact]
    public void Equal_sounds_in_one_moment_are_heard_as_one_unless_the_next_is_clearly_louder()
    {
        stage.Sound.Heard = true;
        var clip = Flat(1, 0.25);
        foreach (float volume in (float[])[0.8f, 1, 0.4f]) source.PlayOnce(clip, volume);
        Assert.Equal(0.2f, Hear(), 4);
        source.PlayOnce(clip, 2);
        Assert.Equal(0.7f, Hear(), 4);
    }

    [Fact]
    public void A_clip_still_loading_plays_from_its_start_once_loaded()
    {
        stage.Sound.Heard = true;
        var reading = new TaskCompletionSource<short[]>();
        source.Clip = new SoundClip("music", 3, 1, () => reading.Task);
        source.Play();
        Assert.Equal(0, Hear());
        reading.SetResult([1 << 12, 2 << 12, 3 << 12]);
        var heard = new float[6];
        stage.Sound.Mix(heard);
        Assert.Equal([1, 2, 3], heard.Where((_, i) => i % 2 == 0).Select(s => s * 8));
    }
}
