using SkiaSharp;

namespace Starstack.Bake;

/// <summary>A page of pictures, drawn side by side into one file.</summary>
static class Page
{
    public static void Write(string file, int width, int height, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            draw(canvas);
        }
        using var output = File.Create(file);
        using var pixels = bitmap.PeekPixels();
        // Quick to write and to read; the pages never leave this machine.
        pixels.Encode(output, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 1));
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
