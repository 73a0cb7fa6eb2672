using SkiaSharp;

namespace Starstack.Engine;

/// <summary>One drawn character, or its outline: where it lies on its page, and its place for size 1, counted from the baseline.</summary>
readonly record struct Glyph(Texture? Page, RectF Uv, RectF Place);

/// <summary>
/// Characters drawn when they are first needed, in a few sizes that are scaled to all others. Fill and outline are separate
/// pictures, so that labels can tint each.
/// </summary>
sealed class GlyphPages
{
    const int PageSize = 1024, MostPages = 16, Gap = 2;

    /// <summary>Outlines are drawn in steps of this share of the character's size.</summary>
    const float OutlineStep = 1 / 40f;

    static readonly float[] Sizes = [30, 44, 60, 90];
    static readonly Lazy<GlyphPages> shared = new(() => new GlyphPages());

    readonly record struct Key(int Rune, byte Size, byte Outline, bool Bold);

    readonly Dictionary<Key, Glyph> glyphs = [];
    readonly List<Page> pages = [];

    sealed class Page
    {
        public readonly byte[] Pixels = new byte[PageSize * PageSize];
        public readonly Texture Texture;
        public int X = 4, Y, Row = 4;

        public Page(int number)
        {
            Texture = new Texture($"glyphs-{number}", PageSize, PageSize, () => Pixels, alphaOnly: true);
            // A white corner for lines under text.
            for (int y = 0; y < 3; y++) Pixels.AsSpan(y * PageSize, 3).Fill(255);
        }
    }

    public static GlyphPages Shared => shared.Value;

    /// <summary>A point of full white on every page.</summary>
    public static readonly RectF White = new(1f / PageSize, 1f / PageSize, 1f / PageSize, 1f / PageSize);

    /// <param name="size">The font size in frame pixels, to choose the sharpest picture.</param>
    /// <param name="outline">The outline's width in the same pixels; 0 for the character itself.</param>
    public Glyph Get(int rune, float size, float outline, bool bold)
    {
        byte step = 0;
        while (step < Sizes.Length - 1 && Sizes[step] < size * 0.98f) step++;
        byte width = outline <= 0 ? (byte)0 : (byte)Math.Clamp((int)MathF.Round(outline / size / OutlineStep), 1, 40);
        var key = new Key(rune, step, width, bold);
        return glyphs.TryGetValue(key, out var glyph) ? glyph : glyphs[key] = Draw(key);
    }

    public void Clear()
    {
        pages.Clear();
        glyphs.Clear();
    }

    Glyph Draw(Key key)
    {
        float size = Sizes[key.Size];
        var letter = Typeface.Shared.Of(key.Rune);
        using var font = Typeface.In(letter.Face, size, key.Bold);
        using var path = font.GetGlyphPath(letter.Glyph);
        if (path == null || path.IsEmpty) return default;
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        var bounds = path.TightBounds;
        if (key.Outline > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = key.Outline * OutlineStep * size;
            paint.StrokeJoin = SKStrokeJoin.Round;
            bounds.Inflate(paint.StrokeWidth / 2, paint.StrokeWidth / 2);
        }
        int left = (int)MathF.Floor(bounds.Left) - 1, top = (int)MathF.Floor(bounds.Top) - 1;
        int width = (int)MathF.Ceiling(bounds.Right) + 1 - left, height = (int)MathF.Ceiling(bounds.Bottom) + 1 - top;
        var page = PageFor(width, height);
        var info = new SKImageInfo(PageSize, PageSize, SKColorType.Alpha8, SKAlphaType.Premul);
        unsafe
        {
            fixed (byte* pixels = page.Pixels)
            {
                using var surface = SKSurface.Create(info, (nint)pixels, PageSize);
                var canvas = surface.Canvas;
                canvas.ClipRect(SKRect.Create(page.X, page.Y, width, height));
                canvas.Translate(page.X - left, page.Y - top);
                canvas.DrawPath(path, paint);
                canvas.Flush();
            }
        }
        page.Texture.Changed();
        var glyph = new Glyph(page.Texture,
            new RectF(page.X / (float)PageSize, page.Y / (float)PageSize, width / (float)PageSize, height / (float)PageSize),
            new RectF(left / size, -(top + height) / size, width / size, height / size));
        page.X += width + Gap;
        page.Row = Math.Max(page.Row, height);
        return glyph;
    }

    /// <summary>The page whose next free place fits a picture of this size.</summary>
    Page PageFor(int width, int height)
    {
        if (pages.Count > 0)
        {
            var last = pages[^1];
            if (last.X + width > PageSize) (last.X, last.Y, last.Row) = (0, last.Y + last.Row + Gap, 0);
            if (last.Y + height <= PageSize) return last;
        }
        // Only happens in long sessions in several languages. Labels ask for their characters each frame, so those are drawn again.
        if (pages.Count == MostPages) Clear();
        pages.Add(new Page(pages.Count));
        return pages[^1];
    }
}
