namespace Starstack.Engine;

/// <summary>
/// A page of pixels: four bytes each, premultiplied, or one byte, which is the alpha of white. It knows nothing of the
/// graphics card: the renderer uploads it on first use and again when <see cref="Version"/> has changed.
/// </summary>
public sealed class Texture(string name, int width, int height, Func<byte[]> pixels, bool alphaOnly = false)
{
    Task<byte[]>? ahead;

    public bool AlphaOnly => alphaOnly;
    public string Name => name;
    public int Width => width;
    public int Height => height;

    /// <summary>Counts the changes of the pixels.</summary>
    public int Version { get; private set; }

    public byte[] Pixels
    {
        get
        {
            var early = Interlocked.Exchange(ref ahead, null);
            // What couldn't be read ahead is tried again here, where a game can tell of it.
            return early != null && Task.WhenAny(early).Result.IsCompletedSuccessfully ? early.Result : pixels();
        }
    }

    /// <summary>Its pictures are also shown much smaller than they are, and have room around them.</summary>
    public bool Shrinks { get; init; }

    public void Changed() => Version++;

    /// <summary>Begins to read the pixels, for whoever asks for them next.</summary>
    public void ReadAhead() => ahead = Task.Run(pixels);
}
