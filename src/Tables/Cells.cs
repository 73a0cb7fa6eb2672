namespace Starstack.Tables;

/// <summary>Cells that hold lists. What a row leaves out reads as 0.</summary>
public static class Cells
{
    public static int At(this int[]? list, int index) => list != null && index < list.Length ? list[index] : 0;

    public static int At(this int[][]? lists, int row, int index) => lists != null && row < lists.Length ? lists[row].At(index) : 0;

    /// <summary>Reads "row_column".</summary>
    public static Cell ToCell(this string text) => Cell.TryParse(text, out var cell) ? cell : throw new FormatException($"\"{text}\" is no row and column");

    /// <summary>The pairs of an item and its count.</summary>
    public static IEnumerable<itemInfo> Items(this int[][]? pairs) => (pairs ?? []).Select(pair => new itemInfo(pair.At(0), pair.At(1)));
}
