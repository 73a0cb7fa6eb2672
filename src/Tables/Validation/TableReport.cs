namespace Starstack.Tables;

/// <summary>
/// Prints the faults of all tables, then the rows of one table. Or shows a single row: what it refers to, with texts in all three
/// languages, and what refers to it.
/// </summary>
public sealed class TableReport(TableSet tables, TextWriter output)
{
    const int MostNamed = 12;

    readonly HashSet<ITable> shown = [];
    readonly FightReport fights = new(tables, output);

    /// <summary>Prints the report on a content folder; false when there are faults.</summary>
    public static bool Print(TextWriter output, string assets, string? table = null, string? id = null)
    {
        var (tables, content) = (TableSet.FromFolder(assets), new Content(assets));
        // One unreadable file would bring hundreds of faults in what depends on it.
        string[] unread = [.. tables.Faults, .. content.Faults];
        var faults = unread.Length > 0 ? unread : Validator.Check(tables, content);
        foreach (var fault in faults) output.WriteLine(fault);
        if (table != null) new TableReport(tables, output).PrintRows(table, id);
        var loaded = TableKind.All.Select(kind => tables.Find(kind.Type)).OfType<ITable>().ToList();
        output.WriteLine($"{loaded.Count} tables, {loaded.Sum(t => t.Rows.Count)} rows, {faults.Count} faults");
        return faults.Count == 0;
    }

    void PrintRows(string name, string? id)
    {
        var kind = TableKind.All.FirstOrDefault(kind => Matches(kind.File) || Matches(kind.Type.Name));
        var rows = kind == null ? [] : tables.Find(kind.Type)?.Rows.Where(row => id == null || row.Key.ToString() == id).ToList() ?? [];
        if (rows.Count == 0) output.WriteLine($"there is no {name} {id}".TrimEnd());
        else if (id == null) rows.ForEach(row => output.WriteLine(Title(row)));
        else
        {
            if (rows[0] is level level) fights.Print(level);
            else PrintRow(rows[0], "", []);
            PrintReferrers(rows[0]);
        }

        bool Matches(string table) => table.Equals(name, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>
    /// Prints a row and what it links to. Below a row, others of its table show only their title, or a level would bring the whole
    /// campaign.
    /// </summary>
    void PrintRow(ITable row, string indent, List<Type> way)
    {
        output.WriteLine(indent + Title(row));
        if (!shown.Add(row)) return;
        indent += "  ";
        if (row is fight_quartermaster master) fights.Print(master, indent);
        else if (row is fight_businessman merchant) fights.Print(merchant, indent);
        else PrintColumns(row, indent, way);
    }

    void PrintColumns(ITable row, string indent, List<Type> way)
    {
        if (row is skill skill) fights.Print(skill, indent);
        way.Add(row.GetType());
        var built = BuiltLinks.Of(row).ToLookup(link => link.Column);
        foreach (var column in Column.Of(row.GetType()))
        {
            // The title has the id already; what is built from it follows here.
            bool isId = column.Name == "id";
            var value = column.Value(row) as string ?? Json.Write(column.Value(row));
            if (!isId && value is not ("0" or "" or "[]"))
                output.WriteLine($"{indent}{column.Name}: {(value.Length > 200 ? value[..200] + "..." : value)}");
            var below = isId ? indent : indent + "  ";
            foreach (var link in column.Links(row).Concat(built[column.Name]).Distinct())
                if (link.Kind != LinkKind.Row || tables.Find(link.Table!)?.Row(link.Id, tables) is not { } target) continue;
                else if (target is language text) output.WriteLine($"{below}{text.chinese} / {text.T_chinese} / {text.english}");
                else if (link.Count is { } count) output.WriteLine($"{below}{count} x {Title(target)}");
                else if (way.Contains(link.Table!)) output.WriteLine(below + Title(target));
                else PrintRow(target, below, way);
        }
        way.RemoveAt(way.Count - 1);
    }

    /// <summary>
    /// Prints the rows that refer to this one, or to a row that belongs to it, like a hero's item. A new row copied from this one
    /// needs an entry in the same places.
    /// </summary>
    void PrintReferrers(ITable row)
    {
        var names = BuiltLinks.Of(row).Append(new Link("id", LinkKind.Row, row.GetType(), row.Key))
            .Select(link => (link.Table, link.Id)).ToHashSet();
        var places =
            from kind in TableKind.All
            from other in tables.Find(kind.Type)?.Rows ?? []
            where other != row
            from link in Column.Of(kind.Type).SelectMany(column => column.Links(other)).Concat(BuiltLinks.Of(other))
            where link.Kind == LinkKind.Row && names.Contains((link.Table, link.Id))
            group other.Key by $"{kind.File}, {link.Column}";
        foreach (var place in places)
        {
            var keys = place.Distinct().ToList();
            output.WriteLine($"used by {place.Key}: {string.Join(' ', keys.Take(MostNamed))}{(keys.Count > MostNamed ? $" and {keys.Count - MostNamed} more" : "")}");
        }
    }

    /// <summary>Describes a row by its table, its id and the first text that it names.</summary>
    string Title(ITable row)
    {
        var title = $"{TableFileAttribute.NameOf(row.GetType())} {row.Key}";
        var name = Column.Of(row.GetType()).SelectMany(column => column.Links(row)).FirstOrDefault(link => link.Table == typeof(language));
        return name.Id is int id && tables.Get<language>(id) is { } text
            ? $"{title}: {text.chinese} / {text.T_chinese} / {text.english}" : title;
    }
}
