namespace Starstack.Bake;

/// <summary>
/// One instrument and its notes, written on a grid: "c5" or "eb4+g4" starts notes, "x" strikes the instrument's own pitch,
/// "-" lets them last a step longer, "." is a rest. "!" makes a note louder, "?" softer. Bars end with "|".
/// </summary>
sealed class Track
{
    /// <summary>Beats from one "|" to the next.</summary>
    const int Bar = 4;

    readonly Settings settings;
    readonly double step;

    public Track(Settings settings)
    {
        this.settings = settings;
        Instrument = new Instrument(settings);
        (Volume, Pan, Room) = (settings.Number("volume", 1), settings.Number("pan", 0), settings.Number("room", 1));
        (step, Late) = (settings.Number("step", 0.5), settings.Number("late", 0));
    }

    public Instrument Instrument { get; }
    public double Volume { get; }

    /// <summary>From -1, left, to 1, right.</summary>
    public double Pan { get; }

    /// <summary>Seconds by which all its notes are late.</summary>
    public double Late { get; }

    /// <summary>Its share in the room's echo.</summary>
    public double Room { get; }

    /// <summary>How many beats a part of the piece takes on this track.</summary>
    public double Beats(string part) => Steps(part).Count * step;

    /// <summary>The notes of a part, once or repeated to fill this many beats; times are in beats.</summary>
    public IEnumerable<Note> Notes(string part, double? beats)
    {
        var steps = Steps(part);
        if (steps.Count == 0) yield break;
        int count = beats is { } full ? (int)Math.Round(full / step) : steps.Count;
        if (count % steps.Count != 0)
            throw new InvalidDataException($"{settings.Place}: {part} takes {steps.Count * step} beats, which don't fill {beats} evenly");
        for (int i = 0; i < count; i++)
        {
            var sign = steps[i % steps.Count];
            if (sign is "." or "-") continue;
            int length = 1;
            while (i % steps.Count + length < steps.Count && steps[i % steps.Count + length] == "-") length++;
            double loudness = sign[^1] switch { '!' => 1.3, '?' => 0.65, _ => 1 };
            foreach (var name in sign.TrimEnd('!', '?').Split('+')) yield return new Note(i * step, length * step, Pitch(name), loudness);
        }
    }

    List<string> Steps(string part)
    {
        var steps = new List<string>();
        foreach (var sign in settings.List(part))
            if (sign != "|") steps.Add(sign);
            else if (steps.Count * step % Bar != 0)
                throw new InvalidDataException(
                    $"{settings.Place}: bar {Math.Ceiling(steps.Count * step / Bar)} of {part} doesn't have {Bar} beats");
        return steps;
    }

    double Pitch(string name)
    {
        if (name == "x") return Instrument.Pitch;
        int half = name.FirstOrDefault() switch { 'c' => 0, 'd' => 2, 'e' => 4, 'f' => 5, 'g' => 7, 'a' => 9, 'b' => 11, _ => -1 };
        int shift = name.Length < 2 ? 99 : name[1..^1] switch { "" => 0, "#" => 1, "b" => -1, _ => 99 };
        if (half < 0 || shift == 99 || !char.IsDigit(name[^1]))
            throw new InvalidDataException($"{settings.Place}: \"{name}\" is not a note");
        return (name[^1] - '0' + 1) * 12 + half + shift;
    }
}
