namespace Starstack.Tables;

/// <summary>What opens the second and third line-up.</summary>
public sealed class cat_formation : Table<cat_formation>
{
    public int condition_type; // unused
    [Entries(2)] public int[][] condition_parameter = []; // [[player level, diamonds]]
}
