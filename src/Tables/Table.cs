using System.Text.Json.Serialization;

namespace Starstack.Tables;

/// <summary>
/// Base of every data table. One class is both row and table: its objects are the rows, with a public field for each
/// column, and one more object, the loaded table, holds them in <see cref="datas"/>. Code finds a row with
/// <c>item.Get(id)</c>.
/// </summary>
public abstract class Table<T, TKey> : ITable where T : Table<T, TKey>, new() where TKey : notnull
{
    /// <summary>The key column; unique within a table.</summary>
    [JsonPropertyOrder(-1)]
    public TKey id = default!;

    /// <summary>The data version of the file; on the table object only.</summary>
    public string? version { get; set; }

    /// <summary>The rows in the order of the file; on the table object only.</summary>
    public List<T>? datas { get; set; }

    /// <summary>The rows by id, built by the first look-up. Of rows with the same id, the first counts.</summary>
    [JsonIgnore]
    public Dictionary<TKey, T>? dataDic { get; private set; }

    /// <summary>The table's file name.</summary>
    public static string configName { get; } = TableFileAttribute.NameOf(typeof(T));

    /// <summary>The table that the running game has loaded.</summary>
    public static T? config
    {
        get => TableSet.Current.Find<T>();
        set => TableSet.Current.Put(value);
    }

    /// <summary>All rows in the order of the file; none before the table is loaded.</summary>
    public static IReadOnlyList<T> All => (IReadOnlyList<T>?)config?.datas ?? [];

    /// <summary>Loads the table, or loads it again.</summary>
    public static void Init() => TableSet.Current.Load<T>();

    /// <summary>The row with this id, or null.</summary>
    public static T? Get(TKey id)
    {
        var set = TableSet.Current;
        return set.Find<T>()?.Row(id, set);
    }

    IReadOnlyList<ITable> ITable.Rows => (IReadOnlyList<ITable>?)datas ?? [];

    object ITable.Key => id;

    void ITable.Read(ReadOnlySpan<byte> text)
    {
        new RecordReader(text).ReadTable(out var newVersion, out List<T> rows);
        (version, datas) = (newVersion, rows);
    }

    ITable? ITable.Row(object key, TableSet set) => key is TKey known ? Row(known, set) : null;

    internal T? Row(TKey key, TableSet set) => (dataDic ??= Index(set)).GetValueOrDefault(key);

    Dictionary<TKey, T> Index(TableSet set)
    {
        var map = new Dictionary<TKey, T>(datas?.Count ?? 0);
        foreach (var row in datas ?? [])
            if (!map.TryAdd(row.id, row)) set.Report($"{configName} {row.id}: two rows have this id; only the first is used");
        return map;
    }
}

/// <summary>A table whose rows are found by number: nearly all of them.</summary>
public abstract class Table<T> : Table<T, int> where T : Table<T>, new();

/// <summary>A table whose rows are found by text.</summary>
public abstract class TextTable<T> : Table<T, string> where T : TextTable<T>, new();

/// <summary>Any table, or row of one, for code that treats them all alike.</summary>
public interface ITable
{
    IReadOnlyList<ITable> Rows { get; }
    object Key { get; }
    ITable? Row(object key, TableSet set);

    /// <summary>Reads a table's file; throws <see cref="System.Text.Json.JsonException"/> if it is malformed.</summary>
    void Read(ReadOnlySpan<byte> text);
}

/// <summary>The file of a table, if it isn't named like the class.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableFileAttribute(string name) : Attribute
{
    public string Name => name;

    internal static string NameOf(Type table) =>
        ((TableFileAttribute?)GetCustomAttribute(table, typeof(TableFileAttribute)))?.Name ?? table.Name;
}
