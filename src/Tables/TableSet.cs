using System.Text.Json;

namespace Starstack.Tables;

/// <summary>
/// One loaded set of tables. The game's static look-ups (<c>item.Get</c>) answer from <see cref="Current"/>; the server
/// has a set of its own.
/// </summary>
/// <param name="read">Returns the text of a table's file by name; null if there is none.</param>
/// <param name="report">Told at once what is wrong with a table.</param>
public sealed class TableSet(Func<string, byte[]?> read, Action<string>? report = null)
{
    static readonly TableSet none = new(_ => null);

    /// <summary>Appended to the name of a table that has no file.</summary>
    internal const string Missing = ": the table is missing";

    readonly Dictionary<Type, ITable> tables = [];
    readonly List<string> faults = [];

    /// <summary>Where <see cref="Current"/> comes from; the game gives each of its runs a set of its own.</summary>
    public static Func<TableSet> Source { get; set; } = () => none;

    /// <summary>The set of the running game.</summary>
    public static TableSet Current => Source();

    /// <summary>What was wrong with tables so far, each line beginning with the table's name.</summary>
    public IReadOnlyList<string> Faults => faults;

    /// <summary>Loads all tables of a folder that holds "config/json".</summary>
    public static TableSet FromFolder(string assets, Action<string>? report = null)
    {
        var set = new TableSet(name =>
        {
            var file = Path.Combine(assets, "config", "json", name + ".json");
            return File.Exists(file) ? File.ReadAllBytes(file) : null;
        }, report);
        foreach (var kind in TableKind.All) kind.Load(set);
        return set;
    }

    /// <summary>
    /// Loads one table. A missing or broken file is reported by the table's name, and the set keeps the table that it had.
    /// </summary>
    public void Load<T>() where T : class, ITable, new()
    {
        var name = TableFileAttribute.NameOf(typeof(T));
        if (read(name) is not { Length: > 0 } text)
        {
            Report(name + Missing);
            return;
        }
        try
        {
            var table = new T();
            table.Read(text);
            tables[typeof(T)] = table;
        }
        catch (JsonException fault)
        {
            Report($"{name}: {fault.Message}");
        }
    }

    /// <summary>A table, or null before it is loaded.</summary>
    public T? Find<T>() where T : class, ITable => (T?)tables.GetValueOrDefault(typeof(T));

    public ITable? Find(Type table) => tables.GetValueOrDefault(table);

    /// <summary>Replaces a table; null removes it.</summary>
    public void Put<T>(T? table) where T : class, ITable
    {
        if (table == null) tables.Remove(typeof(T));
        else tables[typeof(T)] = table;
    }

    /// <summary>The row with this id, or null.</summary>
    public T? Get<T>(int id) where T : Table<T>, new() => Find<T>()?.Row(id, this);

    /// <summary>All rows in the order of the file; none before the table is loaded.</summary>
    public IReadOnlyList<T> All<T>() where T : class, ITable => (IReadOnlyList<T>?)Find<T>()?.Rows ?? [];

    /// <summary>The number in a row of <see cref="sundry"/>, which must exist: a missing price must not make things free.</summary>
    public int Number(int row) => Sundry(row).parameter[0];

    /// <param name="otherwise">When there is no such row.</param>
    public int Number(int row, int otherwise) => Get<sundry>(row)?.parameter.At(0) ?? otherwise;

    /// <summary>What a row of <see cref="sundry"/> gives or costs.</summary>
    public List<itemInfo> Goods(int row) => [.. Sundry(row).parameter_3.Items()];

    sundry Sundry(int row) => Get<sundry>(row) ?? throw new InvalidDataException($"{nameof(sundry)} {row} is missing");

    internal void Report(string fault)
    {
        faults.Add(fault);
        report?.Invoke(fault);
    }
}
