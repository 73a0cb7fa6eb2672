using System.Globalization;
using System.Text.Json;
using System.Xml.Linq;

namespace Starstack.Bake;

/// <summary>
/// Draws the parts of heroes, monsters and effects onto pages, each page large and small, and writes down which joint
/// and place each part has: the file "cast.json", which the engine reads beside "art/cast".
/// In a drawing, a group with "data-pivot" is a part with a joint. Shapes of a part that lie above a part within it
/// become a piece of their own on the same joint, so that the order of drawing stays.
/// </summary>
sealed class CastBaker(string art, string output)
{
    /// <summary>Wide and high enough for all heroes on one page: a crowd is then drawn in few steps.</summary>
    const int PageWidth = 2040, HighestPage = 4080;

    /// <summary>How finely a folder is drawn: pixels a unit on the large page, and by how much the small one is smaller.</summary>
    static readonly (string Folder, float Scale, int Smaller)[] Folders = [("heroes", 1.5f, 3), ("monsters", 1.1f, 2), ("effects", 1f, 2)];

    readonly CastLooks looks = new(art);
    readonly Dictionary<string, object> entries = [];
    readonly List<object> pages = [];

    public void Run()
    {
        foreach (var (folder, scale, smaller) in Folders) BakeFolder(folder, scale, smaller);
        entries["pages"] = pages;
        File.WriteAllText(Path.Combine(output, "cast.json"), JsonSerializer.Serialize(entries));
    }

    void BakeFolder(string folder, float scale, int smaller)
    {
        // Equal parts, such as shadows and closed eyes, are drawn once.
        var pieces = new Dictionary<string, CastPiece>();
        var figures = new List<Figure>();
        foreach (var file in Directory.GetFiles(Path.Combine(art, folder), "*.svg").Order(StringComparer.Ordinal))
        {
            var root = XDocument.Load(file).Root!;
            var figure = new Figure($"{folder}/{Path.GetFileNameWithoutExtension(file)}", root.Attribute("viewBox")!.Value,
                source => pieces.TryGetValue(source, out var known) ? known : pieces[source] = new CastPiece(source, scale, smaller));
            ReadParts(figure, root, "", []);
            figures.Add(figure);
        }
        Parallel.ForEach(pieces.Values, piece => piece.Measure());
        Pack(folder, [.. pieces.Values.Where(p => !p.Empty)], smaller, CastPiece.Margin * smaller / scale);
        foreach (var figure in figures) entries[figure.Name] = figure.Describe();
    }

    void ReadParts(Figure figure, XElement group, string bone, List<XElement> around)
    {
        List<XElement> within = [.. around, group], shapes = [];
        foreach (var child in group.Elements())
        {
            if (child.Attribute("data-pivot") is { } pivot)
            {
                AddPiece();
                string name = child.Attribute("id")!.Value;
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
                figure.Slots.Add((bone, [.. looks.Of(bone, group, shapes).Select(l => (l.Name, figure.Draw(Document(l.Shapes, within, figure.ViewBox))))]));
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
        // Some room around it: parts may reach a little over the edge of the drawing.
        var wide = new[] { box[0] - 40, box[1] - 40, box[2] + 80, box[3] + 80 }.Select(n => n.ToString(CultureInfo.InvariantCulture));
        return new XElement(around[0].Name, new XAttribute("viewBox", string.Join(' ', wide)), content).ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>Lays the pieces in rows, the highest first, and draws the pages.</summary>
    void Pack(string folder, List<CastPiece> pieces, int smaller, float margin)
    {
        int x = 0, y = 0, row = 0, first = pages.Count;
        var sheets = new List<List<CastPiece>> { new() };
        foreach (var piece in pieces.OrderByDescending(p => p.Height).ThenByDescending(p => p.Width))
        {
            if (x + piece.Width > PageWidth) (x, y, row) = (0, y + row, 0);
            if (y + piece.Height > HighestPage)
            {
                (x, y, row) = (0, 0, 0);
                sheets.Add([]);
            }
            piece.Place(first + sheets.Count - 1, x, y);
            sheets[^1].Add(piece);
            x += piece.Width;
            row = Math.Max(row, piece.Height);
        }
        for (int i = 0; i < sheets.Count; i++)
        {
            int height = sheets[i].Max(p => p.Y + p.Height);
            string name = $"{folder}-{i + 1}";
            DrawPage(name, height, sheets[i], 1);
            DrawPage(name + "-small", height, sheets[i], smaller);
            pages.Add(new { name, width = PageWidth, height, smaller, margin });
        }
    }

    void DrawPage(string name, int height, List<CastPiece> pieces, int smaller) =>
        Page.Write(Path.Combine(output, name + ".png"), PageWidth / smaller, height / smaller, canvas =>
        {
            canvas.Scale(1f / smaller);
            foreach (var piece in pieces) piece.Draw(canvas);
        });

    /// <summary>The parts of one drawing, back to front.</summary>
    sealed record Figure(string Name, string ViewBox, Func<string, CastPiece> Draw)
    {
        public Dictionary<string, (string Under, float[] At)> Bones { get; } = [];
        public List<(string Bone, List<(string Name, CastPiece Piece)> Looks)> Slots { get; } = [];

        public object Describe() => new
        {
            bones = Bones.ToDictionary(b => b.Key, b => b.Value.Under.Length > 0 ? new { under = b.Value.Under, at = b.Value.At } : (object)new { at = b.Value.At }),
            slots = Slots.Where(s => !s.Looks[0].Piece.Empty).Select(s => new { bone = s.Bone, looks = s.Looks.ToDictionary(l => l.Name, l => l.Piece.Describe()) }),
        };
    }
}
