using Silk.NET.OpenGL;

namespace Starstack.Engine;

/// <summary>The pages that lie on the graphics card: each comes with the first frame that shows it, and goes when nobody has drawn it for long.</summary>
/// <param name="findsSolid">Finds out where pages let nothing shine through.</param>
sealed unsafe class TexturePages(GL gl, bool findsSolid) : IDisposable
{
    /// <summary>Pictures that nobody has drawn for so many frames leave the graphics card; they come back when needed.</summary>
    const long ForgetAfter = 900;

    /// <summary>How often a page is halved for pictures that are shown small.</summary>
    const int SmallerLevels = 3;

    sealed class Upload
    {
        public uint Handle;
        public int Version = -1;
        public long LastUse;
        public SolidParts? Solid;
    }

    readonly Dictionary<Texture, Upload> uploads = [];
    readonly List<Texture> unused = [];
    readonly HashSet<Texture> fresh = [];
    readonly Dictionary<Texture, byte[][]> read = [];
    readonly Texture white = new("white", 1, 1, () => [255, 255, 255, 255]);
    long frame;

    /// <summary>Begins a frame. What is seen in it stays, though it may not be drawn again for long.</summary>
    public void Begin(IReadOnlyList<DrawCommand> seen)
    {
        frame++;
        for (int i = 0; i < seen.Count; i++)
            if (seen[i].Texture is { } texture && uploads.TryGetValue(texture, out var upload)) upload.LastUse = frame;
        if (frame % ForgetAfter == 0) ForgetUnused();
    }

    /// <summary>Pages that this frame is the first to draw are read side by side: a new screen has several.</summary>
    public void Prepare(IReadOnlyList<DrawCommand> drawn)
    {
        fresh.Clear();
        Texture? last = null;
        for (int i = 0; i < drawn.Count; i++)
            if (drawn[i].Texture is { } texture && texture != last && !uploads.ContainsKey(last = texture)) fresh.Add(texture);
        if (fresh.Count < 2) return;
        foreach (var (texture, levels) in fresh.AsParallel().Select(texture => (texture, LevelsOf(texture)))) read[texture] = levels;
    }

    /// <summary>Has the next quads drawn with a page; plain white when there is none.</summary>
    public void Bind(Texture? page)
    {
        var texture = page ?? white;
        if (uploads.TryGetValue(texture, out var upload)) gl.BindTexture(TextureTarget.Texture2D, upload.Handle);
        else uploads[texture] = upload = Create(texture);
        upload.LastUse = frame;
        if (upload.Version == texture.Version) return;
        upload.Version = texture.Version;
        Fill(texture, upload);
    }

    /// <summary>Whether nothing shines through a part of a page; what isn't on the card yet may let everything through.</summary>
    public bool IsSolid(Texture? page, RectF uv) => page == null || uploads.TryGetValue(page, out var upload) && upload.Version == page.Version && upload.Solid?.Cover(uv) == true;

    /// <summary>Makes and binds an empty page that is drawn as this one wants it.</summary>
    Upload Create(Texture texture)
    {
        var upload = new Upload { Handle = gl.GenTexture() };
        gl.BindTexture(TextureTarget.Texture2D, upload.Handle);
        Smooth(gl);
        if (texture.Shrinks)
        {
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.LinearMipmapLinear);
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, SmallerLevels);
        }
        if (texture.AlphaOnly)
            foreach (var channel in (ReadOnlySpan<TextureParameterName>)[TextureParameterName.TextureSwizzleG,
                TextureParameterName.TextureSwizzleB, TextureParameterName.TextureSwizzleA])
                gl.TexParameter(TextureTarget.Texture2D, channel, (int)GLEnum.Red);
        return upload;
    }

    /// <summary>Brings the pixels to the bound page.</summary>
    void Fill(Texture texture, Upload upload)
    {
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        var levels = read.Remove(texture, out var known) ? known : LevelsOf(texture);
        if (findsSolid && !texture.AlphaOnly) upload.Solid = new SolidParts(levels[0], texture.Width, texture.Height);
        var (inside, outside) = texture.AlphaOnly ? (InternalFormat.R8, PixelFormat.Red) : (InternalFormat.Rgba8, PixelFormat.Rgba);
        for (int level = 0; level < levels.Length; level++)
            fixed (byte* pixels = levels[level])
                gl.TexImage2D(TextureTarget.Texture2D, level, inside, (uint)(texture.Width >> level), (uint)(texture.Height >> level), 0, outside,
                    PixelType.UnsignedByte, pixels);
    }

    public void Dispose()
    {
        foreach (var upload in uploads.Values) gl.DeleteTexture(upload.Handle);
    }

    /// <summary>Pixels between those of the bound texture are mixed, and its edges go on for ever.</summary>
    public static void Smooth(GL gl)
    {
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
    }

    /// <summary>A page's pixels, and for one whose pictures shrink also those of the page made smaller.</summary>
    static byte[][] LevelsOf(Texture texture)
    {
        var levels = new byte[texture.Shrinks ? 1 + SmallerLevels : 1][];
        levels[0] = texture.Pixels;
        for (int level = 1; level < levels.Length; level++)
            levels[level] = Png.Halve(levels[level - 1], texture.Width >> level - 1, texture.Height >> level - 1);
        return levels;
    }

    void ForgetUnused()
    {
        unused.Clear();
        foreach (var (texture, upload) in uploads)
            if (frame - upload.LastUse >= ForgetAfter) unused.Add(texture);
        foreach (var texture in unused)
        {
            gl.DeleteTexture(uploads[texture].Handle);
            uploads.Remove(texture);
        }
    }
}
