namespace Starstack.Bake;

/// <summary>
/// A sound as its file in assets/sound describes it: general settings, then a section for each track. "[marimba]" starts
/// with the settings of that name in the instruments file, and can override any of them.
/// </summary>
sealed class Recipe
{
    public Recipe(string file, IReadOnlyDictionary<string, Settings>? instruments)
    {
        var section = Whole = new Settings(file);
        int number = 0;
        // A "#" within a word raises a note; elsewhere it starts a comment.
        foreach (var line in File.ReadLines(file).Select(l => $" {l}".Split(" #")[0].Trim()))
        {
            number++;
            if (line.Length == 0) continue;
            if (line[0] == '[')
            {
                var name = line.Trim('[', ']');
                Settings? basis = null;
                if (instruments?.TryGetValue(name, out basis) == false)
                    throw new InvalidDataException($"{file}:{number}: there is no instrument {name}");
                Sections.Add((name, section = new Settings($"{file} [{name}]", basis)));
            }
            else if (line.Split('=', 2, StringSplitOptions.TrimEntries) is [var key, var value]) section.Add(key, value);
            else throw new InvalidDataException($"{file}:{number}: \"{line}\" is neither a section nor a setting");
        }
    }

    public Settings Whole { get; }
    public List<(string Name, Settings Settings)> Sections { get; } = [];
}
