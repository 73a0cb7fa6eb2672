using System.Numerics;
using Silk.NET.OpenGL;

namespace Starstack.Engine;

/// <summary>
/// Draws lists of quads with OpenGL 3.3 into the game's frame (<see cref="Camera.Frame"/>) and shows that in a window of
/// any size. Only this class and its <see cref="TexturePages"/> call OpenGL.
/// </summary>
public sealed unsafe class Renderer : IDisposable
{
    const int Width = Camera.FrameWidth, Height = Camera.FrameHeight;

    readonly GL gl;
    readonly TexturePages pages;
    readonly IChanges changes;
    readonly uint plainProgram, vertexArray, vertexBuffer, indexBuffer, frameBuffer, frameTexture;
    uint effectProgram, showProgram;
    int effectAt, valuesAt, roundingAt, discAt, wide, high, finer, roomForVertices, indexedQuads;
    DrawEffect lastEffect;
    RectF lastDisc;

    /// <summary>The driver's fences of the last second or so; see <see cref="KeepFence"/>.</summary>
    readonly Queue<nint> fences = new();

    /// <param name="find">Finds an OpenGL function by its name in the current context.</param>
    /// <param name="processorDraws">Whether the processor draws, without a graphics card; null asks the driver.</param>
    public Renderer(Func<string, nint> find, bool? processorDraws = null)
    {
        gl = GL.GetApi(find);
        ProcessorDraws = processorDraws ?? HasNoCard();
        pages = new TexturePages(gl, findsSolid: ProcessorDraws);
        changes = ProcessorDraws ? new Retouch(pages) : new Redraw();
        plainProgram = BuildFrameProgram("");

        vertexArray = gl.GenVertexArray();
        gl.BindVertexArray(vertexArray);
        vertexBuffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        uint size = (uint)sizeof(Vertex);
        Attribute(0, 2, VertexAttribPointerType.Float, size, 0);
        Attribute(1, 2, VertexAttribPointerType.Float, size, 8);
        Attribute(2, 4, VertexAttribPointerType.UnsignedByte, size, 16);
        Attribute(3, 4, VertexAttribPointerType.UnsignedByte, size, 20);
        indexBuffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);

        frameTexture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, frameTexture);
        TexturePages.Smooth(gl);
        frameBuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frameBuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D, frameTexture, 0);

        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.Enable(EnableCap.ScissorTest);
    }

    /// <summary>Whether the current context supports OpenGL 3.3. Those before 3.0 report 0 as their version.</summary>
    public static bool IsSupported(Func<string, nint> find)
    {
        var gl = GL.GetApi(find);
        return gl.GetInteger(GetPName.MajorVersion) * 10 + gl.GetInteger(GetPName.MinorVersion) >= 33;
    }

    /// <summary>Whether the processor draws, without a graphics card.</summary>
    public bool ProcessorDraws { get; }

    /// <inheritdoc cref="TexturePages.Expect"/>
    public void Expect(IEnumerable<Texture> soon) => pages.Expect(soon);

    /// <summary>Draws a list into the frame, at the resolution a window of this size needs. False if nothing changed.</summary>
    public bool Draw(DrawList frame, Color background, int windowWidth, int windowHeight)
    {
        ResizeFrame(Fit(windowWidth, windowHeight));
        pages.Begin(frame.Commands);
        var list = changes.Since(frame);
        bool changed = changes.Pieces.Count > 0;
        if (changed) DrawChanges(list, background);
        pages.UploadExpected();
        return changed;
    }

    void DrawChanges(DrawList list, Color background)
    {
        KeepFence();
        pages.Prepare(list.Commands);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frameBuffer);
        gl.Viewport(0, 0, (uint)wide, (uint)high);
        gl.ClearColor(background.R, background.G, background.B, 1);
        foreach (var piece in changes.Pieces)
        {
            SetScissor(piece);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        Write(list.Vertices);
        IndexQuads(list.Vertices.Length / 4);

        var commands = list.Commands;
        DrawCommand last = default;
        for (int i = 0; i < commands.Count; i++)
        {
            var command = commands[i];
            if (i == 0 || command.Clip != last.Clip) SetScissor(command.Clip);
            if (i == 0 || command.Texture != last.Texture) pages.Bind(command.Texture);
            if (i == 0 || command.Effect != last.Effect || command.Disc != last.Disc) SetLook(command.Effect, command.Disc);
            last = command;
            gl.DrawElements(PrimitiveType.Triangles, (uint)command.Quads * 6, DrawElementsType.UnsignedInt,
                (void*)(command.FirstQuad * 6L * sizeof(uint)));
        }
    }

    /// <summary>Shows the frame in the window: whole, centred, as large as fits.</summary>
    public void Present(int windowWidth, int windowHeight, Color border)
    {
        KeepFence();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Scissor(0, 0, (uint)windowWidth, (uint)windowHeight);
        gl.ClearColor(border.R, border.G, border.B, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        var fit = Fit(windowWidth, windowHeight);
        if (ProcessorDraws && fit.Size == new Vector2(wide, high))
        {
            KeepFence(); // the driver clears and copies in two steps, each with its own fence
            // Copies pixel for pixel. Graphics cards don't need the shortcut, and some refuse it when set to smooth all edges.
            gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frameBuffer);
            gl.BlitFramebuffer(0, 0, wide, high, (int)fit.X, (int)fit.Y, (int)fit.Right, (int)fit.Top, ClearBufferMask.ColorBufferBit,
                BlitFramebufferFilter.Nearest);
            return;
        }
        gl.Viewport((int)fit.X, (int)fit.Y, (uint)fit.Width, (uint)fit.Height);
        gl.UseProgram(showProgram);
        gl.BindVertexArray(vertexArray);
        gl.BindTexture(TextureTarget.Texture2D, frameTexture);
        gl.Uniform2(gl.GetUniformLocation(showProgram, "size"), fit.Width, fit.Height);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    /// <summary>
    /// Keeps the fence of what was drawn last. Mesa's software driver takes a fence as passed a moment before its last thread has let
    /// go of it. If that thread is interrupted just then, the driver may free the fence, and the thread writes to freed memory.
    /// </summary>
    void KeepFence()
    {
        if (!ProcessorDraws) return;
        fences.Enqueue(gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None));
        if (fences.Count > 200) gl.DeleteSync(fences.Dequeue());
    }

    /// <summary>Software drivers are recognised by name.</summary>
    bool HasNoCard() =>
        ((string[])["llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render"]).Any(gl.GetStringS(StringName.Renderer).Contains);

    /// <summary>
    /// Sizes the frame for a window. If the window is smaller than the full frame, the frame shrinks to fit it, to save drawing.
    /// Below half the full size, several pixels are drawn for each of the window's, or thin lines would break.
    /// </summary>
    void ResizeFrame(RectF fit)
    {
        int times = (int)Math.Clamp(MathF.Ceiling(Width / fit.Width / 2 - 0.05f), 1, 4);
        int width = Math.Clamp((int)fit.Width * times, 1, Width), height = Math.Clamp((int)fit.Height * times, 1, Height);
        if (times != finer)
        {
            // The shader is compiled for this number: a loop with a variable count takes a processor longer than all the rest.
            finer = times;
            gl.DeleteProgram(showProgram);
            showProgram = BuildProgram(ShowVertexShader, $"#version 330 core\nconst int finer = {finer};\n{ShowFragmentShader}");
        }
        if (width == wide && height == high) return;
        (wide, high) = (width, height);
        gl.BindTexture(TextureTarget.Texture2D, frameTexture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)wide, (uint)high, 0, PixelFormat.Rgba,
            PixelType.UnsignedByte, null);
        changes.Forget();
    }

    /// <summary>Where the frame lies in a window, in the window's pixels.</summary>
    public static RectF Fit(int windowWidth, int windowHeight)
    {
        float scale = Math.Min(windowWidth / (float)Width, windowHeight / (float)Height);
        float width = MathF.Round(Width * scale), height = MathF.Round(Height * scale);
        return new RectF(MathF.Floor((windowWidth - width) / 2), MathF.Floor((windowHeight - height) / 2), width, height);
    }

    /// <summary>The frame's pixels, four bytes each, the top row first.</summary>
    public byte[] Read()
    {
        var pixels = new byte[wide * high * 4];
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frameBuffer);
        fixed (byte* target = pixels)
            gl.ReadPixels(0, 0, (uint)wide, (uint)high, PixelFormat.Rgba, PixelType.UnsignedByte, target);
        var row = new byte[wide * 4];
        for (int y = 0; y < high / 2; y++)
        {
            Span<byte> top = pixels.AsSpan(y * row.Length, row.Length), bottom = pixels.AsSpan((high - 1 - y) * row.Length, row.Length);
            top.CopyTo(row);
            bottom.CopyTo(top);
            row.CopyTo(bottom);
        }
        return pixels;
    }

    public void Dispose()
    {
        pages.Dispose();
        gl.DeleteFramebuffer(frameBuffer);
        gl.DeleteTexture(frameTexture);
        gl.DeleteBuffer(vertexBuffer);
        gl.DeleteBuffer(indexBuffer);
        gl.DeleteVertexArray(vertexArray);
        gl.DeleteProgram(plainProgram);
        gl.DeleteProgram(effectProgram);
        gl.DeleteProgram(showProgram);
        gl.Dispose();
    }

    /// <summary>Draws only pixels whose centre is in a rectangle of the frame.</summary>
    void SetScissor(RectF rect)
    {
        int left = X(rect.X), bottom = Y(rect.Y);
        gl.Scissor(left, bottom, (uint)(X(rect.Right) - left), (uint)(Y(rect.Top) - bottom));

        int X(float x) => (int)MathF.Ceiling(x * wide / Width - 0.5f);
        int Y(float y) => (int)MathF.Ceiling(y * high / Height - 0.5f);
    }

    /// <summary>Writes the corners into the existing buffer: a new one each frame costs more than all the rest.</summary>
    void Write(ReadOnlySpan<Vertex> vertices)
    {
        if (vertices.Length == 0) return;
        if (vertices.Length > roomForVertices)
        {
            roomForVertices = (int)BitOperations.RoundUpToPowerOf2((uint)vertices.Length);
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(roomForVertices * sizeof(Vertex)), null, BufferUsageARB.StreamDraw);
        }
        void* room = gl.MapBufferRange(BufferTargetARB.ArrayBuffer, 0, (nuint)(vertices.Length * sizeof(Vertex)),
            MapBufferAccessMask.WriteBit | MapBufferAccessMask.InvalidateBufferBit);
        vertices.CopyTo(new Span<Vertex>(room, vertices.Length));
        gl.UnmapBuffer(BufferTargetARB.ArrayBuffer);
    }

    void SetLook(DrawEffect effect, RectF disc)
    {
        if (effect == DrawEffect.None && disc == default)
        {
            gl.UseProgram(plainProgram);
            return;
        }
        if (effectProgram == 0) BuildEffects();
        gl.UseProgram(effectProgram);
        if (effect != lastEffect)
        {
            gl.Uniform1(effectAt, (int)effect.Kind);
            gl.Uniform4(valuesAt, effect.Values);
            gl.Uniform1(roundingAt, effect.Rounding);
            lastEffect = effect;
        }
        if (disc == lastDisc) return;
        gl.Uniform3(discAt, disc.Center.X, disc.Center.Y, disc.Width / 2);
        lastDisc = disc;
    }

    /// <summary>Fills the index buffer for at least this many quads. All frames share it, and it grows with the fullest.</summary>
    void IndexQuads(int quads)
    {
        if (quads <= indexedQuads) return;
        indexedQuads = (int)BitOperations.RoundUpToPowerOf2((uint)quads);
        var indices = new uint[indexedQuads * 6];
        for (uint quad = 0, at = 0; quad < indexedQuads; quad++)
            foreach (uint corner in (ReadOnlySpan<uint>)[0, 1, 2, 0, 2, 3]) indices[at++] = quad * 4 + corner;
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
    }

    void Attribute(uint index, int count, VertexAttribPointerType type, uint size, int offset)
    {
        gl.EnableVertexAttribArray(index);
        gl.VertexAttribPointer(index, count, type, type == VertexAttribPointerType.UnsignedByte, size, (void*)offset);
    }

    /// <summary>Compiles the effects' program on first use: the first picture has no effects, and would be delayed.</summary>
    void BuildEffects()
    {
        effectProgram = BuildFrameProgram("#define EFFECTS");
        effectAt = gl.GetUniformLocation(effectProgram, "effect");
        valuesAt = gl.GetUniformLocation(effectProgram, "values");
        roundingAt = gl.GetUniformLocation(effectProgram, "rounding");
        discAt = gl.GetUniformLocation(effectProgram, "disc");
    }

    uint BuildFrameProgram(string switches)
    {
        uint built = BuildProgram(VertexShader, $"#version 330 core\n{switches}\n{FragmentShader}");
        gl.UseProgram(built);
        gl.Uniform2(gl.GetUniformLocation(built, "frame"), (float)Width, Height);
        gl.Uniform1(gl.GetUniformLocation(built, "page"), 0);
        return built;
    }

    uint BuildProgram(string vertexSource, string fragmentSource)
    {
        uint built = gl.CreateProgram();
        uint vertex = Compile(ShaderType.VertexShader, vertexSource), fragment = Compile(ShaderType.FragmentShader, fragmentSource);
        gl.AttachShader(built, vertex);
        gl.AttachShader(built, fragment);
        gl.LinkProgram(built);
        if (gl.GetProgram(built, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidOperationException(gl.GetProgramInfoLog(built));
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        return built;
    }

    uint Compile(ShaderType type, string source)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw new InvalidOperationException(gl.GetShaderInfoLog(shader));
        return shader;
    }

    const string VertexShader = """
        #version 330 core
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 fill;
        uniform vec2 frame;
        out vec2 at;
        out vec2 pixel;
        flat out vec4 tint;
        flat out vec4 cover;
        void main() {
            at = uv;
            pixel = position;
            tint = color;
            cover = fill;
            gl_Position = vec4(position / frame * 2.0 - 1.0, 0.0, 1.0);
        }
        """;

    // Colours are premultiplied by alpha from the texture to the frame. Effects have a program of their own: without a graphics
    // card, every branch is computed for each pixel.
    const string FragmentShader = """
        in vec2 at;
        in vec2 pixel;
        flat in vec4 tint;
        flat in vec4 cover;
        uniform sampler2D page;
        uniform int effect;
        uniform vec4 values;
        uniform float rounding;
        uniform vec3 disc;
        out vec4 result;
        float band(float distance, float width) { return max(0.0, 1.0 - abs(distance) / width); }
        void main() {
            vec4 c = texture(page, at, -0.5) * tint;
            c.rgb = c.rgb * (1.0 - cover.a) + cover.rgb * c.a;
        #ifdef EFFECTS
            if (effect == 1) {          // flow: offset, pixels between bands, width, strength
                float x = mod(pixel.x + pixel.y * 0.5 - values.x, values.y) - values.y * 0.5;
                c.rgb += c.a * values.w * band(x, values.z);
            } else if (effect == 2) {   // sweep: position across, width, strength
                c.rgb += c.a * values.z * band(pixel.x + pixel.y * 0.5 - values.x, values.y);
            } else if (effect == 3) {   // hole: centre, half its size
                vec2 beyond = abs(pixel - values.xy) - values.zw + rounding;
                c *= smoothstep(-4.0, 0.0, length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - rounding);
            } else if (effect == 4) {   // grey
                c.rgb = vec3(dot(c.rgb, vec3(0.3, 0.59, 0.11)));
            }
            if (disc.z > 0.0) c *= clamp(disc.z - distance(pixel, disc.xy) + 0.5, 0.0, 1.0);
        #endif
            result = c;
        }
        """;

    const string ShowVertexShader = """
        #version 330 core
        out vec2 at;
        void main() {
            at = vec2(gl_VertexID == 1 ? 2.0 : 0.0, gl_VertexID == 2 ? 2.0 : 0.0);
            gl_Position = vec4(at * 2.0 - 1.0, 0.0, 1.0);
        }
        """;

    const string ShowFragmentShader = """
        in vec2 at;
        uniform sampler2D frame;
        uniform vec2 size;
        out vec4 result;
        void main() {
            result = vec4(0.0);
            for (int y = 0; y < finer; y++)
                for (int x = 0; x < finer; x++)
                    result += texture(frame, at + ((vec2(x, y) + 0.5) / float(finer) - 0.5) / size);
            result /= float(finer * finer);
        }
        """;
}
