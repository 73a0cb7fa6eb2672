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
            if (Interlocked.Exchange(ref ahead, null) is not { } early) return pixels();
            // Waits for the read, without throwing its error.
            ((Task)early).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
            // A read that failed before there was a game to report it is tried again here.
            return early.IsCompletedSuccessfully ? early.Result : pixels();
        }
    }

    /// <summary>How many halved copies follow the page's own pixels, for pictures that are also shown much smaller.</summary>
    public int Halvings { get; init; }

    /// <summary>The bytes of all sizes together.</summary>
    public int Bytes => Enumerable.Range(0, Halvings + 1).Sum(BytesOf);

    /// <summary>The bytes of the page after this many halvings.</summary>
    public int BytesOf(int halved) => (width >> halved) * (height >> halved) * (alphaOnly ? 1 : 4);

    /// <summary>Receives the pixels after their use, so that their memory can be reused.</summary>
    public Action<byte[]>? Done { get; init; }

    /// <summary>Whether the pixels are there without waiting, after <see cref="ReadAhead"/>.</summary>
    public bool IsRead => ahead is { IsCompleted: true };

    public void Changed() => Version++;

    /// <summary>Starts reading the pixels on another thread, for the next access.</summary>
    public void ReadAhead() => ahead ??= Task.Run(pixels);
}
