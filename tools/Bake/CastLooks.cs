using System.Xml.Linq;
using SkiaSharp;

namespace Starstack.Bake;

/// <summary>The pictures that a part can show in turn: the faces of a cat, a monster's eyes open and shut.</summary>
sealed class CastLooks(string art)
{
    public IEnumerable<(string Name, List<XElement> Shapes)> Of(string part, XElement group, List<XElement> shapes) =>
        part == "face" ? Faces(shapes)
        : part.StartsWith("eyes") ? Eyes(shapes, group.Attribute("data-shut"))
        : [("", shapes)];

    /// <summary>All faces that a hero can make, with the eye colour of this one.</summary>
    IEnumerable<(string, List<XElement>)> Faces(List<XElement> own)
    {
        string? iris = own.Select(Iris).FirstOrDefault(e => e != null)?.Attribute("fill")?.Value;
        foreach (var name in new[] { "idle", "blink", "fierce", "hurt", "happy", "asleep" })
        {
            var face = Source.Read(Path.Combine(art, "faces", name + ".svg"), XDocument.Load).Root!.Elements().First();
            if (Iris(face) is { } its && iris != null) its.SetAttributeValue("fill", iris);
            yield return (name, [face]);
        }
    }

    static XElement? Iris(XElement shape) => shape.DescendantsAndSelf().FirstOrDefault(e => e.Attribute("id")?.Value == "iris");

    /// <summary>
    /// A monster's eyes open, closed and squeezed shut. Each eye is drawn as its white, a pupil of a fixed colour, a
    /// glint and perhaps a lid. On dark ground "data-shut" gives closed eyes a colour of their own.
    /// </summary>
    static IEnumerable<(string, List<XElement>)> Eyes(List<XElement> open, XAttribute? shut)
    {
        var pupils = Enumerable.Range(0, open.Count).Where(i => open[i].Attribute("fill")?.Value == "#3a2016").Reverse().ToList();
        yield return ("idle", open);
        yield return ("blink",
            Close(keepLid: true, (eye, _) => $"M{eye.Left} {eye.MidY}Q{eye.MidX} {eye.MidY + eye.Height * 0.5f} {eye.Right} {eye.MidY}"));
        yield return ("hurt", Close(keepLid: false, (eye, first) =>
        {
            var (back, tip) = first ? (eye.Left, eye.Right) : (eye.Right, eye.Left);
            return $"M{back} {eye.MidY - eye.Width * 0.4f}L{tip} {eye.MidY}L{back} {eye.MidY + eye.Width * 0.4f}";
        }));

        List<XElement> Close(bool keepLid, Func<SKRect, bool, string> line)
        {
            var shapes = new List<XElement>(open);
            foreach (int pupil in pupils)
            {
                var eye = BoundsOf(open[pupil - 1]);
                bool hasLid = pupil + 2 < open.Count && open[pupil + 2].Attribute("fill")?.Value == "none";
                shapes.RemoveRange(pupil - 1, hasLid && !keepLid ? 4 : 3);
                shapes.Insert(pupil - 1, new XElement(open[0].Name.Namespace + "path",
                    new XAttribute("d", line(eye, pupil == pupils[^1])), new XAttribute("fill", "none"),
                    new XAttribute("stroke-width", eye.Width > 60 ? 14 : 8), shut == null ? null : new XAttribute("stroke", shut.Value)));
            }
            return shapes;
        }
    }

    static SKRect BoundsOf(XElement shape)
    {
        if (shape.Attribute("d") is { } path) return SKPath.ParseSvgPathData(path.Value).TightBounds;
        float Of(string name) => CastPiece.Numbers(shape.Attribute(name)!.Value)[0];
        return new SKRect(Of("cx") - Of("rx"), Of("cy") - Of("ry"), Of("cx") + Of("rx"), Of("cy") + Of("ry"));
    }
}
