namespace Starstack.Tables;

/// <summary>Columns that hold lists. What a row leaves out reads as 0.</summary>
public static class Lists
{
    public static int At(this int[]? list, int index) => list != null && index < list.Length ? list[index] : 0;

    public static int At(this int[][]? lists, int row, int index) => lists != null && row < lists.Length ? lists[row].At(index) : 0;

    /// <summary>
    /// Lists by step have an entry for each step, counted from 1, or one for all. A step without an entry takes the first.
    /// </summary>
    public static T? AtStep<T>(this T[] list, int step) =>
        list.Length == 0 ? default : list[step > 0 && step <= list.Length ? step - 1 : 0];

    /// <summary>The pairs of an item and its count.</summary>
    public static IEnumerable<itemInfo> Items(this int[][]? pairs) => (pairs ?? []).Select(pair => new itemInfo(pair.At(0), pair.At(1)));
}
