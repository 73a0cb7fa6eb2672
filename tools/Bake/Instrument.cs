namespace Starstack.Bake;

/// <summary>
/// Makes the sound of single notes: a few sine tones, each fading in its own time, some noise, and up to three bands that
/// let only a part of it through. assets/sound/instruments.txt explains the settings.
/// </summary>
sealed class Instrument
{
    const int Rate = Tape.Rate;

    /// <summary>Samples between two updates of pitch and bands.</summary>
    const int Block = 32;

    /// <summary>Tones above this would only hiss; in cycles per sample.</summary>
    const double Highest = 14000.0 / Rate;

    /// <summary>An inaudible share of the level.</summary>
    const double Silent = 0.0005;

    readonly record struct Tone(double Ratio, double Level, double Ring);

    readonly Tone[] tones;
    readonly double attack, ring, sustain, release, focus, noise, noiseRing;
    readonly double[] vibrato;
    readonly Curve? bend;
    readonly Curve[] bands;

    public Instrument(Settings settings)
    {
        tones = [.. settings.List("tones", "1").Where(tone => tone != "none").Select(tone => tone.Split(':').Select(Curve.Read).ToArray())
            .Select(t => new Tone(t[0], t.ElementAtOrDefault(1) is > 0 and var level ? level : 1,
                t.ElementAtOrDefault(2) is > 0 and var share ? share : 1))];
        attack = Math.Max(0.001, settings.Number("attack", 0.004));
        ring = settings.Number("ring", 0.5);
        sustain = settings.Number("sustain", 0);
        release = settings.Number("release", sustain > 0 ? 0.1 : 0);
        noise = settings.Number("noise", 0);
        noiseRing = settings.Number("noise ring", 1);
        vibrato = [.. settings.List("vibrato", "0 0 0").Select(Curve.Read)];
        bend = settings.CurveOf("bend");
        focus = settings.Number("focus", 1);
        bands = [.. new[] { "band", "band 2", "band 3" }.Select(settings.CurveOf).OfType<Curve>()];
        Pitch = settings.Number("pitch", 60);
        Width = settings.Number("width", 0);
    }

    /// <summary>What it plays when no pitch is written.</summary>
    public double Pitch { get; }

    /// <summary>How far left and right are tuned apart, in hundredths of a semitone.</summary>
    public double Width { get; }

    /// <summary>How long a note is heard, in seconds.</summary>
    public double Lasts(in Note note) =>
        Math.Min(sustain > 0 ? double.MaxValue : attack + RingOf(note),
            release > 0 ? Math.Max(note.Length, attack) + release : double.MaxValue);

    /// <summary>High notes fade sooner, as on any instrument.</summary>
    double RingOf(in Note note) => ring * Math.Pow(2, (60 - note.Pitch) / 30);

    public float[] Play(in Note note, double detune, int seed)
    {
        var sound = new float[(int)(Lasts(note) * Rate)];
        var pace = Pace(note.Pitch + detune / 100, sound.Length);
        double ring = RingOf(note);
        double sine = 0, cosine = 0;
        foreach (var tone in tones.Where(t => pace[0] * t.Ratio < Highest))
        {
            // A soft stroke has weaker overtones.
            double level = tone.Level * (tone.Ratio > 1 ? Math.Min(note.Loudness, 1.2) : 1);
            double fading = 1 - sustain, fade = Fade(ring * tone.Ring);
            // A vector that turns a little with each sample gives the sine.
            double across = 1, up = 0;
            for (int at = 0; at < sound.Length && sustain + fading > Silent; at++)
            {
                if (at % Block == 0) (sine, cosine) = Math.SinCos(Math.Min(pace[at / Block] * tone.Ratio, Highest) * Math.Tau);
                (across, up) = (across * cosine - up * sine, across * sine + up * cosine);
                sound[at] += (float)(level * (sustain + fading) * up);
                fading *= fade;
            }
        }
        if (noise > 0)
        {
            var random = new Random(seed);
            double fading = 1 - sustain, fade = Fade(ring * noiseRing);
            for (int at = 0; at < sound.Length; at++, fading *= fade)
                sound[at] += (float)(noise * (sustain + fading) * (random.NextDouble() * 2 - 1));
        }
        if (bands.Length > 0) sound = Filter(sound);
        Shape(sound, note);
        return sound;
    }

    /// <summary>Cycles of the fundamental per sample, block by block.</summary>
    double[] Pace(double pitch, int length)
    {
        var pace = new double[length / Block + 1];
        for (int i = 0; i < pace.Length; i++)
        {
            double time = i * Block / (double)Rate;
            double trembling = vibrato[1] * Math.Clamp((time - vibrato[2]) / 0.2, 0, 1) * Math.Sin(time * vibrato[0] * Math.Tau);
            pace[i] = 440 * Math.Pow(2, (pitch + (bend?.At(time) ?? 0) + trembling - 69) / 12) / Rate;
        }
        return pace;
    }

    /// <summary>Passes only the bands, each quieter than the one before, as in a voice.</summary>
    float[] Filter(float[] sound)
    {
        var passed = new float[sound.Length];
        double level = 1, damping = 1 / focus;
        foreach (var band in bands)
        {
            double low = 0, middle = 0, g = 0;
            for (int at = 0; at < sound.Length; at++)
            {
                if (at % Block == 0) g = Math.Tan(Math.PI * Math.Min(band.At(at / (double)Rate), 18000) / Rate);
                double high = (sound[at] - (damping + g) * middle - low) / (1 + g * (damping + g));
                double centre = middle + g * high;
                middle = centre + g * high;
                low += 2 * g * centre;
                passed[at] += (float)(level * damping * centre);
            }
            level /= 2;
        }
        return passed;
    }

    /// <summary>Gives a sound its soft start, the release of the key, and silence at the last sample.</summary>
    void Shape(float[] sound, in Note note)
    {
        double let = 1, fade = release > 0 ? Fade(release) : 1;
        int rise = (int)(attack * Rate), held = (int)(Math.Max(note.Length, attack) * Rate), end = Rate / 100;
        for (int at = 0; at < sound.Length; at++)
        {
            double level = note.Loudness;
            if (at < rise) level *= 0.5 - 0.5 * Math.Cos(Math.PI * at / rise);
            if (at > held) level *= let *= fade;
            if (sound.Length - at < end) level *= (sound.Length - at - 1) / (double)end;
            sound[at] *= (float)level;
        }
    }

    /// <summary>The factor from sample to sample that makes a tone inaudible after a time.</summary>
    static double Fade(double seconds) => Math.Pow(0.001, 1 / (seconds * Rate));
}
