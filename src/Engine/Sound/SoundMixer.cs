namespace Starstack.Engine;

/// <summary>
/// Mixes everything that is playing. The owner of a sound device pulls the result, on any thread; without a device nothing is
/// mixed, and the game goes on just the same.
/// </summary>
public sealed class SoundMixer : IDisposable
{
    /// <summary>Samples per second, of clips and of the mix.</summary>
    public const int Rate = 48000;

    const int MostVoices = 32;

    /// <summary>Sums below this level pass unchanged; above it they bend towards full level and never exceed it.</summary>
    const float Knee = 0.8f;

    readonly List<Voice> voices = [];

    /// <summary>Whether there is a device that pulls. Sounds started before stay unheard.</summary>
    public bool Heard { get; set; }

    /// <summary>Fills a buffer with what plays next, left and right in turn.</summary>
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (voices)
            for (int i = voices.Count - 1; i >= 0; i--)
                if (!voices[i].AddTo(stereo)) voices.RemoveAt(i);
        foreach (ref float sample in stereo)
            if (Math.Abs(sample) > Knee)
                sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((Math.Abs(sample) - Knee) / (1 - Knee)), sample);
    }

    internal Voice? Start(SoundSource source, SoundClip clip, float volume, bool loop, float pitch)
    {
        if (!Heard || clip.Count == 0) return null;
        var voice = new Voice(source, clip, volume, loop, pitch);
        lock (voices)
        {
            // Ten equal hits in one moment would only be ten times as loud.
            if (!loop && voices.Exists(v => v.Drowns(voice))) return null;
            if (voices.Count >= MostVoices) voices.Find(v => !v.Loop)?.End();
            voices.Add(voice);
        }
        return voice;
    }

    /// <summary>Ends, pauses or resumes a source's sounds.</summary>
    internal void Each(SoundSource source, Action<Voice> act)
    {
        lock (voices)
            foreach (var voice in voices)
                if (voice.Source == source) act(voice);
    }

    public void Dispose()
    {
        Heard = false;
        lock (voices) voices.Clear();
    }
}
