using System.Globalization;
using System.Net;
using System.Text;
using System.Text.RegularExpressions;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Turns a web editor's HTML into the tags that labels understand. What it doesn't know is left out and logged; the text
/// itself always stays.
/// </summary>
public static partial class Html2RichText
{
    /// <summary>How many pixels of the frame one pixel of a web page becomes.</summary>
    const float Zoom = 2;

    static readonly Dictionary<string, float> Sizes = new()
    {
        ["h1"] = 26, ["h2"] = 24, ["h3"] = 22, ["h4"] = 20, ["h5"] = 18, ["h6"] = 16,
        ["ql-size-small"] = 16, ["ql-size-large"] = 20, ["ql-size-huge"] = 22,
    };

    [GeneratedRegex("<head>.*?</head>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Head();

    [GeneratedRegex("""<(?<end>/?)(?<name>[a-zA-Z][a-zA-Z0-9]*)(?<rest>(?:"[^"]*"|'[^']*'|[^'">])*)>""")]
    private static partial Regex Tag();

    [GeneratedRegex("""(?<name>[\w-]+)\s*=\s*(?:"(?<value>[^"]*)"|'(?<value>[^']*)'|(?<value>[^\s"']+))""")]
    private static partial Regex Attribute();

    [GeneratedRegex("[0-9]{1,9}")]
    private static partial Regex Number();

    public static string Convert(string html)
    {
        html = Head().Replace(html, "");
        var text = new StringBuilder();
        var open = new Stack<string>();
        int done = 0;
        foreach (Match tag in Tag().Matches(html))
        {
            text.Append(Plain(html[done..tag.Index]));
            done = tag.Index + tag.Length;
            // An end closes whatever was opened last.
            if (tag.Groups["end"].Length > 0)
            {
                if (open.TryPop(out var end)) text.Append(end);
                continue;
            }
            var (name, rest) = (tag.Groups["name"].Value.ToLowerInvariant(), tag.Groups["rest"].Value);
            var (before, after) = new Look(name, rest).Tags;
            text.Append(before);
            // The last slash of a link may belong to its address.
            if (name == "br" || (rest.EndsWith('/') && name != "a")) text.Append(after);
            else open.Push(after);
        }
        text.Append(Plain(html[done..]));
        foreach (var end in open) text.Append(end);
        return text.ToString();
    }

    static string Plain(string text) => WebUtility.HtmlDecode(text).Replace('\u00a0', ' ');

    /// <summary>What one element does to its text.</summary>
    sealed class Look
    {
        readonly string name;
        float size;
        string? align, color, link;

        public Look(string name, string attributes)
        {
            this.name = name;
            if (!Sizes.TryGetValue(name, out size) && name is not ("p" or "br" or "em" or "strong" or "span" or "a"))
                Unknown("html tag", name);
            foreach (Match attribute in Attribute().Matches(attributes))
            {
                var value = attribute.Groups["value"].Value;
                switch (attribute.Groups["name"].Value)
                {
                    case "class": Array.ForEach(Parts(value, ' ', ';'), TakeClass); break;
                    case "style": Array.ForEach(Parts(value, ';'), TakeStyle); break;
                    // A ">" would end the link's tag.
                    case "href": link = WebUtility.HtmlDecode(value).Replace(">", "%3E"); break;
                }
            }
        }

        /// <summary>The tags before and after the text.</summary>
        public (string Before, string After) Tags
        {
            get
            {
                bool beginsLine = name is "p" or "br" or ['h', >= '1' and <= '6'];
                var (before, after) = (beginsLine ? "\n" : "", "");
                Around(name == "strong", "<b>", "</b>");
                Around(name == "em", "<i>", "</i>");
                Around(size > 0, string.Create(CultureInfo.InvariantCulture, $"<size={size * Zoom}>"), "</size>");
                Around(color != null, $"<color={color}>", "</color>");
                Around(align != null, $"<align={align}>", "</align>");
                Around(link != null, $"<color=blue><u><link={link}>", "</link></u></color>");
                return (before, after);

                void Around(bool wanted, string open, string close)
                {
                    if (wanted) (before, after) = (open + before, after + close);
                }
            }
        }

        void TakeClass(string part)
        {
            if (Sizes.TryGetValue(part, out float named)) size = named;
            else if (part is "ql-align-left" or "ql-align-center" or "ql-align-right") align = part["ql-align-".Length..];
            else Unknown("class", part);
        }

        void TakeStyle(string part)
        {
            var (style, value) = part.Split(':', StringSplitOptions.TrimEntries) is [var left, var right] ? (left, right) : (part, "");
            if (style == "text-align" && value is "left" or "center" or "right") align = value;
            else if (style == "font-size" && float.TryParse(value.Replace("px", ""), CultureInfo.InvariantCulture, out float pixels))
                size = pixels;
            else if (style == "color" && ColorOf(value) is { } known) color = known;
            else Unknown("style", part);
        }

        /// <summary>"rgb(230, 0, 0)" or "#e60000".</summary>
        static string? ColorOf(string value)
        {
            if (value.StartsWith('#')) return Color.TryParse(value, out _) ? value : null;
            int[] parts = [.. Number().Matches(value).Select(part => int.Parse(part.Value, CultureInfo.InvariantCulture))];
            return parts is [<= 255 and var red, <= 255 and var green, <= 255 and var blue] ? $"#{red:X2}{green:X2}{blue:X2}" : null;
        }

        static string[] Parts(string list, params char[] between) =>
            list.Split(between, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

        static void Unknown(string kind, string what) => Stage.Current.Log.Warn($"Not support {kind} name [{what}]");
    }
}
