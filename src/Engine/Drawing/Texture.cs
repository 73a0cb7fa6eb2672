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
            // Nobody else may have had the time to begin with it: then this thread reads it here.
            ((Task)early).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
            // What couldn't be read ahead is tried again, where a game can tell of it.
            return early.IsCompletedSuccessfully ? early.Result : pixels();
        }
    }

    /// <summary>
    /// How often the page was halved, for pictures that are also shown much smaller than they are: behind its pixels stand those of
    /// the smaller pages.
    /// </summary>
    public int Halvings { get; init; }

    /// <summary>How many bytes all of them take.</summary>
    public int Bytes => Enumerable.Range(0, Halvings + 1).Sum(BytesOf);

    /// <summary>How many bytes the page takes that was halved so many times.</summary>
    public int BytesOf(int halved) => (width >> halved) * (height >> halved) * (alphaOnly ? 1 : 4);

    /// <summary>Gets the pixels back from who has read them.</summary>
    public Action<byte[]>? Done { get; init; }

    /// <summary>Whether the pixels are there without waiting, after <see cref="ReadAhead"/>.</summary>
    public bool IsRead => ahead is { IsCompleted: true };

    public void Changed() => Version++;

    /// <summary>Begins to read the pixels beside everything else, for whoever asks for them next.</summary>
    public void ReadAhead() => ahead ??= Task.Run(pixels);
}
