using System.Runtime.InteropServices;
using SkiaSharp;

namespace Starstack.Engine;

public static class Png
{
    /// <summary>Writes an opaque picture of four bytes a pixel, the top row first.</summary>
    public static void Write(string file, byte[] pixels, int width, int height)
    {
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        var pin = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            using var picture = SKImage.FromPixels(info, pin.AddrOfPinnedObject());
            using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
            using var target = File.Create(file);
            data.SaveTo(target);
        }
        finally
        {
            pin.Free();
        }
    }
}
