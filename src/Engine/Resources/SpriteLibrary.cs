using System.Collections.Concurrent;
using System.Text.Json;

namespace Starstack.Engine;

/// <summary>
/// All sprites that were baked from the art folder, by name. Pictures never change while the program runs, so all games of
/// a process share them; a page is read when the first of its sprites is drawn.
/// </summary>
sealed class SpriteLibrary
{
    static readonly ConcurrentDictionary<string, Lazy<SpriteLibrary>> Known = new();

    readonly Dictionary<string, Sprite> sprites = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, string> aliases = new(StringComparer.OrdinalIgnoreCase);

    SpriteLibrary(string assets)
    {
        var baked = BakedFolder(assets);
        if (Directory.Exists(baked))
            foreach (var book in Directory.EnumerateFiles(baked, "*.json").Order(StringComparer.Ordinal)) Read(book);
        var names = Path.Combine(assets, "art", "aliases.json");
        if (File.Exists(names))
            aliases =
                new(JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(names))!, StringComparer.OrdinalIgnoreCase);
    }

    public List<Texture> Pages { get; } = [];

    public static SpriteLibrary Of(string assets) => Known.GetOrAdd(assets, folder => new(() => new SpriteLibrary(folder))).Value;

    /// <summary>Where the baking step puts its results, or where a published folder has them.</summary>
    public static string BakedFolder(string assets)
    {
        var published = Path.Combine(assets, "..", "baked", "art");
        return Directory.Exists(published) ? published : Path.Combine(assets, "..", ".cache", "art");
    }

    /// <summary>The name of a picture that texts refer to by number.</summary>
    public static string GlyphName(int index) => $"glyph {index}";

    /// <summary>Finds a sprite by its file name or an alias.</summary>
    public Sprite? Find(string name) =>
        sprites.GetValueOrDefault(name) ?? (aliases.TryGetValue(name, out var other) ? sprites.GetValueOrDefault(other) : null);

    void Read(string book)
    {
        using var document = JsonDocument.Parse(File.ReadAllBytes(book));
        if (!document.RootElement.TryGetProperty("sprites", out var entries)) return;
        var folder = Path.GetDirectoryName(book)!;
        var pages = document.RootElement.GetProperty("pages").EnumerateArray().Select(page => PageFile.Open(folder, page)).ToArray();
        Pages.AddRange(pages);
        var folderName = Path.GetFileNameWithoutExtension(book);
        foreach (var entry in entries.EnumerateArray())
        {
            var name = entry.GetProperty("name").GetString()!;
            var page = pages[entry.GetProperty("page").GetInt32()];
            var at = Numbers(entry.GetProperty("at"));
            var size = Numbers(entry.GetProperty("size"));
            var uv = new RectF(at[0] / page.Width, at[1] / page.Height, at[2] / page.Width, at[3] / page.Height);
            var sprite = new Sprite(name, page, uv, size[0], size[1], ReadInsets(entry, "slice"), ReadInsets(entry, "over"));
            // Pictures of the same name are told apart by their folders.
            sprites[name] = sprites[$"{folderName}/{name}"] = sprite;
            if (entry.TryGetProperty("glyph", out var index) && index.ValueKind == JsonValueKind.Number)
                sprites[GlyphName(index.GetInt32())] = sprite;
        }
    }

    static Insets ReadInsets(JsonElement entry, string name)
    {
        if (entry.GetProperty(name) is not { ValueKind: JsonValueKind.Array } list) return default;
        var insets = Numbers(list);
        return new Insets(insets[0], insets[1], insets[2], insets[3]);
    }

    static float[] Numbers(JsonElement list) => [.. list.EnumerateArray().Select(n => n.GetSingle())];
}
