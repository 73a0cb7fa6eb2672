using Silk.NET.OpenGL;

namespace Starstack.Engine;

/// <summary>
/// The pages that lie on the graphics card. Each comes at the latest with the first frame that shows it, so that no picture is
/// ever missing, and stays until others need its room.
/// </summary>
/// <param name="findsSolid">Finds out where pages let nothing shine through.</param>
sealed unsafe class TexturePages(GL gl, bool findsSolid) : IDisposable
{
    /// <summary>For so many bytes there is room. Beyond that the pages leave that nobody has drawn for longest; they come back when needed.</summary>
    const long Room = 256 << 20;

    sealed class Upload
    {
        public uint Handle;
        public int Version;
        public long LastUse;
        public SolidParts? Solid;
    }

    readonly Dictionary<Texture, Upload> uploads = [];
    readonly HashSet<Texture> fresh = [];
    readonly Queue<Texture> expected = new();
    readonly Texture white = new("white", 1, 1, () => [255, 255, 255, 255]);
    long frame, taken;

    /// <summary>Tells of pages that are going to be drawn: they are read beside the game, and each frame takes one of them to the card.</summary>
    public void Expect(IEnumerable<Texture> pages)
    {
        foreach (var page in pages) expected.Enqueue(page);
    }

    /// <summary>Begins a frame. What is seen in it stays, though it may not be drawn again for long.</summary>
    public void Begin(IReadOnlyList<DrawCommand> seen)
    {
        frame++;
        for (int i = 0; i < seen.Count; i++)
            if (seen[i].Texture is { } texture && uploads.TryGetValue(texture, out var upload)) upload.LastUse = frame;
    }

    /// <summary>Takes an expected page to the card, behind all that the frame itself has needed.</summary>
    public void Bring()
    {
        while (expected.Count > 0 && uploads.ContainsKey(expected.Peek())) expected.Dequeue();
        if (expected.Count == 0) return;
        // While one is on its way to the card, the next is read.
        foreach (var page in expected.Take(2))
            if (!uploads.ContainsKey(page)) page.ReadAhead();
        if (expected.Peek().IsRead) Bind(expected.Dequeue());
    }

    /// <summary>Pages that this frame is the first to draw are read side by side: a new screen has several.</summary>
    public void Prepare(IReadOnlyList<DrawCommand> drawn)
    {
        fresh.Clear();
        Texture? last = null;
        for (int i = 0; i < drawn.Count; i++)
            if (drawn[i].Texture is { } texture && texture != last && !uploads.ContainsKey(last = texture)) fresh.Add(texture);
        if (fresh.Count > 1)
            foreach (var texture in fresh) texture.ReadAhead();
    }

    /// <summary>Has the next quads drawn with a page; plain white when there is none.</summary>
    public void Bind(Texture? page)
    {
        var texture = page ?? white;
        if (uploads.TryGetValue(texture, out var upload) && upload.Version == texture.Version) gl.BindTexture(TextureTarget.Texture2D, upload.Handle);
        else
        {
            // One that has changed comes anew: the last frame may still be drawn with it, and nobody should wait for that.
            if (upload != null) Remove(texture, upload);
            uploads[texture] = upload = Create(texture);
        }
        upload.LastUse = frame;
    }

    /// <summary>Whether nothing shines through a part of a page; what isn't on the card yet may let everything through.</summary>
    public bool IsSolid(Texture? page, RectF uv) => page == null || uploads.TryGetValue(page, out var upload) && upload.Version == page.Version && upload.Solid?.Cover(uv) == true;

    /// <summary>Brings a page to the card, to be drawn as it wants it, and binds it.</summary>
    Upload Create(Texture texture)
    {
        taken += texture.Bytes;
        if (taken > Room) MakeRoom();
        var upload = new Upload { Handle = gl.GenTexture(), Version = texture.Version };
        gl.BindTexture(TextureTarget.Texture2D, upload.Handle);
        Smooth(gl);
        if (texture.Halvings > 0)
        {
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.LinearMipmapLinear);
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, texture.Halvings);
        }
        if (texture.AlphaOnly)
            foreach (var channel in (ReadOnlySpan<TextureParameterName>)[TextureParameterName.TextureSwizzleG,
                TextureParameterName.TextureSwizzleB, TextureParameterName.TextureSwizzleA])
                gl.TexParameter(TextureTarget.Texture2D, channel, (int)GLEnum.Red);
        Fill(texture, upload);
        return upload;
    }

    /// <summary>Brings the pixels to the bound page.</summary>
    void Fill(Texture texture, Upload upload)
    {
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        var all = texture.Pixels;
        if (findsSolid && !texture.AlphaOnly) upload.Solid = new SolidParts(all, texture.Width, texture.Height);
        var (inside, outside) = texture.AlphaOnly ? (InternalFormat.R8, PixelFormat.Red) : (InternalFormat.Rgba8, PixelFormat.Rgba);
        fixed (byte* pixels = all)
        {
            byte* next = pixels;
            for (int halved = 0; halved <= texture.Halvings; next += texture.BytesOf(halved++))
                gl.TexImage2D(TextureTarget.Texture2D, halved, inside, (uint)(texture.Width >> halved), (uint)(texture.Height >> halved), 0, outside,
                    PixelType.UnsignedByte, next);
        }
        texture.Done?.Invoke(all);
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

    /// <summary>Has the pages leave that were drawn longest ago, until all others have room.</summary>
    void MakeRoom()
    {
        foreach (var (texture, upload) in uploads.OrderBy(page => page.Value.LastUse).ToArray())
        {
            if (taken <= Room || upload.LastUse == frame) return;
            Remove(texture, upload);
        }
    }

    void Remove(Texture texture, Upload upload)
    {
        uploads.Remove(texture);
        gl.DeleteTexture(upload.Handle);
        taken -= texture.Bytes;
    }
}
