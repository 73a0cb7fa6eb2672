using Starstack.Content;
using Starstack.Tables;

// Content ASSETS: calculates the tables that follow curves, and formats the others, which are written by hand.
var folder = Path.Combine(args[0], "config", "json");
var written = new HashSet<Type>();
var tables = TableSet.FromFolder(args[0]);
if (new Content(args[0]).Faults is [var fault, ..])
    throw new InvalidDataException(fault); // a fault in an attack file would lead to wrong sounds

Write(Ladders.HeroLevels());
Write(Ladders.Qualities());
Write(Ladders.TeamLevels());
Write(Bestiary.Rows(tables));
Write(Sounds.Rows(args[0], tables));
Write(Campaign.Levels(tables));
Write(Campaign.Rounds().Concat(Tower.Rounds()).Concat(Copies.Rounds()).Concat(Trials.Rounds()));
Write(Campaign.Rewards());
Write(Campaign.Chapters());
Write(Campaign.Chests());
Write(Tower.Rows());
Write(Copies.Rows());
Write(Trials.Rows());
Write(Walks.Rows());
Write(Town.Levels());

foreach (var kind in TableKind.InLoadOrder.Distinct())
    if (!written.Contains(kind.Type)) TableFile.Tidy(folder, kind);
Aliases.Write(args[0]);

void Write<T>(IEnumerable<T> rows) where T : class, ITable, new()
{
    TableFile.Write(folder, rows);
    written.Add(typeof(T));
}
