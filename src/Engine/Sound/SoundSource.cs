namespace Starstack.Engine;

/// <summary>
/// Plays one clip, and others once on top of it. What it says about itself follows the stepped clock, whether anybody hears
/// it or not; the game's time standing still doesn't stop it.
/// </summary>
public sealed class SoundSource : Component
{
    /// <summary>When the clip began, moved on by the pauses since; nothing while it doesn't play.</summary>
    double? began;

    /// <summary>The place at which it was paused.</summary>
    double? paused;

    /// <summary>When the last of all that it plays will have rung out.</summary>
    double silentFrom;

    Voice? voice;

    /// <summary>Another clip ends the one that plays.</summary>
    [Field]
    public SoundClip? Clip
    {
        get;
        set
        {
            if (value == field) return;
            EndClip();
            field = value;
        }
    }

    [Field]
    public bool Loop
    {
        get;
        set
        {
            // What has gone round already must not count as the end.
            if (IsPlaying) began = Now - Place;
            field = value;
            if (voice != null) voice.Loop = value;
        }
    }

    [Field] public float Volume { get; set; } = 1;
    [Field] public bool Mute { get; set; }

    /// <summary>Whether the clip is under way; not while it is paused.</summary>
    public bool IsPlaying => began is { } start && (Loop || Now - start < Clip!.Length - 1e-9);

    /// <summary>Whether all has rung out, also what was played over the clip. Until then a new volume is heard on it.</summary>
    public bool IsSilent => !IsPlaying && Now >= silentFrom - 1e-9;

    /// <summary>How far the clip has come, in seconds.</summary>
    public double Place => paused ?? (IsPlaying ? (Now - began!.Value) % Clip!.Length : 0);

    internal float Loudness => Mute ? 0 : Volume;

    double Now => Object.Stage.Clock.RealTime;

    /// <summary>Plays the clip from its beginning.</summary>
    /// <param name="pitch">How much faster and higher one hears it. What the source says about itself stays the same.</param>
    public void Play(float pitch = 1)
    {
        EndClip();
        if (Clip == null || Clip.Length == 0 || !Live) return;
        began = Now;
        voice = Begin(Clip, 1, Loop, pitch);
    }

    /// <summary>Holds everything that it plays.</summary>
    public void Pause()
    {
        if (IsPlaying) (paused, began) = (Place, null);
        Object.Stage.Sound.Each(this, v => v.Hold());
    }

    public void Resume()
    {
        if (paused is { } place) (began, paused) = (Now - place, null);
        Object.Stage.Sound.Each(this, v => v.GoOn());
    }

    public void Stop()
    {
        EndClip();
        silentFrom = Now;
        Object.Stage.Sound.Each(this, v => v.End());
    }

    /// <summary>Plays a clip once over what the source plays, at its own volume times the source's.</summary>
    public void PlayOnce(SoundClip clip, float volume = 1, float pitch = 1)
    {
        if (Live) Begin(clip, volume, loop: false, pitch);
    }

    Voice? Begin(SoundClip clip, float volume, bool loop, float pitch)
    {
        silentFrom = Math.Max(silentFrom, Now + clip.Length / pitch);
        return Object.Stage.Sound.Start(this, clip, volume, loop, pitch);
    }

    protected override void OnHidden() => Stop();

    void EndClip()
    {
        // What has come to its end may ring out: the device is a little behind the clock.
        if (IsPlaying || paused != null) voice?.End();
        (began, paused, voice) = (null, null, null);
    }
}
