using System.Globalization;
using System.Text.Json;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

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

    /// <summary>Empty room around each piece, in pixels of the small page, so that neighbours don't shine through.</summary>
    const int Margin = 2;

    /// <summary>How finely a folder is drawn: pixels a unit on the large page, and by how much the small one is smaller.</summary>
    static readonly (string Folder, float Scale, int Smaller)[] Folders = [("heroes", 1.5f, 3), ("monsters", 1.1f, 2), ("effects", 1f, 2)];

    readonly Dictionary<string, object> entries = [];
    readonly List<object> pages = [];

    public void Run()
    {
        Directory.CreateDirectory(output);
        foreach (var (folder, scale, smaller) in Folders) BakeFolder(folder, scale, smaller);
        entries["pages"] = pages;
        File.WriteAllText(Path.Combine(output, "cast.json"), JsonSerializer.Serialize(entries));
    }

    void BakeFolder(string folder, float scale, int smaller)
    {
        var pieces = new Dictionary<string, Piece>();
        var figures = Directory.GetFiles(Path.Combine(art, folder), "*.svg").Order(StringComparer.Ordinal).Select(file =>
        {
            var figure = new Figure($"{folder}/{Path.GetFileNameWithoutExtension(file)}");
            var root = XDocument.Load(file).Root!;
            ReadParts(root, "", figure, [], source =>
                // Equal parts, such as shadows and closed eyes, are drawn once.
                pieces.TryGetValue(source, out var known) ? known : pieces[source] = new Piece(source, scale, smaller), root.Attribute("viewBox")!.Value);
            return figure;
        }).ToList();

        Pack(folder, [.. pieces.Values.Where(p => !p.Empty)], smaller, Margin * smaller / scale);
        foreach (var figure in figures) entries[figure.Name] = figure.Describe();
    }

    void ReadParts(XElement group, string bone, Figure figure, List<XElement> around, Func<string, Piece> draw, string viewBox)
    {
        var shapes = new List<XElement>();
        void Flush()
        {
            if (bone.Length > 0 && shapes.Count > 0)
                figure.Slots.Add((bone, [.. LooksOf(bone, group, shapes).Select(l => (l.Name, draw(Document(l.Shapes, [.. around, group], viewBox))))]));
            shapes = [];
        }
        foreach (var child in group.Elements())
        {
            if (child.Attribute("data-pivot") is not { } pivot)
            {
                if (child.Descendants().Any(d => d.Attribute("data-pivot") != null)) ReadParts(child, bone, figure, [.. around, group], draw, viewBox);
                else shapes.Add(child);
                continue;
            }
            Flush();
            string name = child.Attribute("id")!.Value;
            figure.Bones[name] = (bone, Numbers(pivot.Value));
            ReadParts(child, name, figure, [.. around, group], draw, viewBox);
        }
        Flush();
    }

    IEnumerable<(string Name, List<XElement> Shapes)> LooksOf(string part, XElement group, List<XElement> shapes) =>
        part == "face" ? Faces(shapes) : part.StartsWith("eyes") ? Eyes(shapes, group.Attribute("data-shut")) : [("", shapes)];

    /// <summary>All faces that a hero can make, with the eyes of this one.</summary>
    IEnumerable<(string, List<XElement>)> Faces(List<XElement> own)
    {
        string? iris = own.Select(Iris).FirstOrDefault(e => e != null)?.Attribute("fill")?.Value;
        foreach (var name in new[] { "idle", "blink", "fierce", "hurt", "happy", "asleep" })
        {
            var face = XDocument.Load(Path.Combine(art, "faces", name + ".svg")).Root!.Elements().First();
            if (Iris(face) is { } its && iris != null) its.SetAttributeValue("fill", iris);
            yield return (name, [face]);
        }
    }

    static XElement? Iris(XElement shape) => shape.DescendantsAndSelf().FirstOrDefault(e => e.Attribute("id")?.Value == "iris");

    /// <summary>
    /// A monster's eyes open, closed and squeezed shut. Each eye is drawn as its white, a pupil of one certain colour, a
    /// glint and perhaps a lid. On dark ground "data-shut" gives closed eyes a colour of their own.
    /// </summary>
    static IEnumerable<(string, List<XElement>)> Eyes(List<XElement> open, XAttribute? shut)
    {
        var pupils = Enumerable.Range(0, open.Count).Where(i => open[i].Attribute("fill")?.Value == "#3a2016").Reverse().ToList();
        yield return ("idle", open);
        yield return ("blink", Close(keepLid: true, (eye, _) => $"M{eye.Left} {eye.MidY}Q{eye.MidX} {eye.MidY + eye.Height * 0.5f} {eye.Right} {eye.MidY}"));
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
                shapes.Insert(pupil - 1, new XElement(open[0].Name.Namespace + "path", new XAttribute("d", line(eye, pupil == pupils[^1])),
                    new XAttribute("fill", "none"), new XAttribute("stroke-width", eye.Width > 60 ? 14 : 8), shut == null ? null : new XAttribute("stroke", shut.Value)));
            }
            return shapes;
        }
    }

    static SKRect BoundsOf(XElement shape)
    {
        if (shape.Attribute("d") is { } path) return SKPath.ParseSvgPathData(path.Value).TightBounds;
        float Of(string name) => Numbers(shape.Attribute(name)!.Value)[0];
        return new SKRect(Of("cx") - Of("rx"), Of("cy") - Of("ry"), Of("cx") + Of("rx"), Of("cy") + Of("ry"));
    }

    /// <summary>A drawing of some shapes only, within copies of the groups that give them their colours.</summary>
    static string Document(List<XElement> shapes, List<XElement> around, string viewBox)
    {
        object content = shapes.Select(s => new XElement(s)).ToArray();
        for (int i = around.Count - 1; i > 0; i--)
            content = new XElement(around[i].Name, around[i].Attributes().Where(a => a.Name != "id" && a.Name != "data-pivot"), content);
        var box = Numbers(viewBox);
        // Some room around it: parts may reach a little over the edge of the drawing.
        string wide = string.Join(' ', new[] { box[0] - 40, box[1] - 40, box[2] + 80, box[3] + 80 }.Select(n => n.ToString(CultureInfo.InvariantCulture)));
        XNamespace svg = "http://www.w3.org/2000/svg";
        return new XElement(svg + "svg", new XAttribute("viewBox", wide), content).ToString(SaveOptions.DisableFormatting);
    }

    static float[] Numbers(string text) =>
        [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(n => float.Parse(n, CultureInfo.InvariantCulture))];

    /// <summary>Lays the pieces in rows, the highest first, and draws the pages.</summary>
    void Pack(string folder, List<Piece> pieces, int smaller, float margin)
    {
        int x = 0, y = 0, row = 0, first = pages.Count;
        var sheets = new List<List<Piece>> { new() };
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

    void DrawPage(string name, int height, List<Piece> pieces, int smaller)
    {
        using var bitmap = new SKBitmap(PageWidth / smaller, height / smaller, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Scale(1f / smaller);
            foreach (var piece in pieces) piece.Draw(canvas);
        }
        using var file = File.Create(Path.Combine(output, name + ".png"));
        bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>The parts of one drawing, back to front.</summary>
    sealed class Figure(string name)
    {
        public string Name => name;
        public Dictionary<string, (string Under, float[] At)> Bones { get; } = [];
        public List<(string Bone, List<(string Name, Piece Piece)> Looks)> Slots { get; } = [];

        public object Describe() => new
        {
            bones = Bones.ToDictionary(b => b.Key, b => b.Value.Under.Length > 0 ? new { under = b.Value.Under, at = b.Value.At } : (object)new { at = b.Value.At }),
            slots = Slots.Where(s => !s.Looks[0].Piece.Empty).Select(s => new { bone = s.Bone, looks = s.Looks.ToDictionary(l => l.Name, l => l.Piece.Describe()) }),
        };
    }

    /// <summary>Some shapes of a drawing, and where they go on which page.</summary>
    sealed class Piece
    {
        readonly SKPicture picture;
        readonly float scale;
        readonly SKRect box;
        readonly SKPoint origin;
        int page, x;

        public Piece(string source, float scale, int smaller)
        {
            var svg = new SKSvg();
            picture = svg.FromSvg(source) ?? throw new InvalidDataException("this part can't be drawn: " + source);
            this.scale = scale;
            var view = Numbers(XElement.Parse(source).Attribute("viewBox")!.Value);
            origin = new SKPoint(view[0], view[1]);
            box = Inked(view[2], view[3]);
            Empty = box.IsEmpty;
            if (Empty) return;
            box.Offset(origin);
            float around = Margin * smaller / scale;
            box.Inflate(around, around);
            Width = Whole(box.Width);
            Height = Whole(box.Height);
            // Full steps of the small page's pixels, so that both pages are laid out alike.
            int Whole(float length) => (int)Math.Ceiling(length * scale / smaller) * smaller;
        }

        public bool Empty { get; }
        public int Width { get; }
        public int Height { get; }
        public int Y { get; private set; }

        public void Place(int onPage, int left, int top) => (page, x, Y) = (onPage, left, top);

        public void Draw(SKCanvas canvas)
        {
            canvas.Save();
            canvas.ClipRect(SKRect.Create(x, Y, Width, Height));
            canvas.Translate(x, Y);
            canvas.Scale(scale);
            canvas.Translate(origin.X - box.Left, origin.Y - box.Top);
            canvas.DrawPicture(picture);
            canvas.Restore();
        }

        public object Describe() => new
        {
            page,
            part = new[] { x, Y, Width, Height },
            rect = new[] { MathF.Round(box.Left, 2), MathF.Round(box.Top, 2), MathF.Round(Width / scale, 2), MathF.Round(Height / scale, 2) },
        };

        /// <summary>The rectangle that is really drawn on, in units of the drawing from its upper left corner.</summary>
        SKRect Inked(float width, float height)
        {
            using var bitmap = new SKBitmap((int)Math.Ceiling(width), (int)Math.Ceiling(height), SKColorType.Rgba8888, SKAlphaType.Premul);
            using var canvas = new SKCanvas(bitmap);
            canvas.DrawPicture(picture);
            canvas.Flush();
            var pixels = bitmap.GetPixelSpan();
            int left = bitmap.Width, top = bitmap.Height, right = 0, bottom = 0;
            for (int i = 3; i < pixels.Length; i += 4)
            {
                if (pixels[i] == 0) continue;
                int column = i / 4 % bitmap.Width, line = i / 4 / bitmap.Width;
                (left, top) = (Math.Min(left, column), Math.Min(top, line));
                (right, bottom) = (Math.Max(right, column + 1), Math.Max(bottom, line + 1));
            }
            return right == 0 ? SKRect.Empty : new SKRect(left, top, right, bottom);
        }
    }
}
