using System.Text.Json;
using System.Text.RegularExpressions;

namespace Starstack.Tables;

/// <summary>The names of all files that tables can name, ignoring case.</summary>
public sealed partial class Content
{
    static readonly JsonSerializerOptions Lenient = new() { ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    readonly string assets;
    readonly Dictionary<LinkKind, HashSet<string>> names = [];
    readonly HashSet<string> twins;
    readonly Dictionary<string, JsonElement> cast = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, FightTemplate?> attacks = [];

    public Content(string assets)
    {
        this.assets = assets;
        var art = Path.Combine(assets, "art");
        var pictures = Files(art, "*.svg").ToArray();
        var sprites = Names(LinkKind.Sprite, pictures);
        twins = pictures.CountBy(file => Path.GetFileNameWithoutExtension(file), StringComparer.OrdinalIgnoreCase)
            .Where(name => name.Value > 1).Select(name => name.Key).ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (var index in Files(art, "index.json").Select(ReadObject))
            if (index.TryGetValue("sprites", out var renamed))
                foreach (var entry in renamed.EnumerateArray())
                    if (entry.TryGetProperty("sprite", out var sprite)) sprites.Add(sprite.GetString()!);
        var aliases = Path.Combine(art, "aliases.json");
        if (File.Exists(aliases))
            foreach (var (name, picture) in Read<Dictionary<string, string>>(aliases, Lenient) ?? [])
            {
                if (sprites.Contains(picture.Split('/')[^1])) sprites.Add(name);
                if (twins.Contains(picture)) twins.Add(name);
            }

        foreach (var file in Files(Path.Combine(art, "cast"), "*.json").Select(ReadObject))
            foreach (var (name, figure) in file) cast[name] = figure;
        var figures = Names(LinkKind.Figure, []);
        figures.UnionWith(cast.Keys);

        foreach (var template in Files(Path.Combine(assets, "prefab"), "*.xml"))
            foreach (Match text in TextInTemplate().Matches(File.ReadAllText(template)))
                Texts.Add((Path.GetRelativePath(assets, template), int.Parse(text.Groups[1].Value)));

        // A figure can be used wherever a template is asked for.
        Names(LinkKind.Template, Files(Path.Combine(assets, "prefab"), "*.xml")).UnionWith(figures);
        Names(LinkKind.Clip, Files(Path.Combine(assets, "sound"), "*"));
        var attackFiles = Path.Combine(assets, "config", "atkData");
        foreach (var file in Files(attackFiles, "*.json"))
            if (Path.GetDirectoryName(file) == attackFiles)
                attacks[Path.GetFileNameWithoutExtension(file)] = Read<FightTemplate>(file, Json.Strict);
            else Faults.Add($"{Path.GetRelativePath(assets, file)}: the game doesn't look in this folder; move the file to atkData");
        Names(LinkKind.Attack, attacks.Keys);
    }

    /// <summary>What was wrong with files, each line beginning with the file's name.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>Texts that templates show, by their ids.</summary>
    public List<(string Template, int Id)> Texts { get; } = [];

    public bool Has(LinkKind kind, string name) => names[kind].Contains(name);

    /// <summary>Whether two folders have a picture of this name. Rows name no folder, so the game would show one for both.</summary>
    public bool HasTwo(Link link) => link.Kind == LinkKind.Sprite && twins.Contains(link.Id.ToString()!);

    /// <summary>Whether a figure, or one that it is like, has that animation.</summary>
    public bool Moves(string figure, string animation)
    {
        if (!cast.TryGetValue(figure, out var entry)) return false;
        if (entry.ValueKind == JsonValueKind.String) return Moves(entry.GetString()!, animation);
        return entry.TryGetProperty("animations", out var own) && own.TryGetProperty(animation, out _)
            || entry.TryGetProperty("like", out var models) && models.EnumerateArray().Any(model => Moves(model.GetString()!, animation));
    }

    /// <summary>Whether a figure's animation has a key frame: its own, or else that of the nearest figure it is like.</summary>
    public bool HasKeyFrame(string figure, string animation, string keyFrame) =>
        EventsOf(figure, animation)?.Contains($"\"{keyFrame}\"") == true;

    string? EventsOf(string figure, string animation)
    {
        if (!cast.TryGetValue(figure, out var entry)) return null;
        if (entry.ValueKind == JsonValueKind.String) return EventsOf(entry.GetString()!, animation);
        if (entry.TryGetProperty("animations", out var own) && own.TryGetProperty(animation, out var movement)
            && movement.TryGetProperty("events", out var events)) return events.GetRawText();
        return entry.TryGetProperty("like", out var models)
            ? models.EnumerateArray().Select(model => EventsOf(model.GetString()!, animation)).FirstOrDefault(found => found != null)
            : null;
    }

    /// <summary>How a figure attacks; monsters of all chapters attack like the first of their kind.</summary>
    internal FightTemplate? Attacks(int figure) => attacks.GetValueOrDefault(AttackFileOf(figure));

    internal static string AttackFileOf(int figure) => FightTemplate.FileOf(figure, isHero: figure < 10000);

    HashSet<string> Names(LinkKind kind, IEnumerable<string> files) =>
        names[kind] = files.Select(file => Path.GetFileNameWithoutExtension(file)).ToHashSet(StringComparer.OrdinalIgnoreCase);

    // Colours are written the same way, but under other names.
    [GeneratedRegex(@"\b(?:text|title|label|tip)=""#(\d+)""")]
    private static partial Regex TextInTemplate();

    static IEnumerable<string> Files(string folder, string pattern) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories) : [];

    Dictionary<string, JsonElement> ReadObject(string file) => Read<Dictionary<string, JsonElement>>(file, Lenient) ?? [];

    /// <summary>What a file holds; null when it is malformed.</summary>
    T? Read<T>(string file, JsonSerializerOptions options) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllText(file), options) ?? throw new JsonException("the JSON is null");
        }
        catch (JsonException slip)
        {
            Faults.Add($"{Path.GetRelativePath(assets, file)}: {slip.Message}");
            return null;
        }
    }
}
