using System.Collections.Concurrent;
using System.Text.Json;

namespace Starstack.Engine;

/// <summary>
/// All figures that the game's files describe, by name. Files in "art/cast" say how figures are built and how they move
/// (the README there explains them); the baked file says which pictures they are made of. A figure is compiled when it
/// is first asked for, and then shared by all games of the process.
/// </summary>
sealed class SkeletonLibrary
{
    static readonly ConcurrentDictionary<string, Lazy<SkeletonLibrary>> Known = new();

    readonly Dictionary<string, JsonElement> entries = new(StringComparer.OrdinalIgnoreCase);
    readonly ConcurrentDictionary<string, SkeletonData?> made = new(StringComparer.OrdinalIgnoreCase);

    public SkeletonLibrary(IEnumerable<string> files)
    {
        foreach (var file in files) Add(File.ReadAllText(file), Path.GetDirectoryName(file)!);
    }

    public static SkeletonLibrary Of(string assets) =>
        Known.GetOrAdd(assets, folder => new(() => new SkeletonLibrary(FilesOf(folder)))).Value;

    internal List<Texture> Pages { get; } = [];

    public SkeletonData? Find(string name) => made.TryGetValue(name, out var known) ? known : made.GetOrAdd(name, Make);

    SkeletonData? Make(string name)
    {
        if (!entries.TryGetValue(name, out var entry)) return null;
        if (entry.ValueKind == JsonValueKind.String) return Find(entry.GetString()!);
        try
        {
            return new SkeletonBuilder(this, name, entry).Build();
        }
        catch (Exception fault) when (fault
            is InvalidDataException or InvalidOperationException or KeyNotFoundException or IndexOutOfRangeException)
        {
            Stage.Current.Log.Write($"the figure \"{name}\": {fault.Message}", LogLevel.Error, "art/cast");
            return null;
        }
    }

    /// <summary>Finds an entry by its name; a plain text is an alias for another entry.</summary>
    internal JsonElement? Entry(string name)
    {
        if (!entries.TryGetValue(name, out var entry)) return null;
        return entry.ValueKind == JsonValueKind.String ? Entry(entry.GetString()!) : entry;
    }

    void Add(string json, string folder)
    {
        using var document =
            JsonDocument.Parse(json, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        foreach (var entry in document.RootElement.EnumerateObject())
            if (entry.Name == "pages") Pages.AddRange(entry.Value.EnumerateArray().Select(page => PageFile.Open(folder, page)));
            else if (!entries.TryAdd(entry.Name, entry.Value.Clone()))
                throw new InvalidDataException($"two figures are called \"{entry.Name}\"");
    }

    static IEnumerable<string> FilesOf(string assets)
    {
        var authored = Path.Combine(assets, "art", "cast");
        var baked = Path.Combine(SpriteLibrary.BakedFolder(assets), "cast.json");
        if (File.Exists(baked)) yield return baked;
        if (!Directory.Exists(authored)) yield break;
        foreach (var file in Directory.EnumerateFiles(authored, "*.json").Order(StringComparer.Ordinal)) yield return file;
    }
}
