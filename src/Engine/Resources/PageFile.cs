using SkiaSharp;

namespace Starstack.Engine;

/// <summary>A page of pixels in a file. It is read anew whenever the renderer wants it, and not kept in memory.</summary>
static class PageFile
{
    public static Texture Open(string folder, string name, int width, int height, bool shrinks = false) =>
        new(name, width, height, () => Read(Path.Combine(folder, name + ".png"), width, height)) { Shrinks = shrinks };

    static byte[] Read(string file, int width, int height)
    {
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new byte[info.BytesSize];
        using var codec = SKCodec.Create(file);
        if (codec == null)
        {
            Stage.Current.Log.WriteOnce($"the pictures of {file} can't be read; bake the art again", LogLevel.Error);
            return pixels;
        }
        unsafe
        {
            fixed (byte* target = pixels) codec.GetPixels(info, (nint)target);
        }
        return pixels;
    }
}
