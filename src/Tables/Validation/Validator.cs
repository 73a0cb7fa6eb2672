namespace Starstack.Tables;

/// <summary>
/// Reads all tables as the game will and finds what would go wrong: broken links, gaps, wrong shapes, missing words.
/// </summary>
public static class Validator
{
    /// <summary>Lists all faults, one per line: table, row, column, what is wrong.</summary>
    /// <param name="isWhole">Whether missing tables are faults.</param>
    public static IReadOnlyList<string> Check(TableSet tables, Content content, bool isWhole = true)
    {
        var look = new Inspection(tables, content);
        foreach (var table in TableKind.All.Select(kind => tables.Find(kind.Type)).OfType<ITable>())
        {
            if (table.Rows.Count == 0)
            {
                // The list of forbidden words may be empty.
                if (table is not sensitive_words) look.Faults.Add($"{TableFileAttribute.NameOf(table.GetType())}: the table is empty");
                continue;
            }
            // The first look-up reports duplicate ids.
            table.Row(table.Rows[0].Key, tables);
            foreach (var row in table.Rows) MarkRules.Check(look, row);
        }

        Action<Inspection>[] rules =
        [
            FixedRows.Check, SundryRules.Check, TextRules.Check, HeroRules.Check, BattleRules.Check,
            UnitRules.Check, DescriptionRules.Check, LevelRules.Check, EconomyRules.Check, SourceRules.Check,
            ModeRules.Check, TownRules.Check, PlayerRules.Check, OpeningRules.Check,
        ];
        foreach (var rule in rules)
            look.Try(() => rule(look), fault => look.Faults.Add($"{rule.Method.DeclaringType!.Name} stopped early: {fault}"));

        foreach (var (template, id) in content.Texts)
            if (!look.Leads(Link.To<language>("", id))) look.Faults.Add($"{template}: there is no language {id}");

        return [.. tables.Faults.Where(fault => isWhole || !fault.EndsWith(TableSet.Missing)), .. content.Faults,
            .. look.Faults.Distinct()];
    }
}
