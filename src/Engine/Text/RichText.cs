using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Starstack.Engine;

/// <summary>How a piece of text looks. What isn't set follows the label.</summary>
struct TextStyle
{
    public Color? Color;
    public float Size;
    public bool Bold, Italic, Underline;

    /// <summary>Whether to keep its words on one line if they fit.</summary>
    public bool KeepTogether;
    public Alignment? Align;

    /// <summary>Index of the link it belongs to, or -1.</summary>
    public int Link;
}

/// <summary>One character, or a picture among the text.</summary>
struct TextItem
{
    public int Rune;
    public Sprite? Sprite;
    public TextStyle Style;
}

/// <summary>
/// Reads text with nested tags: color, size, b, i, u, align, link, nobr, br and sprite. A link may also be written as on web pages,
/// if it is complete. Any other tag that isn't closed applies to the end; everything else in angle brackets is shown as written.
/// </summary>
static partial class RichText
{
    readonly record struct Open(string Tag, TextStyle Before);

    [ThreadStatic] static List<Open>? opened;

    /// <summary>Picture names read before: numbers in fights use the same ones all the time.</summary>
    [ThreadStatic] static HashSet<string>? names;

    public static void Read(string text, float size, List<TextItem> items, List<string> links)
    {
        items.Clear();
        links.Clear();
        var open = opened ??= [];
        open.Clear();
        var style = new TextStyle { Size = size, Link = -1 };
        for (int i = 0; i < text.Length;)
        {
            if (text[i] == '<' && EndOfTag(text, i) is > 0 and var end
                && Tag(text.AsSpan(i + 1, end - i - 1), text.AsSpan(end + 1), ref style, open, items, links))
            {
                i = end + 1;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out int length);
            i += length;
            if (rune.Value != '\r') items.Add(new TextItem { Rune = rune.Value, Style = style });
        }
    }

    /// <summary>Where the angle bracket closes; -1 when another one opens before.</summary>
    static int EndOfTag(string text, int start)
    {
        int end = text.AsSpan(start + 1).IndexOfAny('<', '>') + start + 1;
        return end > start && text[end] == '>' ? end : -1;
    }

    /// <summary>Applies one tag; false if it isn't one.</summary>
    static bool Tag(ReadOnlySpan<char> tag, ReadOnlySpan<char> after, ref TextStyle style, List<Open> open,
        List<TextItem> items, List<string> links)
    {
        if (tag.Length > 0 && tag[0] == '/') return Close(tag[1..], ref style, open);
        if (tag.Length > 0 && tag[0] == '#')
        {
            // "<#ff0000>" is a colour, too.
            if (!Color.TryParse(tag, out var bare)) return false;
            open.Add(new Open("color", style));
            style.Color = bare;
            return true;
        }
        int cut = tag.IndexOfAny('=', ' ');
        var name = cut < 0 ? tag : tag[..cut];
        var value = cut < 0 ? default : tag[(cut + 1)..].Trim().Trim('"').Trim('\'');
        var before = style;
        switch (name)
        {
            case "color":
                if (value.Length > 0 && Color.TryParse(value, out var color)) style.Color = color;
                break;
            case "size":
                if (value.EndsWith("%") && Number(value[..^1], out float share)) style.Size = before.Size * share / 100;
                else if (Number(value, out float own)) style.Size = value[0] is '+' or '-' ? before.Size + own : own;
                break;
            case "b": style.Bold = true; break;
            case "i": style.Italic = true; break;
            case "u": style.Underline = true; break;
            case "nobr": style.KeepTogether = true; break;
            case "align":
                style.Align = value switch { "left" => Alignment.Left, "right" => Alignment.Right, _ => Alignment.Center };
                break;
            case "link":
                style.Link = links.Count;
                links.Add(value.ToString());
                break;
            case "a" when WebLink().IsMatch(tag) && after.Contains("</a>", StringComparison.Ordinal):
                style.Link = links.Count;
                links.Add(value[5..].Trim('"').ToString());
                break;
            case "br":
                items.Add(new TextItem { Rune = '\n', Style = style });
                return true;
            case "sprite":
                if (Stage.Current.Resources.Sprite(SpriteName(value)) is { } sprite)
                    items.Add(new TextItem { Sprite = sprite, Style = style });
                return true;
            default:
                return false;
        }
        open.Add(new Open(Known(name), before));
        return true;
    }

    /// <summary>Pictures have a name or an index: sprite name="MISS", sprite=diamond, sprite index=3, sprite=3.</summary>
    static string SpriteName(ReadOnlySpan<char> value)
    {
        if (value.StartsWith("name=")) return Remembered(value[5..].Trim('"'));
        if (value.StartsWith("index=")) value = value[6..].Trim('"');
        return int.TryParse(value, out int index) ? SpriteLibrary.GlyphName(index) : value.ToString();
    }

    static string Remembered(ReadOnlySpan<char> name)
    {
        names ??= [];
        if (names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var known)) return known;
        names.Add(known = name.ToString());
        return known;
    }

    static bool Close(ReadOnlySpan<char> name, ref TextStyle style, List<Open> open)
    {
        for (int i = open.Count - 1; i >= 0; i--)
            if (name.SequenceEqual(open[i].Tag))
            {
                Undo(open[i], ref style);
                open.RemoveAt(i);
                return true;
            }
        // A closing tag without an opening one is hidden, except that of a broken link.
        return name is not "a" && Known(name).Length > 0;
    }

    /// <summary>Undoes one tag. Those opened since stay in effect.</summary>
    static void Undo(Open tag, ref TextStyle style)
    {
        var before = tag.Before;
        switch (tag.Tag)
        {
            case "color": style.Color = before.Color; break;
            case "size": style.Size = before.Size; break;
            case "b": style.Bold = before.Bold; break;
            case "i": style.Italic = before.Italic; break;
            case "u": style.Underline = before.Underline; break;
            case "nobr": style.KeepTogether = before.KeepTogether; break;
            case "align": style.Align = before.Align; break;
            default: style.Link = before.Link; break;
        }
    }

    static string Known(ReadOnlySpan<char> name)
    {
        foreach (var tag in (ReadOnlySpan<string>)["color", "size", "b", "i", "u", "nobr", "align", "link", "a"])
            if (name.SequenceEqual(tag)) return tag;
        return "";
    }

    [GeneratedRegex(@"^a href=\S+\z")]
    private static partial Regex WebLink();

    static bool Number(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
