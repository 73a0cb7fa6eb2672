namespace Starstack.Engine;

/// <summary>One clip on its way to the device. Changes of volume, pauses and ends take a few milliseconds, or they would click.</summary>
sealed class Voice(SoundSource source, SoundClip clip, float volume, bool loop, float pitch)
{
    /// <summary>The most that the volume changes from one sample to the next.</summary>
    const float Ramp = 1f / (0.005f * SoundMixer.Rate);

    /// <summary>Equal sounds closer together than this are heard as one; in samples.</summary>
    const int Together = SoundMixer.Rate / 40;

    /// <summary>Up to this ratio two sounds count as equally loud.</summary>
    const float Alike = 1.25f;

    readonly Task<short[]> reading = clip.Samples;
    volatile bool held, ended;
    float gain = volume * source.Loudness;
    double at;

    public SoundSource Source => source;
    public bool Loop { get; set; } = loop;

    public void Hold() => held = true;
    public void GoOn() => held = false;
    public void End() => ended = true;

    /// <summary>Whether a new voice would add nothing to this one.</summary>
    public bool Drowns(Voice other) => other.Clip == clip && !ended && !held && at < Together && gain * Alike >= other.gain;

    SoundClip Clip => clip;

    /// <summary>Adds the next samples; false once there are no more. A clip still being read begins a little later.</summary>
    public bool AddTo(Span<float> stereo)
    {
        if (!reading.IsCompletedSuccessfully) return !ended;
        var samples = reading.Result;
        bool two = clip.Channels == 2, leaving = held || ended;
        float target = leaving ? 0 : volume * source.Loudness;
        for (int i = 0; i < stereo.Length; i += 2)
        {
            gain += Math.Clamp(target - gain, -Ramp, Ramp);
            if (leaving && gain == 0) return !ended;
            if (at >= clip.Count)
            {
                if (!Loop) return false;
                at -= clip.Count;
            }
            // At another pitch most places lie between two samples.
            int sample = (int)at, next = Math.Min(sample + 1, clip.Count - 1);
            float scaled = gain / 32768, share = (float)(at - sample);
            stereo[i] += scaled * Level(two ? sample * 2 : sample, two ? next * 2 : next);
            stereo[i + 1] += scaled * Level(two ? sample * 2 + 1 : sample, two ? next * 2 + 1 : next);
            at += pitch;

            float Level(int from, int to) => samples[from] + share * (samples[to] - samples[from]);
        }
        return true;
    }
}
