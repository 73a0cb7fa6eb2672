using System.Collections.Concurrent;
using System.Reflection;

namespace Starstack.Tables;

/// <summary>Columns that a table numbers from 1, however many there are: "round_1", "round_2" and so on.</summary>
static class NumberedColumns
{
    static readonly ConcurrentDictionary<(Type, string), FieldInfo[]> known = new();

    public static int[] Of(ITable row, string name) =>
        [.. known.GetOrAdd((row.GetType(), name), Find).Select(column => (int)column.GetValue(row)!)];

    /// <summary>Things on offer with their weights, except where either is 0.</summary>
    public static (int Id, int Weight)[] Offers(ITable row, string name) =>
        [.. Of(row, name).Zip(Of(row, "weight_")).Where(offer => offer is { First: > 0, Second: > 0 })];

    static FieldInfo[] Find((Type Table, string Name) columns) =>
        [.. Enumerable.Range(1, 99).Select(number => columns.Table.GetField(columns.Name + number)).TakeWhile(column => column != null)!];
}
