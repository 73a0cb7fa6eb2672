namespace Starstack.Tables;

/// <summary>
/// One loaded set of tables. The game's static look-ups (<c>item.Get</c>) answer from <see cref="Current"/>; the server
/// keeps a set of its own and asks that.
/// </summary>
public sealed class TableSet
{
    static readonly TableSet standing = new();

    /// <summary>Where <see cref="Current"/> comes from; the game gives each of its runs a set of its own.</summary>
    public static Func<TableSet> Source { get; set; } = () => standing;

    /// <summary>The set of the running game.</summary>
    public static TableSet Current => Source();

    /// <summary>Hears what is wrong with tables while they are loaded or used.</summary>
    public static event Action<string>? Fault;

    readonly Dictionary<Type, object> tables = [];

    /// <summary>Loads all tables of a folder that holds "config/json".</summary>
    public static TableSet FromFolder(string assets)
    {
        var set = new TableSet();
        foreach (var kind in TableKind.InLoadOrder.Distinct())
        {
            var file = Path.Combine(assets, "config", "json", kind.File + ".json");
            kind.Load(set, File.Exists(file) ? File.ReadAllText(file) : null);
        }
        return set;
    }

    public T? Find<T>() where T : class => (T?)tables.GetValueOrDefault(typeof(T));

    /// <summary>Puts a loaded table in the place of the one before.</summary>
    public void Put<T>(T? table) where T : class
    {
        if (table == null) tables.Remove(typeof(T));
        else tables[typeof(T)] = table;
    }

    public T? Get<T>(int id) where T : Table<T>, new() => Find<T>()?.Row(id);

    public IReadOnlyList<T> All<T>() where T : Table<T>, new() => (IReadOnlyList<T>?)Find<T>()?.datas ?? [];

    internal static void Report(string fault) => Fault?.Invoke(fault);
}
