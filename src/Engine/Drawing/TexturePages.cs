using Silk.NET.OpenGL;

namespace Starstack.Engine;

/// <summary>
/// The pages on the graphics card. Each is uploaded with the first frame that shows it at the latest, so no picture is ever
/// missing, and stays until others need its space.
/// </summary>
/// <param name="findsSolid">Whether to find out where pages are opaque.</param>
sealed unsafe class TexturePages(GL gl, bool findsSolid) : IDisposable
{
    /// <summary>The space in bytes. Beyond it the least recently drawn pages are dropped; they come back when needed.</summary>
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

    /// <summary>Announces pages that will be drawn soon: they are read in the background, and each frame uploads one.</summary>
    public void Expect(IEnumerable<Texture> pages)
    {
        foreach (var page in pages) expected.Enqueue(page);
    }

    /// <summary>Begins a frame. All pages it shows count as used, even where nothing has to be redrawn.</summary>
    public void Begin(IReadOnlyList<DrawCommand> seen)
    {
        frame++;
        for (int i = 0; i < seen.Count; i++)
            if (seen[i].Texture is { } texture && uploads.TryGetValue(texture, out var upload)) upload.LastUse = frame;
    }

    /// <summary>Uploads an expected page, after everything the frame itself needed.</summary>
    public void UploadExpected()
    {
        while (expected.Count > 0 && uploads.ContainsKey(expected.Peek())) expected.Dequeue();
        if (expected.Count == 0) return;
        // While one is uploaded, the next is read.
        foreach (var page in expected.Take(2))
            if (!uploads.ContainsKey(page)) page.ReadAhead();
        if (expected.Peek().IsRead) Bind(expected.Dequeue());
    }

    /// <summary>Reads in parallel the pages that this frame is the first to draw: a new screen has several.</summary>
    public void Prepare(IReadOnlyList<DrawCommand> drawn)
    {
        fresh.Clear();
        Texture? last = null;
        for (int i = 0; i < drawn.Count; i++)
            if (drawn[i].Texture is { } texture && texture != last && !uploads.ContainsKey(last = texture)) fresh.Add(texture);
        if (fresh.Count > 1)
            foreach (var texture in fresh) texture.ReadAhead();
    }

    /// <summary>Draws the next quads with a page; plain white without one.</summary>
    public void Bind(Texture? page)
    {
        var texture = page ?? white;
        if (uploads.TryGetValue(texture, out var upload) && upload.Version == texture.Version)
            gl.BindTexture(TextureTarget.Texture2D, upload.Handle);
        else
        {
            // A changed page gets a new texture instead of waiting until the last frame is done with the old one.
            if (upload != null) Remove(texture, upload);
            uploads[texture] = upload = Create(texture);
        }
        upload.LastUse = frame;
    }

    /// <summary>Whether a part of a page is opaque; false for pages not on the card yet.</summary>
    public bool IsSolid(Texture? page, RectF uv) =>
        page == null || uploads.TryGetValue(page, out var upload) && upload.Version == page.Version && upload.Solid?.Contains(uv) == true;

    /// <summary>Uploads a page with its settings, and binds it.</summary>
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

    /// <summary>Uploads pixels to the bound texture.</summary>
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
                gl.TexImage2D(TextureTarget.Texture2D, halved, inside, (uint)(texture.Width >> halved),
                    (uint)(texture.Height >> halved), 0, outside,
                    PixelType.UnsignedByte, next);
        }
        texture.Done?.Invoke(all);
    }

    public void Dispose()
    {
        foreach (var upload in uploads.Values) gl.DeleteTexture(upload.Handle);
    }

    /// <summary>Interpolates between the bound texture's pixels, and extends its edges forever.</summary>
    public static void Smooth(GL gl)
    {
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
    }

    /// <summary>Drops the least recently drawn pages until the others fit.</summary>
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
