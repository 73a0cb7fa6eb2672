namespace Starstack.Tables;

/// <summary>Line-up queue unlocks.</summary>
public sealed class cat_formation : Table<cat_formation>
{
    public int condition_type; // unused
    public int[][] condition_parameter = []; // only the first inner list is read: [player level, diamond price]
}
