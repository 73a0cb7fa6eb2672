namespace Starstack.Tables;

/// <summary>Checks every row against the marks on its columns, such as [Needed].</summary>
static class MarkRules
{
    public static void Check(Inspection look, ITable row)
    {
        foreach (var column in Column.Of(row.GetType()))
        {
            var value = column.Value(row);
            if (value == null || value is Array list && list.Cast<object?>().Contains(null))
            {
                look.Fault(row, column.Name, "null");
                continue;
            }
            look.Must(!column.HasText || row is language or notice or sensitive_words or SwichLanguangExel
                || !column.Values(row).Any(entry => TextRules.IsChinese((string)entry.Value)),
                row, column.Name, "Chinese text must be in the table language, so that all players can read it");
            look.Must(!column.Needed || value is not (0 or 0f or "" or Array { Length: 0 }), row, column.Name, "empty");
            if (column.Between is { } between)
                foreach (int number in column.Values(row).Select(entry => (int)entry.Value))
                    look.Must(number >= between.Least && number <= between.Most,
                        row, column.Name, $"must be from {between.Least} to {between.Most}, not {number}");
            if (column.Entries is { } entries)
                look.Must(column.Lists(row).All(list => list.Length == entries), row, column.Name,
                    $"lists here must have {entries} entries");
            if (column.Items)
                look.Must(column.Lists(row).All(pair => pair is int[] and [> 0, >= 0]), row, column.Name,
                    "must be pairs of item and count");
            foreach (var link in column.Links(row).Distinct())
            {
                look.Follow(row, link);
                if (column.Price) look.Follow(row, Link.To<language>(link.Column, link.Id));
            }
        }
        foreach (var link in BuiltLinks.Of(row)) look.Follow(row, link);
    }
}
