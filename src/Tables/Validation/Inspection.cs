namespace Starstack.Tables;

/// <summary>What the rules read, and where they report faults.</summary>
sealed class Inspection(TableSet tables, Content content)
{
    public Content Content => content;

    public List<string> Faults { get; } = [];

    public IReadOnlyList<T> All<T>() where T : class, ITable => tables.All<T>();

    public T? Get<T>(int id) where T : Table<T>, new() => tables.Get<T>(id);

    /// <summary>The rows of all tables.</summary>
    public IEnumerable<ITable> Everything =>
        TableKind.All.Select(kind => tables.Find(kind.Type)).OfType<ITable>().SelectMany(table => table.Rows);

    /// <summary>Runs a rule on every row.</summary>
    public void Each<T>(Action<T> rule) where T : class, ITable
    {
        foreach (var row in All<T>()) Try(() => rule(row), fault => Fault(row, "", fault));
    }

    /// <summary>Runs a rule. Rules read lists as the game does, and one that is too short must not end the whole check.</summary>
    public void Try(Action rule, Action<string> otherwise)
    {
        try
        {
            rule();
        }
        catch (Exception fault) when (fault
            is IndexOutOfRangeException or ArgumentException or NullReferenceException or InvalidOperationException)
        {
            otherwise("a list is too short");
        }
    }

    public void Fault(ITable row, string column, string what) =>
        Faults.Add($"{TableFileAttribute.NameOf(row.GetType())} {row.Key}{(column.Length > 0 ? $", {column}" : "")}: {what}");

    /// <summary>Reports a fault unless the condition holds.</summary>
    public void Must(bool holds, ITable row, string column, string otherwise)
    {
        if (!holds) Fault(row, column, otherwise);
    }

    /// <summary>Checks the weights of a random draw.</summary>
    public void CanDraw(ITable row, string column, IEnumerable<int> weights) =>
        Must(weights.All(weight => weight >= 0) && weights.Any(weight => weight > 0), row, column,
            "at least one weight must be above 0, and none below");

    /// <summary>Checks that there are no more rows than a screen has room for.</summary>
    public void Fit(IEnumerable<ITable> rows, int most)
    {
        foreach (var row in rows.Skip(most)) Fault(row, "id", $"one row too many: the screen has room for {most}");
    }

    /// <summary>Whether a link leads somewhere. A missing table is reported by itself, not by each link to it.</summary>
    public bool Leads(Link link) => link.Kind == LinkKind.Row
        ? tables.Find(link.Table!) is not { } table || table.Row(link.Id, tables) != null
        : content.Has(link.Kind, link.Id.ToString()!);

    /// <summary>Reports a fault when a link leads nowhere, or to more than one thing.</summary>
    public void Follow(ITable row, Link link)
    {
        // There are so many links that preparing a message for each would take most of the time.
        if (!Leads(link)) Fault(row, link.Column, $"there is no {link}");
        if (content.HasTwo(link)) Fault(row, link.Column, $"two pictures are named {link.Id}");
    }

    /// <summary>Checks that rows exist which code asks for by number.</summary>
    public void Fixed<T>(params ReadOnlySpan<int> ids) where T : class, ITable
    {
        foreach (int id in ids) Fixed<T>((object)id);
    }

    public void Fixed<T>(object id) where T : class, ITable
    {
        if (Link.To<T>("", id) is var link && !Leads(link)) Faults.Add($"{link}: the row is missing, but the game needs it");
    }

    /// <summary>Checks that ids have no gaps, for tables that code counts through.</summary>
    public void NoGaps<T>(int first = 1) where T : class, ITable
    {
        foreach (var row in All<T>())
            if (!row.Key.Equals(first++))
            {
                Fault(row, "id", $"must be {first - 1}, since ids can't have gaps");
                return;
            }
    }
}
