using System.Globalization;
using System.Text.Json;
using System.Xml.Linq;

namespace Starstack.Bake;

/// <summary>
/// Draws the parts of heroes, monsters and effects onto pages, and writes the joint and place of each part to "cast.json",
/// which the engine reads along with "art/cast". In full size each figure has a page of its own, so that it can be loaded
/// alone; small ones share a page, so that a crowd is drawn in few steps.
/// In a drawing, a group with "data-pivot" is a part with a joint. If it has shapes above an inner part, these become a separate
/// piece on the same joint, which keeps the drawing order.
/// </summary>
sealed class CastBaker(string art, string output)
{
    /// <summary>The size of a shared page, in pixels of the full size.</summary>
    const int PageWidth = 2040, HighestPage = 4080;

    /// <summary>How finely a folder is drawn: pixels per unit in full size, and how many times smaller the small figures are.</summary>
    static readonly (string Folder, float Scale, int Smaller)[] Folders = [("heroes", 1.5f, 3), ("monsters", 1.1f, 2), ("effects", 1f, 2)];

    readonly CastLooks looks = new(art);
    readonly Dictionary<string, object> entries = [];
    readonly List<object[]> pages = [];
    readonly List<Action> drawings = [];

    public void Run()
    {
        foreach (var (folder, scale, smaller) in Folders) BakeFolder(folder, scale, smaller);
        Parallel.ForEach(drawings, draw => draw());
        entries["pages"] = pages;
        File.WriteAllText(Path.Combine(output, "cast.json"), JsonSerializer.Serialize(entries));
    }

    void BakeFolder(string folder, float scale, int smaller)
    {
        // Equal parts, such as shadows and closed eyes, are drawn once on a page.
        var pieces = new Dictionary<string, CastPiece>();
        var figures = new List<Figure>();
        foreach (var file in Directory.GetFiles(Path.Combine(art, folder), "*.svg").Order(StringComparer.Ordinal))
            figures.Add(Source.Read(file, ReadFigure));
        Parallel.ForEach(pieces.Values, piece => piece.Measure());
        var small = Pack(folder + "-small", pieces.Values, PageWidth, smaller);
        foreach (var figure in figures)
        {
            var own = figure.Slots.SelectMany(slot => slot.Looks).Select(look => look.Piece).Distinct().ToList();
            int width = Math.Max(own.Max(piece => piece.Width), (int)Math.Sqrt(own.Sum(piece => piece.Width * piece.Height)));
            var large = Pack(figure.Name.Replace('/', '-'), own, width, 1);
            entries[figure.Name] = figure.Describe(piece => new
            {
                rect = piece.Rect, margin = CastPiece.Margin * smaller / scale, large = large[piece], small = small[piece],
            });
        }

        Figure ReadFigure(string file)
        {
            var root = XDocument.Load(file).Root!;
            var figure = new Figure($"{folder}/{Path.GetFileNameWithoutExtension(file)}", Text(root, "viewBox"),
                source => pieces.TryGetValue(source, out var known) ? known : pieces[source] = new CastPiece(source, scale, smaller));
            ReadParts(figure, root, "", []);
            return figure.Slots.Count > 0 ? figure : throw new FormatException("no group has a data-pivot");
        }
    }

    static string Text(XElement element, string name) =>
        element.Attribute(name)?.Value ?? throw new FormatException($"<{element.Name.LocalName}> has no {name}");

    void ReadParts(Figure figure, XElement group, string bone, List<XElement> around)
    {
        List<XElement> within = [.. around, group], shapes = [];
        foreach (var child in group.Elements())
        {
            if (child.Attribute("data-pivot") is { } pivot)
            {
                AddPiece();
                string name = Text(child, "id");
                figure.Bones[name] = (bone, CastPiece.Numbers(pivot.Value));
                ReadParts(figure, child, name, within);
            }
            else if (child.Descendants().Any(d => d.Attribute("data-pivot") != null)) ReadParts(figure, child, bone, within);
            else shapes.Add(child);
        }
        AddPiece();

        void AddPiece()
        {
            if (bone.Length > 0 && shapes.Count > 0)
                figure.Slots.Add((bone,
                    [.. looks.Of(bone, group, shapes).Select(l => (l.Name, figure.Draw(Document(l.Shapes, within, figure.ViewBox))))]));
            shapes = [];
        }
    }

    /// <summary>A drawing of some shapes only, within copies of the groups that give them their colours.</summary>
    static string Document(List<XElement> shapes, List<XElement> around, string viewBox)
    {
        object content = shapes.Select(s => new XElement(s)).ToArray();
        for (int i = around.Count - 1; i > 0; i--)
            content = new XElement(around[i].Name, around[i].Attributes().Where(a => a.Name != "id" && a.Name != "data-pivot"), content);
        var box = CastPiece.Numbers(viewBox);
        // Some space around it: parts may reach a little beyond the drawing's edge.
        var wide = new[] { box[0] - 40, box[1] - 40, box[2] + 80, box[3] + 80 }.Select(n => n.ToString(CultureInfo.InvariantCulture));
        return new XElement(around[0].Name, new XAttribute("viewBox", string.Join(' ', wide)), content)
            .ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>Lays pieces in rows onto new pages, the tallest first.</summary>
    /// <returns>Each piece's page, and its place there.</returns>
    Dictionary<CastPiece, int[]> Pack(string name, IEnumerable<CastPiece> pieces, int width, int smaller)
    {
        var places = new Dictionary<CastPiece, int[]>();
        int x = 0, y = 0, row = 0;
        var sheets = new List<List<(CastPiece Piece, int X, int Y)>> { new() };
        foreach (var piece in pieces.Where(p => !p.Empty).OrderByDescending(p => p.Height).ThenByDescending(p => p.Width))
        {
            if (x + piece.Width > width) (x, y, row) = (0, y + row, 0);
            if (y + piece.Height > HighestPage)
            {
                (x, y, row) = (0, 0, 0);
                sheets.Add([]);
            }
            sheets[^1].Add((piece, x, y));
            places[piece] = [pages.Count + sheets.Count - 1, x / smaller, y / smaller, piece.Width / smaller, piece.Height / smaller];
            x += piece.Width;
            row = Math.Max(row, piece.Height);
        }
        for (int i = 0; i < sheets.Count; i++) AddPage($"{name}-{i + 1}", width / smaller, sheets[i], smaller);
        return places;
    }

    void AddPage(string name, int width, List<(CastPiece Piece, int X, int Y)> pieces, int smaller)
    {
        int height = pieces.Max(p => p.Y + p.Piece.Height) / smaller;
        pages.Add([name, width, height, Page.Halvings]);
        drawings.Add(() => Page.Write(Path.Combine(output, name), width, height, Page.Halvings, canvas =>
        {
            canvas.Scale(1f / smaller);
            foreach (var (piece, x, y) in pieces) piece.Draw(canvas, x, y);
        }));
    }

    /// <summary>The parts of one drawing, back to front.</summary>
    sealed record Figure(string Name, string ViewBox, Func<string, CastPiece> Draw)
    {
        public Dictionary<string, (string Under, float[] At)> Bones { get; } = [];
        public List<(string Bone, List<(string Name, CastPiece Piece)> Looks)> Slots { get; } = [];

        public object Describe(Func<CastPiece, object> describe) => new
        {
            bones = Bones.ToDictionary(b => b.Key,
                b => b.Value.Under.Length > 0 ? new { under = b.Value.Under, at = b.Value.At } : (object)new { at = b.Value.At }),
            slots = Slots.Where(s => !s.Looks[0].Piece.Empty)
                .Select(s => new { bone = s.Bone, looks = s.Looks.ToDictionary(l => l.Name, l => describe(l.Piece)) }),
        };
    }
}
