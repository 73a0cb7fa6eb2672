using System.Runtime.InteropServices;

namespace Starstack.Engine;

/// <summary>Knows which parts of a page are opaque, by blocks of its pixels.</summary>
sealed class SolidParts
{
    const int Block = 8;

    /// <summary>Pixels around a part that are mixed into it when it is drawn smaller.</summary>
    const int Around = 2;

    readonly int pixelsWide, pixelsHigh, wide, high;

    /// <summary>A summed-area table of the blocks with gaps: four of its numbers give the count in any rectangle.</summary>
    readonly int[] gaps;

    public SolidParts(byte[] pixels, int width, int height)
    {
        (pixelsWide, pixelsHigh, wide, high) = (width, height, width / Block + 1, height / Block + 1);
        gaps = new int[wide * high];
        var solid = new bool[wide];
        for (int row = 1; row < high; row++)
        {
            Array.Fill(solid, true);
            for (int y = (row - 1) * Block; y < row * Block; y++)
            {
                // Two pixels in each number.
                var line = MemoryMarshal.Cast<byte, ulong>(pixels.AsSpan(y * width * 4, (wide - 1) * Block * 4));
                for (int column = 1, at = 0; column < wide; column++, at += Block / 2)
                    solid[column] &= (line[at] & line[at + 1] & line[at + 2] & line[at + 3] & 0xFF000000_FF000000) == 0xFF000000_FF000000;
            }
            for (int column = 1, inRow = 0; column < wide; column++)
            {
                if (!solid[column]) inRow++;
                gaps[row * wide + column] = gaps[(row - 1) * wide + column] + inRow;
            }
        }
    }

    /// <summary>Whether a part of the page is solid all over.</summary>
    public bool Contains(RectF uv)
    {
        int left = First(uv.X * pixelsWide), right = Last(uv.Right * pixelsWide, pixelsWide);
        int top = First(uv.Y * pixelsHigh), bottom = Last(uv.Top * pixelsHigh, pixelsHigh);
        return right < wide && bottom < high
            && gaps[bottom * wide + right] - gaps[top * wide + right] - gaps[bottom * wide + left] + gaps[top * wide + left] == 0;

        static int First(float pixel) => Math.Max(0, (int)pixel - Around) / Block;
        static int Last(float pixel, int end) => (Math.Min(end, (int)MathF.Ceiling(pixel) + Around) + Block - 1) / Block;
    }
}
