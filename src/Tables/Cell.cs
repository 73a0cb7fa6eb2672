using System.Globalization;

namespace Starstack.Tables;

/// <summary>A place on a map, which tables write as "row_column".</summary>
public readonly record struct Cell(int Row, int Column)
{
    public static Cell Parse(string text) =>
        TryParse(text, out var cell) ? cell : throw new FormatException($"\"{text}\" must be written \"row_column\"");

    public static bool TryParse(string text, out Cell cell)
    {
        int cut = text.IndexOf('_');
        bool right = int.TryParse(text.AsSpan(0, Math.Max(cut, 0)), NumberStyles.None, CultureInfo.InvariantCulture, out int row)
            & int.TryParse(text.AsSpan(cut + 1), NumberStyles.None, CultureInfo.InvariantCulture, out int column);
        cell = new Cell(row, column);
        return right;
    }
}
