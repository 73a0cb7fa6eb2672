using SkiaSharp;

namespace Starstack.Engine;

/// <summary>
/// The one font of the game: the fetched one, else one of the system's that knows both Chinese scripts, else whatever
/// there is.
/// </summary>
sealed class Typeface
{
    /// <summary>A simplified and a traditional character; a font that has both can write the game.</summary>
    const string Samples = "喵貓";

    static readonly string[] SystemFolders =
    [
        "/usr/share/fonts", "/usr/local/share/fonts", "/System/Library/Fonts", "/Library/Fonts",
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
    ];

    static readonly Lazy<Typeface> shared = new(() => new Typeface(SystemFolders));

    readonly SKFont measure;
    readonly Dictionary<int, (ushort Glyph, float Advance)> known = [];

    /// <param name="folders">Where to look for fonts of the system.</param>
    internal Typeface(string[] folders)
    {
        Face = Find(folders);
        measure = new SKFont(Face, 100) { Subpixel = true, Hinting = SKFontHinting.None };
    }

    public static Typeface Shared => shared.Value;

    public SKTypeface Face { get; }

    /// <summary>The glyph of a character and its width for size 1.</summary>
    public (ushort Glyph, float Advance) Of(int rune)
    {
        if (known.TryGetValue(rune, out var found)) return found;
        ushort glyph = measure.GetGlyph(rune);
        return known[rune] = (glyph, measure.GetGlyphWidths([glyph])[0] / 100);
    }

    static bool Knows(SKTypeface face)
    {
        using var font = new SKFont(face);
        return Samples.All(c => font.GetGlyph(c) != 0);
    }

    static SKTypeface Find(string[] folders)
    {
        var own = Path.Combine(SpriteLibrary.BakedFolder(Stage.Current.Resources.Folder), "..", "font", "game.ttf");
        if (File.Exists(own) && SKTypeface.FromFile(own) is { } fetched) return fetched;
        foreach (var file in folders.Where(f => f.Length > 0 && Directory.Exists(f))
            .SelectMany(f => Directory.EnumerateFiles(f, "*.*", SearchOption.AllDirectories))
            .Where(f => Path.GetExtension(f).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc"))
            if (SKTypeface.FromFile(file) is { } face && Knows(face)) return face;
        Stage.Current.Log.Warn("no font with Chinese characters was found: install one, or npm and start again");
        return SKTypeface.Default;
    }
}
