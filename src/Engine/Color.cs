using System.Globalization;

namespace Starstack.Engine;

/// <summary>A colour with alpha, each from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(1, 1, 1, 0);

    static readonly Dictionary<string, Color> Named = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = White, ["black"] = Black, ["clear"] = Clear, ["red"] = new(1, 0, 0), ["green"] = new(0, 1, 0),
        ["blue"] = new(0, 0, 1), ["yellow"] = new(1, 0.92f, 0.016f), ["grey"] = new(0.5f, 0.5f, 0.5f),
    };

    public Color Fade(float alpha) => this with { A = alpha };

    public static Color Mix(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    /// <summary>Reads "#rrggbb", "#rrggbbaa" or a name.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = White;
        if (text.Length is 7 or 9 && text[0] == '#'
            && uint.TryParse(text[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint bits))
        {
            if (text.Length == 7) bits = bits << 8 | 0xff;
            color = new Color((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
            return true;
        }
        return Named.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color);
    }

    public static Color Parse(string text) =>
        TryParse(text, out var color)
            ? color : throw new FormatException($"\"{text}\" isn't a colour: use #rrggbb, #rrggbbaa or {string.Join(", ", Named.Keys)}");

    public override string ToString() =>
        $"#{(int)(R * 255 + .5f):x2}{(int)(G * 255 + .5f):x2}{(int)(B * 255 + .5f):x2}{(int)(A * 255 + .5f):x2}";
}
