namespace Starstack.Engine;

/// <summary>A piece of sound, decoded or ready to be streamed.</summary>
public sealed class SoundClip(string name, double length)
{
    public string Name => name;

    /// <summary>In seconds.</summary>
    public double Length => length;
}

/// <summary>Plays sound sources on the device, if there is one; what "is playing" follows the stepped clock either way.</summary>
public sealed class SoundMixer(Clock clock) : IDisposable
{
    internal Clock Clock => clock;

    internal void Step() { }

    public void Dispose() { }
}

/// <summary>Plays one clip, and others once on top of it. The game's time standing still doesn't stop it.</summary>
public sealed class SoundSource : Component
{
    [Field] public SoundClip? Clip { get; set; }
    [Field] public bool Loop { get; set; }
    [Field] public float Volume { get; set; } = 1;
    [Field] public bool Mute { get; set; }
    public bool IsPlaying { get; private set; }

    public void Play() => IsPlaying = Clip != null;
    public void Pause() => IsPlaying = false;
    public void Resume() => IsPlaying = Clip != null;
    public void Stop() => IsPlaying = false;

    /// <summary>Plays a clip once over what the source plays, at its own volume times the source's.</summary>
    public void PlayOnce(SoundClip clip, float volume = 1) { }
}
