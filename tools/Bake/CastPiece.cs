using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Starstack.Bake;

/// <summary>Some shapes of a drawing.</summary>
sealed class CastPiece(string source, float scale, int smaller)
{
    /// <summary>Empty space around each piece, in pixels of the small page, so that neighbours don't bleed in.</summary>
    public const int Margin = 2;

    SKPicture picture = null!;
    SKPoint origin;
    SKRect box;

    public bool Empty { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Where it lies in its drawing, in the drawing's units.</summary>
    public float[] Rect =>
        [MathF.Round(box.Left, 2), MathF.Round(box.Top, 2), MathF.Round(Width / scale, 2), MathF.Round(Height / scale, 2)];

    /// <summary>Draws the shapes once to see how much room they take.</summary>
    public void Measure()
    {
        picture = new SKSvg().FromSvg(source) ?? throw new InvalidDataException("this part can't be drawn: " + source);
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
        // Whole pixels of the small page, so that both pages are laid out alike.
        int Whole(float length) => (int)Math.Ceiling(length * scale / smaller) * smaller;
    }

    public void Draw(SKCanvas canvas, int x, int y) =>
        canvas.Place(picture, SKRect.Create(x, y, Width, Height), scale, box.Location - origin);

    /// <summary>The rectangle actually drawn on, in units of the drawing from its upper left corner.</summary>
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

    public static float[] Numbers(string text) =>
        [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(n => float.Parse(n, CultureInfo.InvariantCulture))];
}
