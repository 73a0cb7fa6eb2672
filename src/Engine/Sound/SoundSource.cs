namespace Starstack.Engine;

/// <summary>
/// Plays one clip, and others once on top of it. Its state follows the stepped clock, whether or not anything is heard, and
/// continues while the game's time is held.
/// </summary>
public sealed class SoundSource : Component
{
    /// <summary>When the clip began, shifted by the pauses that are over; null while it is stopped.</summary>
    double? began;

    /// <summary>When everything it plays will have ended, without the current pause.</summary>
    double silentFrom;

    /// <summary>When the current pause began.</summary>
    double? heldSince;

    Voice? voice;

    /// <summary>The clip to play. Setting another one ends the current one.</summary>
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
            // Forgets the rounds already played. Otherwise a loop that is switched off would end at once, not with its current round.
            if (IsUnfinished) began = Heard - Place;
            field = value;
            if (voice != null) voice.Loop = value;
        }
    }

    [Field] public float Volume { get; set; } = 1;
    [Field] public bool Mute { get; set; }

    /// <summary>Whether the clip is playing; false while paused.</summary>
    public bool IsPlaying => heldSince == null && IsUnfinished;

    /// <summary>Whether everything has ended, including clips played over its own. Until then, changes of volume are heard.</summary>
    public bool IsSilent => heldSince == null && !IsUnfinished && Now >= silentFrom - 1e-9;

    /// <summary>How far the clip has come, in seconds.</summary>
    public double Place => IsUnfinished ? (Heard - began!.Value) % Clip!.Length : 0;

    internal float Loudness => Mute ? 0 : Volume;

    double Now => Object.Stage.Clock.RealTime;

    /// <summary>The time up to which it was heard: a pause stops it.</summary>
    double Heard => heldSince ?? Now;

    bool IsUnfinished => began is { } start && (Loop || Heard - start < Clip!.Length - 1e-9);

    /// <summary>Plays the clip from its beginning.</summary>
    /// <param name="pitch">How much faster and higher it sounds. <see cref="IsPlaying"/> and <see cref="Place"/> ignore it.</param>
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
        if (!IsSilent) heldSince ??= Now;
        Object.Stage.Sound.Each(this, v => v.Hold());
    }

    public void Resume()
    {
        double pause = Now - Heard;
        (began, silentFrom, heldSince) = (began + pause, silentFrom + pause, null);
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
        // A clip that has ended may play out: the device is a little behind the clock.
        if (IsUnfinished) voice?.End();
        (began, voice, heldSince) = (null, null, null);
    }
}
