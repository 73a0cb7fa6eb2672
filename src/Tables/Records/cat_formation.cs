namespace Starstack.Tables;

/// <summary>What opens the line-ups: a team level and, after the third, diamonds as well.</summary>
public sealed class cat_formation : Table<cat_formation>
{
    public int condition_type; // unused
    [Entries(2)] public int[][] condition_parameter = []; // [[team level, diamonds]]
}
