using System.IO.Compression;
using SkiaSharp;

namespace Starstack.Bake;

/// <summary>A page of pictures, drawn side by side into one file.</summary>
static class Page
{
    /// <summary>How often a page is halved for pictures that are shown small.</summary>
    public const int Halvings = 3;

    /// <summary>Writes the page's pixels, and behind them those of the page halved so many times: the game takes them as they are.</summary>
    public static void Write(string file, int width, int height, int halvings, Action<SKCanvas> draw)
    {
        // This form is read four times as quickly as a picture's own ones.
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

    /// <summary>Draws a picture into its place, and nothing beyond.</summary>
    /// <param name="corner">The point of the picture that comes to lie in the place's upper left corner.</param>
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
