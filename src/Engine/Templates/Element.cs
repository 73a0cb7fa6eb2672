using System.Text.RegularExpressions;
using System.Xml;

namespace Starstack.Engine;

/// <summary>One element of a template file, with its place for messages.</summary>
sealed partial class Element(string tag, string place)
{
    public string Tag => tag;

    /// <summary>File and line.</summary>
    public string Place => place;

    public Dictionary<string, string> Attributes { get; } = [];
    public List<Element> Children { get; } = [];

    public static Element Read(string file, string shownAs)
    {
        using var reader = XmlReader.Create(file, new XmlReaderSettings { IgnoreComments = true, IgnoreWhitespace = true });
        var open = new Stack<Element>();
        while (reader.Read())
        {
            if (reader.NodeType == XmlNodeType.EndElement && open.Count > 1) open.Pop();
            if (reader.NodeType != XmlNodeType.Element) continue;
            var element = new Element(reader.Name, $"{shownAs}:{((IXmlLineInfo)reader).LineNumber}");
            if (open.TryPeek(out var parent)) parent.Children.Add(element);
            if (!reader.IsEmptyElement || parent == null) open.Push(element);
            while (reader.MoveToNextAttribute()) element.Attributes[reader.Name] = reader.Value;
        }
        return open.Last();
    }

    /// <summary>Expands this element, the definition of a word, where the word is used.</summary>
    public Element ExpandFor(Element user)
    {
        var taken = new HashSet<string>();
        var filled = Fill(user, taken);
        filled.Attributes.Remove("is", out var basis);
        var meaning = new Element(basis ?? "node", user.Place);
        meaning.Children.AddRange(filled.Children);
        if (!taken.Contains("<content>")) meaning.Children.AddRange(user.Children);
        foreach (var (name, value) in filled.Attributes) meaning.Attributes[name] = value;
        foreach (var (name, value) in user.Attributes)
            if (name == "with" && meaning.Attributes.TryGetValue(name, out var others)) meaning.Attributes[name] = $"{others} {value}";
            else if (!taken.Contains(name)) meaning.Attributes[name] = value;
        return meaning;
    }

    /// <summary>Copies this element as one of several equal ones: "{i}" counts them from 0, "{n}" from 1.</summary>
    public Element Numbered(int i) =>
        Fill(new Element(tag, place) { Attributes = { ["i"] = $"{i}", ["n"] = $"{i + 1}" } }, []);

    /// <summary>
    /// Fills in this element for its user, the element that uses the word: every "{name}" or "{name=otherwise}" in it and
    /// below is replaced by the user's value, and <c>content</c> by the user's own children. An attribute without a
    /// value is left out; so is an element whose <c>if</c> has none or is "false".
    /// </summary>
    public Element Fill(Element user, HashSet<string> taken)
    {
        var filled = new Element(tag, user.Place);
        foreach (var (name, text) in Attributes)
            if (Fill(text, user, taken) is { } value) filled.Attributes[name] = value;
        foreach (var child in Children)
        {
            if (child.Tag == "content")
            {
                taken.Add("<content>");
                filled.Children.AddRange(user.Children);
                continue;
            }
            var part = child.Fill(user, taken);
            if (!child.Attributes.ContainsKey("if") || part.Attributes.Remove("if", out var wanted) && wanted != "false")
                filled.Children.Add(part);
        }
        return filled;
    }

    static string? Fill(string text, Element user, HashSet<string> taken)
    {
        bool missing = false;
        var filled = Gap().Replace(text, gap =>
        {
            var name = gap.Groups["name"].Value;
            taken.Add(name);
            if (user.Attributes.TryGetValue(name, out var value)) return value;
            missing |= !gap.Groups["otherwise"].Success;
            return gap.Groups["otherwise"].Value;
        });
        return missing ? null : filled;
    }

    // Numbered gaps, "{0}", belong to the game's own texts.
    [GeneratedRegex(@"\{(?<name>[a-z][A-Za-z0-9-]*)(=(?<otherwise>[^}]*))?\}")]
    private static partial Regex Gap();
}
