using System.IO.Compression;
using SkiaSharp;

namespace Starstack.Bake;

/// <summary>A page of pictures, drawn side by side into one file.</summary>
static class Page
{
    /// <summary>How often a page is halved for pictures that are shown small.</summary>
    public const int Halvings = 3;

    /// <summary>Writes the page's pixels, then those of its halved copies: the game uses them as they are.</summary>
    public static void Write(string file, int width, int height, int halvings, Action<SKCanvas> draw)
    {
        // This format is read four times as fast as image formats.
        using var output = new DeflateStream(File.Create(file), CompressionLevel.Optimal);
        var page = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(page))
        {
            canvas.Clear(SKColors.Transparent);
            draw(canvas);
        }
        for (int halved = 0; ; halved++)
        {
            output.Write(page.GetPixelSpan());
            using var larger = page;
            if (halved == halvings) return;
            page = new SKBitmap(larger.Info.WithSize(larger.Width / 2, larger.Height / 2));
            larger.ScalePixels(page, new SKSamplingOptions(SKFilterMode.Linear));
        }
    }

    /// <summary>Draws a picture into its place, clipped to it.</summary>
    /// <param name="corner">The point of the picture that goes to the place's upper left corner.</param>
    public static void Place(this SKCanvas canvas, SKPicture picture, SKRect place, float scale, SKPoint corner)
    {
        canvas.Save();
        canvas.ClipRect(place);
        canvas.Translate(place.Left, place.Top);
        canvas.Scale(scale);
        canvas.Translate(-corner.X, -corner.Y);
        canvas.DrawPicture(picture);
        canvas.Restore();
    }
}
