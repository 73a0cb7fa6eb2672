using System.Text.Json;
using SkiaSharp;
using Svg.Skia;

namespace Starstack.Bake;

/// <summary>
/// Draws every picture of a folder at the size in which the game shows it, and packs them onto pages. The list next to the pages
/// ("NAME.json") says where each picture lies and how it may be stretched.
/// </summary>
sealed class SpriteBaker(string source, string output, string book, int pageSize, float scale)
{
    /// <summary>Pictures start on multiples of this, at least this far apart: neighbours don't bleed in on halved pages.</summary>
    const int Gap = 8;

    const int FrameWidth = 1080;

    sealed class Picture
    {
        public required string Name;
        public required SKPicture Drawing;
        public required SKRect Bounds;
        public int Page, X, Y, Width, Height;
    }

    readonly Dictionary<string, JsonElement> controls =
        ReadIndex(source, "controls", list => list.EnumerateObject().ToDictionary(e => e.Name, e => e.Value)) ?? [];

    /// <summary>Pictures that code calls by other names than their files have, such as "orange_+".</summary>
    readonly Dictionary<string, string> renamed =
        ReadIndex(source, "sprites", list => list.EnumerateArray().ToDictionary(s => Text(s, "file"), s => Text(s, "sprite"))) ?? [];

    /// <summary>The digits drawn as pictures. Texts refer to them by their place in this list.</summary>
    readonly List<string> glyphs = ReadIndex(source, "power", list => list.EnumerateArray().Select(g => Text(g, "file")).ToList()) ?? [];

    /// <summary>The distance from one digit to the next.</summary>
    readonly Dictionary<string, float> advances =
        new[] { "sprites", "power" }.SelectMany(name => ReadIndex(source, name, list => list.EnumerateArray().ToArray()) ?? [])
            .Where(entry => entry.TryGetProperty("advance", out _))
            .ToDictionary(entry => Text(entry, "file"), entry => entry.GetProperty("advance").GetSingle());

    public void Run()
    {
        var pictures = Directory.GetFiles(source, "*.svg").Order(StringComparer.Ordinal).AsParallel().AsOrdered()
            .Select(file => Source.Read(file, Load)).ToList();
        var pages = new List<List<Picture>>();
        // A large picture gets its own page, so that it is loaded and freed alone.
        var small = new List<Picture>();
        foreach (var picture in pictures)
            if (picture.Width >= 1000 || picture.Height >= 1000)
            {
                picture.Page = pages.Count;
                pages.Add([picture]);
            }
            else small.Add(picture);
        Pack(small, pages);
        var sizes =
            pages.Select(page => (Width: page.Max(p => p.X + p.Width), Height: page.Max(p => p.Y + p.Height),
                Halvings: page.Any(IsPlace) ? 0 : Page.Halvings)).ToArray();
        Parallel.For(0, pages.Count, i => DrawPage(i, pages[i], sizes[i]));
        File.WriteAllText(Path.Combine(output, book + ".json"), JsonSerializer.Serialize(new
        {
            pages = sizes.Select((size, i) => new object[] { PageName(i), size.Width, size.Height, size.Halvings }),
            sprites = pictures.Select(Describe),
        }));
    }

    Picture Load(string file)
    {
        var svg = new SKSvg();
        var drawing = svg.Load(file) ?? throw new InvalidDataException($"{file} can't be drawn");
        var bounds = drawing.CullRect;
        return new Picture
        {
            Name = Path.GetFileNameWithoutExtension(file), Drawing = drawing, Bounds = bounds,
            Width = (int)MathF.Ceiling(bounds.Width * scale), Height = (int)MathF.Ceiling(bounds.Height * scale),
        };
    }

    /// <summary>Lays pictures in rows, the tallest first.</summary>
    void Pack(List<Picture> pictures, List<List<Picture>> pages)
    {
        int x = 0, y = 0, row = 0;
        List<Picture>? page = null;
        foreach (var picture in pictures.OrderByDescending(p => p.Height).ThenByDescending(p => p.Width))
        {
            if (x + picture.Width > pageSize) (x, y, row) = (0, RoomFor(y + row), 0);
            if (page == null || y + picture.Height > pageSize)
            {
                (x, y, row) = (0, 0, 0);
                pages.Add(page = []);
            }
            (picture.Page, picture.X, picture.Y) = (pages.Count - 1, x, y);
            page.Add(picture);
            x = RoomFor(x + picture.Width);
            row = Math.Max(row, picture.Height);
        }
    }

    static int RoomFor(int end) => (end + 2 * Gap - 1) / Gap * Gap;

    /// <summary>Whether a picture is at least as wide as the frame. Such pictures are hardly ever shown much smaller.</summary>
    static bool IsPlace(Picture picture) => picture.Bounds.Width >= FrameWidth;

    void DrawPage(int number, List<Picture> pictures, (int Width, int Height, int Halvings) size) =>
        Page.Write(Path.Combine(output, PageName(number)), size.Width, size.Height, size.Halvings, canvas =>
        {
            foreach (var picture in pictures)
                canvas.Place(picture.Drawing, SKRect.Create(picture.X, picture.Y, picture.Width, picture.Height), scale,
                    picture.Bounds.Location);
        });

    string PageName(int number) => $"{book}-{number + 1}";

    object Describe(Picture picture)
    {
        controls.TryGetValue(picture.Name, out var control);
        return new
        {
            name = renamed.GetValueOrDefault(picture.Name, picture.Name),
            page = picture.Page,
            at = new[] { picture.X, picture.Y, picture.Width, picture.Height },
            size = new[] { picture.Bounds.Width, picture.Bounds.Height },
            glyph = glyphs.IndexOf(picture.Name) is >= 0 and var index ? index : (int?)null,
            slice = Insets(control, "slice"),
            over = advances.TryGetValue(picture.Name, out float advance)
                ? Overlap(picture.Bounds.Width - advance) : Insets(control, "over"),
        };
    }

    /// <summary>How far a digit overlaps its neighbours: digits are set closer than they are wide.</summary>
    static JsonElement? Overlap(float width) => JsonSerializer.SerializeToElement(new[] { width / 2, 0, width / 2, 0 });

    static JsonElement? Insets(JsonElement control, string name) =>
        control.ValueKind == JsonValueKind.Object && control.TryGetProperty(name, out var insets) ? insets : null;

    /// <summary>A property of the folder's picture list, if it has one.</summary>
    static T? ReadIndex<T>(string folder, string property, Func<JsonElement, T> read) where T : class
    {
        var file = Path.Combine(folder, "index.json");
        return File.Exists(file) && Source.ReadJson(file).TryGetProperty(property, out var list) ? read(list) : null;
    }

    static string Text(JsonElement entry, string name) =>
        entry.TryGetProperty(name, out var text)
            ? text.GetString()! : throw new InvalidDataException($"index.json: {entry} has no \"{name}\"");
}
