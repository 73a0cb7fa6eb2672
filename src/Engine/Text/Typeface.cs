using System.Numerics;
using SkiaSharp;

namespace Starstack.Engine;

/// <summary>A character in the font that draws it. For size 1: its width, and the middle of its ink, counted from the baseline.</summary>
readonly record struct Letter(SKTypeface Face, ushort Glyph, float Advance, Vector2 Middle);

/// <summary>
/// The letters of the game: all from its own font or, if that wasn't fetched, from those of the system. Letters that the best
/// of these lacks come from the next.
/// </summary>
sealed class Typeface
{
    static readonly string[] SystemFolders =
    [
        "/usr/share/fonts", "/usr/local/share/fonts", "/System/Library/Fonts", "/Library/Fonts",
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "fonts"),
    ];

    // Shared by all games of a program, like the pictures of its letters.
    static readonly Lazy<Typeface> shared = new(() =>
        new Typeface(Path.Combine(SpriteLibrary.BakedFolder(new Resources(null).Folder), "..", "font", "game.ttf"), SystemFolders));

    readonly SKFont[] fonts;
    readonly Dictionary<int, Letter> known = [];

    /// <param name="own">The file of the game's own font, if it was fetched.</param>
    /// <param name="folders">Where to look for fonts of the system.</param>
    internal Typeface(string own, string[] folders) =>
        fonts = File.Exists(own) && SKTypeface.FromFile(own) is { } fetched ? [In(fetched, 100)] : FontsIn(folders);

    public static Typeface Shared => shared.Value;

    /// <summary>A font as the game draws it: its own is bold, others are made bold.</summary>
    public static SKFont In(SKTypeface face, float size, bool bold = false) =>
        new(face, size) { Subpixel = true, Hinting = SKFontHinting.None, Embolden = bold || !face.IsBold };

    public bool Has(int rune) => fonts.Any(font => font.ContainsGlyph(rune));

    public Letter Of(int rune) => known.TryGetValue(rune, out var letter) ? letter : known[rune] = Find(rune);

    Letter Find(int rune)
    {
        var font = fonts.FirstOrDefault(font => font.ContainsGlyph(rune)) ?? fonts[0];
        ushort glyph = font.GetGlyph(rune);
        float advance = font.GetGlyphWidths([glyph], out var ink)[0];
        return new Letter(font.Typeface, glyph, advance / font.Size, new Vector2(ink[0].MidX, -ink[0].MidY) / font.Size);
    }

    /// <summary>All fonts with letters of the game, the best first.</summary>
    static SKFont[] FontsIn(string[] folders)
    {
        SKFont[] fonts = [.. folders.Where(Directory.Exists)
            .SelectMany(folder =>
                Directory.EnumerateFiles(folder, "*.*", new EnumerationOptions { RecurseSubdirectories = true })
                    .Order(StringComparer.Ordinal))
            .Where(file => Path.GetExtension(file).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc")
            .SelectMany(FacesIn)
            .Select(face => In(face, 100))
            .Where(font => WritesChinese(font) || WritesLatin(font))
            .OrderByDescending(Merit)];
        if (fonts.Any(WritesChinese) && fonts.Any(WritesLatin)) return fonts;
        Stage.Current.Log.Warn("no font with Chinese and Latin letters was found: install one, or npm to fetch the game's own, and start again");
        return [.. fonts, In(SKTypeface.Default, 100)];
    }

    /// <summary>Opens all versions of a font in a file, which may hold one for each country.</summary>
    static IEnumerable<SKTypeface> FacesIn(string file)
    {
        for (int i = 0; SKTypeface.FromFile(file, i) is { } face; i++) yield return Heavy(face);
    }

    /// <summary>Gives a font that has all weights in one that of the game's own: it may open with its thinnest strokes.</summary>
    static SKTypeface Heavy(SKTypeface face)
    {
        var weight = SKFourByteTag.Parse("wght");
        return face.VariationDesignParameters.Any(axis => axis.Tag == weight) ? face.Clone([new() { Axis = weight, Value = 800 }]) : face;
    }

    /// <summary>Rates a font: the best one writes Chinese, has no thin strokes, is bold, and is made for China.</summary>
    static int Merit(SKFont font)
    {
        var name = font.Typeface.FamilyName;
        return (WritesChinese(font) ? 8 : 0) + (name.Contains("Sans") || name.Contains("Hei") ? 4 : 0) + (font.Typeface.IsBold ? 2 : 0)
            + (name.EndsWith("SC") ? 1 : 0);
    }

    /// <summary>Whether a font has both simplified and traditional characters.</summary>
    static bool WritesChinese(SKFont font) => font.ContainsGlyph('喵') && font.ContainsGlyph('貓');

    static bool WritesLatin(SKFont font) => font.ContainsGlyph('a');
}
