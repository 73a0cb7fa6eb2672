using System.Text.Json;
using System.Text.RegularExpressions;

namespace Starstack.Tables;

/// <summary>
/// The names of all files that tables can name, without regard to case, and the list of what is still owed ("owed.txt" in
/// the content folder, one name a line: "sprite icon_1101", "item 21001", "clip *").
/// </summary>
public sealed partial class Content
{
    static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    readonly Dictionary<LinkKind, HashSet<string>> names = [];

    public Content(string assets)
    {
        var art = Path.Combine(assets, "art");
        var sprites = Names(LinkKind.Sprite, Files(art, "*.svg"));
        foreach (var index in Files(art, "index.json").Select(ReadObject))
            if (index.TryGetProperty("sprites", out var renamed))
                foreach (var entry in renamed.EnumerateArray()) sprites.Add(entry.GetProperty("sprite").GetString()!);
        var aliases = Path.Combine(art, "aliases.json");
        if (File.Exists(aliases))
            foreach (var alias in ReadObject(aliases).EnumerateObject())
                if (sprites.Contains(alias.Value.GetString()!.Split('/')[^1])) sprites.Add(alias.Name);

        var figures = Names(LinkKind.Figure, []);
        foreach (var cast in Files(Path.Combine(art, "cast"), "*.json").Select(ReadObject))
            foreach (var figure in cast.EnumerateObject()) figures.Add(figure.Name);

        foreach (var template in Files(Path.Combine(assets, "prefab"), "*.xml"))
            foreach (Match text in TextInTemplate().Matches(File.ReadAllText(template)))
                Texts.Add((Path.GetRelativePath(assets, template), int.Parse(text.Groups[1].Value)));

        // A figure can stand wherever a template is asked for.
        Names(LinkKind.Template, Files(Path.Combine(assets, "prefab"), "*.xml")).UnionWith(figures);
        Names(LinkKind.Clip, Files(Path.Combine(assets, "sound"), "*"));
        Names(LinkKind.Attack, Files(Path.Combine(assets, "config", "atkData"), "*.json"));

        var owed = Path.Combine(assets, "owed.txt");
        if (File.Exists(owed)) Owed = File.ReadAllLines(owed).Where(line => line.Length > 0 && line[0] != '#').ToArray();
    }

    /// <summary>Texts that templates show, by their ids.</summary>
    public List<(string Template, int Id)> Texts { get; } = [];

    /// <summary>What later work will bring.</summary>
    public IReadOnlyList<string> Owed { get; } = [];

    /// <summary>The line of the list that a name stands in.</summary>
    public string? OwedAs(string name) => Owed.FirstOrDefault(line =>
        line[^1] == '*' ? name.StartsWith(line[..^1], StringComparison.OrdinalIgnoreCase) : name.Equals(line, StringComparison.OrdinalIgnoreCase));

    public bool Has(LinkKind kind, string name) => names[kind].Contains(name);

    HashSet<string> Names(LinkKind kind, IEnumerable<string> files) =>
        names[kind] = files.Select(file => Path.GetFileNameWithoutExtension(file)).ToHashSet(StringComparer.OrdinalIgnoreCase);

    // Colours are written the same way, but under other names.
    [GeneratedRegex(@"\b(?:text|title|label|tip)=""#(\d+)""")]
    private static partial Regex TextInTemplate();

    static IEnumerable<string> Files(string folder, string pattern) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories) : [];

    static JsonElement ReadObject(string file)
    {
        using var document = JsonDocument.Parse(File.ReadAllText(file), Lenient);
        return document.RootElement.Clone();
    }
}
