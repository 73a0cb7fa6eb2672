using System.Numerics;
using System.Runtime.InteropServices;

namespace Starstack.Engine;

/// <summary>One corner of a quad as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 position, Vector2 uv, uint color, uint fill)
{
    public Vector2 Position = position;
    public Vector2 Uv = uv;

    /// <summary>Tint, premultiplied, one byte a channel.</summary>
    public uint Color = color;

    /// <summary>Colour that covers the shape; its alpha says how much.</summary>
    public uint Fill = fill;
}

/// <summary>A run of quads that are drawn with the same settings.</summary>
/// <param name="Version">The texture's, when the quads were listed.</param>
/// <param name="Clip">The part of the frame that is drawn on, in whole pixels.</param>
/// <param name="Disc">Only the circle within this square is drawn; no limit when it is empty.</param>
public readonly record struct DrawCommand(Texture? Texture, int Version, RectF Clip, RectF Disc, DrawEffect Effect,
    int FirstQuad, int Quads);

/// <summary>
/// One frame as the renderer wants it: a stream of quads and a short list of commands. Refilled each frame without
/// allocating.
/// </summary>
public sealed class DrawList
{
    Vertex[] vertices = new Vertex[4096];
    readonly List<DrawCommand> commands = [];
    readonly Stack<RectF> clips = new();
    int quads;
    Texture? texture;
    DrawEffect effect = DrawEffect.None;
    RectF clip, disc;
    int first;

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, quads * 4);
    public IReadOnlyList<DrawCommand> Commands => commands;

    /// <summary>Multiplied into all that is drawn: the alpha of the groups around it.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>From the space of the visuals to the frame's pixels, origin lower left.</summary>
    public Matrix3x2 View { get; set; } = Matrix3x2.Identity;

    public void Begin(RectF frame)
    {
        commands.Clear();
        clips.Clear();
        quads = first = 0;
        texture = null;
        effect = DrawEffect.None;
        clip = frame;
        disc = default;
        Alpha = 1;
        View = Matrix3x2.Identity;
    }

    public void End() => Flush();

    /// <summary>Whether both lists draw the same picture.</summary>
    public bool LooksLike(DrawList other) =>
        CollectionsMarshal.AsSpan(commands).SequenceEqual(CollectionsMarshal.AsSpan(other.commands))
        && MemoryMarshal.AsBytes(Vertices).SequenceEqual(MemoryMarshal.AsBytes(other.Vertices));

    /// <summary>Copies another list.</summary>
    public void Copy(DrawList other)
    {
        if (vertices.Length < other.vertices.Length) vertices = new Vertex[other.vertices.Length];
        other.Vertices.CopyTo(vertices);
        quads = other.quads;
        commands.Clear();
        commands.AddRange(other.commands);
    }

    /// <summary>Draws only within a rectangle of the frame, until <see cref="PopClip"/>.</summary>
    public void PushClip(RectF frame)
    {
        Flush();
        clips.Push(clip);
        clip = clip.Cut(RectF.Between(Vector2.Round(frame.Min), Vector2.Round(frame.Max)));
    }

    public void PopClip()
    {
        Flush();
        clip = clips.Pop();
    }

    /// <summary>Draws only within the circle in a square of the frame, until it is called with an empty one.</summary>
    public void SetDisc(RectF next)
    {
        if (next == disc) return;
        Flush();
        disc = next;
    }

    public void SetEffect(DrawEffect next)
    {
        if (next == effect) return;
        Flush();
        effect = next;
    }

    /// <summary>
    /// Adds a textured rectangle, given in the space that <paramref name="toWorld"/> leads from. No texture: plain colour.
    /// </summary>
    public void Quad(in Matrix3x2 toWorld, RectF rect, Texture? page, RectF uv, Color color, Color fill = default)
    {
        var corners = Add(page);
        var matrix = toWorld * View;
        uint tint = Pack(color, Alpha), cover = Pack(fill);
        corners[0] = new Vertex(Vector2.Transform(new(rect.X, rect.Y), matrix), new(uv.X, uv.Top), tint, cover);
        corners[1] = new Vertex(Vector2.Transform(new(rect.X, rect.Top), matrix), new(uv.X, uv.Y), tint, cover);
        corners[2] = new Vertex(Vector2.Transform(new(rect.Right, rect.Top), matrix), new(uv.Right, uv.Y), tint, cover);
        corners[3] = new Vertex(Vector2.Transform(new(rect.Right, rect.Y), matrix), new(uv.Right, uv.Top), tint, cover);
    }

    /// <summary>Adds a grid of textured rectangles. Shared edges are given once, from the left and from the top.</summary>
    /// <param name="us">The part of the texture that each column shows, from left to right.</param>
    /// <param name="vs">The part that each row shows, from top to bottom.</param>
    public void Grid(in Matrix3x2 toWorld, ReadOnlySpan<float> xs, ReadOnlySpan<float> ys, Texture? page,
        ReadOnlySpan<(float From, float To)> us, ReadOnlySpan<(float From, float To)> vs, Color color, Color fill = default)
    {
        var matrix = toWorld * View;
        uint tint = Pack(color, Alpha), cover = Pack(fill);
        Vector2 across = new(matrix.M11, matrix.M12), up = new(matrix.M21, matrix.M22);
        for (int row = 0; row < vs.Length; row++)
        {
            if (ys[row] <= ys[row + 1]) continue;
            Vector2 top = up * ys[row] + matrix.Translation, bottom = up * ys[row + 1] + matrix.Translation;
            for (int column = 0; column < us.Length; column++)
            {
                if (xs[column] >= xs[column + 1]) continue;
                Vector2 left = across * xs[column], right = across * xs[column + 1];
                var corners = Add(page);
                corners[0] = new Vertex(left + bottom, new(us[column].From, vs[row].To), tint, cover);
                corners[1] = new Vertex(left + top, new(us[column].From, vs[row].From), tint, cover);
                corners[2] = new Vertex(right + top, new(us[column].To, vs[row].From), tint, cover);
                corners[3] = new Vertex(right + bottom, new(us[column].To, vs[row].To), tint, cover);
            }
        }
    }

    /// <summary>
    /// Adds a quad. Returns room for its corners in the frame's pixels: lower left, upper left, upper right, lower right.
    /// </summary>
    public Span<Vertex> Add(Texture? page)
    {
        if (page != texture)
        {
            Flush();
            texture = page;
        }
        if ((quads + 1) * 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        return vertices.AsSpan(quads++ * 4, 4);
    }

    public static uint Pack(Color c, float alpha = 1)
    {
        float a = Math.Clamp(c.A * alpha, 0, 1);
        if (a == 0) return 0;
        return (uint)(c.R * a * 255 + 0.5f) | (uint)(c.G * a * 255 + 0.5f) << 8 | (uint)(c.B * a * 255 + 0.5f) << 16
            | (uint)(a * 255 + 0.5f) << 24;
    }

    void Flush()
    {
        // Clipped quads cost nothing, not even reading their page.
        if (quads > first && clip is { Width: > 0, Height: > 0 })
            commands.Add(new DrawCommand(texture, texture?.Version ?? 0, clip, disc, effect, first, quads - first));
        first = quads;
    }
}

/// <summary>How the pixels of a run of quads are coloured, with up to four numbers of its own.</summary>
/// <param name="Rounding">The corner radius of a hole, in pixels.</param>
public readonly record struct DrawEffect(EffectKind Kind, Vector4 Values, float Rounding = 0)
{
    public static readonly DrawEffect None = default;

    /// <summary>The part of the frame that its numbers affect; null for all of it.</summary>
    public RectF? Reach => Kind == EffectKind.Hole ? new RectF(Values.X - Values.Z, Values.Y - Values.W, 2 * Values.Z, 2 * Values.W) : null;
}

public enum EffectKind
{
    None,

    /// <summary>Endless flowing bands of light: offset, pixels from one to the next, width, strength.</summary>
    Flow,

    /// <summary>One band of light: where it is, width, strength.</summary>
    Sweep,

    /// <summary>A cover with a hole: centre x and y, half its width and height, all in pixels.</summary>
    Hole,
    Grey,
}
