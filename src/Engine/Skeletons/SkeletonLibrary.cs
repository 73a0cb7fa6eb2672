using System.Collections.Concurrent;
using System.Text.Json;
using SkiaSharp;

namespace Starstack.Engine;

/// <summary>
/// All figures that the game's files describe, by name. Files in "art/cast" say how figures are built and how they move
/// (the README there explains them); the baked file says which pictures they are made of. A figure is compiled when it
/// is first asked for, and then shared by all games of the process.
/// </summary>
sealed class SkeletonLibrary
{
    static readonly ConcurrentDictionary<string, SkeletonLibrary> Known = new();

    readonly Dictionary<string, JsonElement> entries = new(StringComparer.OrdinalIgnoreCase);
    readonly ConcurrentDictionary<string, SkeletonData?> made = new(StringComparer.OrdinalIgnoreCase);

    public SkeletonLibrary(IEnumerable<string> files)
    {
        foreach (var file in files) Add(File.ReadAllText(file), Path.GetDirectoryName(file)!);
    }

    public static SkeletonLibrary Of(string assets) => Known.GetOrAdd(assets, folder => new SkeletonLibrary(FilesOf(folder)));

    /// <summary>The pictures by page; every page also exists in small.</summary>
    internal List<(Texture Large, Texture Small)> Pages { get; } = [];

    public SkeletonData? Find(string name) => made.GetOrAdd(name, n => Entry(n) is { } entry ? new SkeletonBuilder(this, n, entry).Build() : null);

    /// <summary>An entry by its name; one that is only a text is another name for the same figure.</summary>
    internal JsonElement? Entry(string name)
    {
        if (!entries.TryGetValue(name, out var entry)) return null;
        return entry.ValueKind == JsonValueKind.String ? Entry(entry.GetString()!) : entry;
    }

    void Add(string json, string folder)
    {
        using var document = JsonDocument.Parse(json, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        foreach (var entry in document.RootElement.EnumerateObject())
            if (entry.Name == "pages") AddPages(entry.Value, folder);
            else if (!entries.TryAdd(entry.Name, entry.Value.Clone())) throw new InvalidDataException($"two figures are called \"{entry.Name}\"");
    }

    void AddPages(JsonElement pages, string folder)
    {
        foreach (var page in pages.EnumerateArray())
        {
            string name = page[0].GetString()!;
            int width = page[1].GetInt32(), height = page[2].GetInt32();
            int smaller = page[3].GetInt32();
            Pages.Add((Page(folder, name, width, height), Page(folder, name + "-small", width / smaller, height / smaller)));
        }
    }

    static Texture Page(string folder, string name, int width, int height)
    {
        var pixels = new Lazy<byte[]>(() =>
        {
            using var picture = SKBitmap.Decode(Path.Combine(folder, name + ".png"), new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
            return picture.Bytes;
        });
        return new Texture(name, width, height, () => pixels.Value);
    }

    static IEnumerable<string> FilesOf(string assets)
    {
        var authored = Path.Combine(assets, "art", "cast");
        var baked = Path.Combine(assets, "..", ".cache", "art", "cast.json");
        if (File.Exists(baked)) yield return baked;
        if (!Directory.Exists(authored)) yield break;
        foreach (var file in Directory.EnumerateFiles(authored, "*.json").Order(StringComparer.Ordinal)) yield return file;
    }
}
