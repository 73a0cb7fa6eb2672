using System.Buffers;
using System.IO.Compression;
using System.Text.Json;

namespace Starstack.Engine;

/// <summary>A page of pixels in a file. It is read whenever the renderer needs it, and not kept in memory.</summary>
static class PageFile
{
    /// <param name="page">Its name, width, height and number of halved copies, as the baker lists them.</param>
    public static Texture Open(string folder, JsonElement page)
    {
        var name = page[0].GetString()!;
        Texture texture = null!;
        return texture = new(name, page[1].GetInt32(), page[2].GetInt32(), () => Read(Path.Combine(folder, name), texture.Bytes))
        {
            Halvings = page[3].GetInt32(), Done = pixels => ArrayPool<byte>.Shared.Return(pixels),
        };
    }

    static byte[] Read(string file, int size)
    {
        // Allocating takes longer than reading.
        var pixels = ArrayPool<byte>.Shared.Rent(size);
        try
        {
            using var source = new DeflateStream(File.OpenRead(file), CompressionMode.Decompress);
            source.ReadExactly(pixels, 0, size);
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException)
        {
            pixels.AsSpan(0, size).Clear();
            Stage.Current.Log.WriteOnce($"the pictures in {file} can't be read: start ./play to bake them again", LogLevel.Error);
        }
        return pixels;
    }
}
