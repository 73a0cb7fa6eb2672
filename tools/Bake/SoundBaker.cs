namespace Starstack.Bake;

/// <summary>Plays the recipes of a folder, and writes each to a WAV file that the game mixes as it is.</summary>
static class SoundBaker
{
    const int Rate = Tape.Rate;
    const string Instruments = "instruments.txt";

    /// <summary>No sample exceeds this, however loud a sound should seem.</summary>
    const double Highest = 0.9;

    public static IEnumerable<Step> Steps(string source, string output)
    {
        Directory.CreateDirectory(output);
        var instruments = Path.Combine(source, Instruments);
        var recipes = Directory.GetFiles(source, "*.txt", SearchOption.AllDirectories).Where(f => f != instruments).ToArray();
        var names = recipes.Select(Path.GetFileNameWithoutExtension).ToHashSet();
        foreach (var left in Directory.GetFiles(output).Where(file => !names.Contains(Path.GetFileNameWithoutExtension(file))))
            File.Delete(left);
        foreach (var recipe in recipes)
        {
            var name = Path.GetFileNameWithoutExtension(recipe);
            yield return new Step(name, output, [recipe, instruments], folder =>
                Write(Path.Combine(folder, name + ".wav"), Source.Read(recipe, file => Play(file, instruments))));
        }
    }

    static Tape Play(string file, string instruments)
    {
        var known = Source.Read(instruments, ReadInstruments);
        var recipe = new Recipe(file, known);
        var whole = recipe.Whole;
        double beat = 60 / whole.Number("tempo", 60), swing = whole.Number("swing", 0.5);
        double wet = whole.Number("room", 0.1), echo = whole.Number("echo", 0.6), loudness = whole.Number("loudness", -15);
        bool loop = whole.Text("loop", "no") == "yes";
        var form = whole.List("form", "notes");
        whole.RefuseOthers();

        var tracks = recipe.Sections.Select(s => new Track(s.Settings)).ToArray();
        var notes = new List<(Track Track, Note Note)>();
        double beats = 0;
        foreach (var part in form)
        {
            double length = tracks.Select(t => t.Beats(part)).DefaultIfEmpty().Max();
            foreach (var track in tracks)
                foreach (var note in track.Notes(part, loop ? length : null))
                    notes.Add((track, note with { At = Swung(beats + note.At, swing) * beat + track.Late, Length = note.Length * beat }));
            beats += length;
        }
        foreach (var (_, settings) in recipe.Sections) settings.RefuseOthers();
        if (notes.Count == 0) throw new InvalidDataException($"{file}: there are no notes");

        double seconds = loop ? beats * beat : notes.Max(n => n.Note.At + n.Track.Instrument.Lasts(n.Note)) + (wet > 0 ? echo : 0);
        Tape dry = new((int)(seconds * Rate), loop), room = new(dry.Length, loop);
        for (int i = 0; i < notes.Count; i++) Record(notes[i].Track, notes[i].Note, i, dry, room);
        room.Run(new Room(echo).Pass);
        dry.Add(0, room.Left, room.Right, (float)wet, (float)wet);
        dry.Run(new Floor().Pass);
        if (loop)
        {
            Level(dry, 1);
            dry.Run(new Press().Pass);
        }
        else dry.Run((left, right) => ((left + right) / 2, (left + right) / 2));
        Level(dry, Math.Min(Highest, Peak(dry) * Math.Pow(10, (loudness - Ear.Loudness(dry)) / 20)));
        return dry;
    }

    /// <summary>Reads all instruments and tries each one, or its mistakes would be blamed on the recipe that plays it.</summary>
    static Dictionary<string, Settings> ReadInstruments(string file)
    {
        var sections = new Recipe(file, null).Sections;
        foreach (var (_, settings) in sections)
        {
            _ = new Track(settings);
            settings.RefuseOthers();
        }
        return sections.ToDictionary(s => s.Name, s => s.Settings);
    }

    static void Record(Track track, Note note, int number, Tape dry, Tape room)
    {
        var instrument = track.Instrument;
        var left = instrument.Play(note, -instrument.Width / 2, number);
        var right = instrument.Width == 0 ? left : instrument.Play(note, instrument.Width / 2, number + 1);
        // People aren't machines: every note of a piece comes a touch late and with its own weight.
        var hand = new Random(number);
        int at = (int)((note.At + (dry.Loop ? hand.NextDouble() * 0.006 : 0)) * Rate);
        double weight = track.Volume * (dry.Loop ? 0.92 + hand.NextDouble() * 0.16 : 1);
        double turn = (track.Pan + 1) * Math.PI / 4;
        var (toLeft, toRight) = ((float)(weight * Math.Cos(turn)), (float)(weight * Math.Sin(turn)));
        dry.Add(at, left, right, toLeft, toRight);
        room.Add(at, left, right, toLeft * (float)track.Room, toRight * (float)track.Room);
    }

    /// <summary>Moves a time for a swing rhythm: the second half of each beat begins at this share of it, 0.5 being straight.</summary>
    static double Swung(double at, double swing)
    {
        double whole = Math.Floor(at), rest = at - whole;
        return whole + (rest < 0.5 ? rest * 2 * swing : swing + (rest - 0.5) * 2 * (1 - swing));
    }

    static double Peak(Tape tape) => Math.Max(tape.Left.Max(Math.Abs), tape.Right.Max(Math.Abs));

    static void Level(Tape tape, double peak)
    {
        float factor = (float)(peak / Peak(tape));
        foreach (var side in new[] { tape.Left, tape.Right })
            for (int i = 0; i < side.Length; i++) side[i] *= factor;
    }

    /// <summary>Writes music in two channels; effects in one, without the silence after them.</summary>
    static void Write(string file, Tape tape)
    {
        const float silence = 0.0005f;
        int length = tape.Length, channels = tape.Loop ? 2 : 1;
        while (!tape.Loop && Math.Abs(tape.Left[length - 1]) < silence) length--;
        using var output = new BinaryWriter(File.Create(file));
        int bytes = length * channels * 2;
        output.Write("RIFF"u8);
        output.Write(36 + bytes);
        output.Write("WAVEfmt "u8);
        output.Write(16);
        output.Write((short)1);
        output.Write((short)channels);
        output.Write(Rate);
        output.Write(Rate * channels * 2);
        output.Write((short)(channels * 2));
        output.Write((short)16);
        output.Write("data"u8);
        output.Write(bytes);
        for (int i = 0; i < length; i++)
            if (tape.Loop)
            {
                output.Write(Sample(tape.Left[i]));
                output.Write(Sample(tape.Right[i]));
            }
            else output.Write(Sample(tape.Left[i]));
    }

    static short Sample(float value) => (short)Math.Round(value * 32767);

    /// <summary>Holds back the loudest moments of a piece, so that all of it can be louder.</summary>
    sealed class Press
    {
        const float From = 0.35f;
        static readonly float Rest = (float)Math.Pow(0.5, 1 / (0.15 * Rate));
        float heard;

        public (float, float) Pass(float left, float right)
        {
            heard = Math.Max(heard * Rest, Math.Max(Math.Abs(left), Math.Abs(right)));
            float factor = heard > From ? MathF.Sqrt(From / heard) : 1;
            return (left * factor, right * factor);
        }
    }

    /// <summary>Removes inaudibly low frequencies, and with them any constant offset.</summary>
    sealed class Floor
    {
        const float Pull = 0.997f;
        float left, right, leftBefore, rightBefore;

        public (float, float) Pass(float l, float r)
        {
            (left, leftBefore) = (l - leftBefore + Pull * left, l);
            (right, rightBefore) = (r - rightBefore + Pull * right, r);
            return (left, right);
        }
    }
}
