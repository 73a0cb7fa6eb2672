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

/// <summary>A part of a texture with the measures it is used by. Compared by reference; the name is that of its file.</summary>
/// <param name="Uv">Where it lies in the texture, 0 to 1, with y downwards as pixels are stored.</param>
/// <param name="Width">Its own width in pixels of the 1080 x 1920 frame.</param>
/// <param name="Slice">Left, top, right and bottom parts that keep their size when it is stretched.</param>
/// <param name="Over">How far outline, foot and shadow reach beyond the rectangle that the picture is laid out by.</param>
public sealed class Sprite(string name, Texture texture, RectF uv, float width, float height, Insets slice, Insets over = default)
{
    public string Name => name;
    public Texture Texture => texture;
    public RectF Uv => uv;
    public float Width => width;
    public float Height => height;
    public Insets Slice => slice;
    public Insets Over => over;
}

/// <summary>Distances from the four edges of a rectangle.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public bool None => this == default;
}
