using System.Numerics;
using System.Runtime.InteropServices;

namespace Starstack.Engine;

/// <summary>
/// Finds the parts of a frame that need redrawing. Most of a picture stays the same from one frame to the next, and
/// without a graphics card each pixel costs processor time. The frame is divided into cells: a cell with the same quads as
/// last time looks the same. Quads hidden under something solid don't count and aren't drawn.
/// </summary>
sealed class Retouch(TexturePages pages) : IChanges
{
    /// <summary>Pixels per side. Smaller cells mean less to redraw and more to compare.</summary>
    const int Cell = 32;

    const int Columns = (Camera.FrameWidth + Cell - 1) / Cell, Rows = (Camera.FrameHeight + Cell - 1) / Cell;

    /// <summary>With more changed cells than this, redrawing the whole frame costs less.</summary>
    const int Most = Columns * Rows * 3 / 4;

    static readonly CellRange Everywhere = new(0, 0, Columns - 1, Rows - 1);

    readonly DrawList part = new();
    readonly List<RectF> pieces = [];
    readonly bool[] changed = new bool[Columns * Rows];
    ulong[] last = new ulong[Columns * Rows], next = new ulong[Columns * Rows];
    CellRange[] reaches = [];

    /// <summary>The last quad that covers all of a cell: those before it can't be seen there.</summary>
    readonly int[] ground = new int[Columns * Rows];

    public IReadOnlyList<RectF> Pieces => pieces;

    public void Forget() => Array.Clear(last);

    public DrawList Since(DrawList frame)
    {
        HashCells(frame);
        int count = 0;
        for (int cell = 0; cell < changed.Length; cell++)
            if (changed[cell] = next[cell] != last[cell]) count++;
        (last, next) = (next, last);
        pieces.Clear();
        if (count > Most)
        {
            pieces.Add(Camera.WholeFrame);
            return frame;
        }
        part.Begin(Camera.WholeFrame);
        for (int cell = 0; cell < changed.Length; cell++)
            if (changed[cell]) Draw(frame, TakePiece(cell % Columns, cell / Columns));
        part.End();
        return part;
    }

    /// <summary>Hashes what lies on each cell, in drawing order.</summary>
    void HashCells(DrawList frame)
    {
        Array.Fill(next, 1ul); // not 0, which stands for no previous frame
        Array.Clear(ground);
        int quads = frame.Vertices.Length / 4;
        if (reaches.Length < quads) reaches = new CellRange[(int)BitOperations.RoundUpToPowerOf2((uint)quads)];
        for (int i = 0; i < frame.Commands.Count; i++)
        {
            var command = frame.Commands[i];
            ulong look = (uint)HashCode.Combine(command.Texture, command.Version, command.Clip, command.Disc, command.Effect.Kind);
            ulong effect = (uint)command.Effect.GetHashCode();
            var touched = command.Effect.Reach is { } reach ? CellsOf(reach) : Everywhere;
            for (int quad = command.FirstQuad; quad < command.FirstQuad + command.Quads; quad++)
            {
                var corners = frame.Vertices.Slice(quad * 4, 4);
                ulong sum = look;
                foreach (ulong word in MemoryMarshal.Cast<Vertex, ulong>(corners)) sum = Mix(sum, word);
                var rect =
                    command.Clip.Cut(RectF.Around(corners[0].Position, corners[1].Position, corners[2].Position, corners[3].Position));
                var cells = reaches[quad] = CellsOf(rect);
                if (command.Effect == DrawEffect.None && command.Disc == default) Hide(CellsWithin(rect), quad, command.Texture, corners);
                Add(sum, cells);
                if (command.Effect != DrawEffect.None) Add(effect, cells.Cut(touched));
            }
        }
    }

    /// <summary>Drops what lies under a quad from the cells it fills, if the quad is solid.</summary>
    void Hide(CellRange cells, int quad, Texture? texture, ReadOnlySpan<Vertex> corners)
    {
        if (cells.Left > cells.Right || cells.Bottom > cells.Top || corners[0].Color >> 24 < 255) return;
        var (a, b, c, d) = (corners[0].Position, corners[1].Position, corners[2].Position, corners[3].Position);
        if (a.X != b.X || c.X != d.X || a.Y != d.Y || b.Y != c.Y
            || !pages.IsSolid(texture, RectF.Around(corners[0].Uv, corners[1].Uv, corners[2].Uv, corners[3].Uv))) return;
        for (int row = cells.Bottom; row <= cells.Top; row++)
            for (int cell = row * Columns + cells.Left; cell <= row * Columns + cells.Right; cell++) (next[cell], ground[cell]) = (1, quad);
    }

    void Add(ulong sum, CellRange cells)
    {
        for (int row = cells.Bottom; row <= cells.Top; row++)
            for (int cell = row * Columns + cells.Left; cell <= row * Columns + cells.Right; cell++) next[cell] = Mix(next[cell], sum);
    }

    static ulong Mix(ulong sum, ulong word) => BitOperations.RotateLeft((sum ^ word) * 0x9E3779B97F4A7C15 + 1, 29);

    static CellRange CellsOf(RectF rect) =>
        new CellRange((int)rect.X / Cell, (int)rect.Y / Cell, (int)rect.Right / Cell, (int)rect.Top / Cell).Cut(Everywhere);

    /// <summary>The cells a rectangle covers completely. Those that the frame's edge cuts off only have to be covered up to it.</summary>
    static CellRange CellsWithin(RectF rect)
    {
        const float Tolerance = 0.01f; // of a pixel, for rounding errors
        return new((int)MathF.Ceiling((rect.X - Tolerance) / Cell), (int)MathF.Ceiling((rect.Y - Tolerance) / Cell),
            Last(rect.Right, Camera.FrameWidth), Last(rect.Top, Camera.FrameHeight));

        static int Last(float end, int edge) => (end + Tolerance >= edge ? edge + Cell - 1 : (int)(end + Tolerance)) / Cell - 1;
    }

    /// <summary>Takes a rectangle of changed cells starting here, as wide as possible, then as high.</summary>
    CellRange TakePiece(int left, int bottom)
    {
        int right = left, top = bottom;
        while (right + 1 < Columns && changed[bottom * Columns + right + 1]) right++;
        while (top + 1 < Rows && !changed.AsSpan((top + 1) * Columns + left, right - left + 1).Contains(false)) top++;
        for (int row = bottom; row <= top; row++) changed.AsSpan(row * Columns + left, right - left + 1).Clear();
        return new CellRange(left, bottom, right, top);
    }

    /// <summary>Lists everything on a piece.</summary>
    void Draw(DrawList frame, CellRange piece)
    {
        var rect = RectF.Between(new Vector2(piece.Left, piece.Bottom) * Cell, new Vector2(piece.Right + 1, piece.Top + 1) * Cell)
            .Cut(Camera.WholeFrame);
        pieces.Add(rect);
        part.PushClip(rect);
        int lowest = int.MaxValue;
        for (int row = piece.Bottom; row <= piece.Top; row++)
            for (int column = piece.Left; column <= piece.Right; column++) lowest = Math.Min(lowest, ground[row * Columns + column]);
        for (int i = 0; i < frame.Commands.Count; i++)
        {
            var command = frame.Commands[i];
            if (command.FirstQuad + command.Quads <= lowest) continue;
            part.PushClip(command.Clip);
            part.SetDisc(command.Disc);
            part.SetEffect(command.Effect);
            for (int quad = Math.Max(lowest, command.FirstQuad); quad < command.FirstQuad + command.Quads; quad++)
                if (reaches[quad].Meets(piece)) frame.Vertices.Slice(quad * 4, 4).CopyTo(part.Add(command.Texture));
            part.PopClip();
        }
        part.PopClip();
    }

    /// <summary>A rectangle of cells, the last ones included.</summary>
    readonly record struct CellRange(int Left, int Bottom, int Right, int Top)
    {
        public bool Meets(CellRange other) => Left <= other.Right && other.Left <= Right && Bottom <= other.Top && other.Bottom <= Top;

        public CellRange Cut(CellRange other) =>
            new(Math.Max(Left, other.Left), Math.Max(Bottom, other.Bottom), Math.Min(Right, other.Right), Math.Min(Top, other.Top));
    }
}
