namespace Starstack.Tables;

/// <summary>One row per item quality; an artifact whose id has no item row uses row 3.</summary>
public sealed class artifact_wash : Table<artifact_wash>
{
    public int attribute_number; // unused
    // [[item id, count]]: the price of one refine; a shortfall shows the shortfall tip
    [Items] public int[][] item_consume = [];
    public int[] attribute_range = []; // unused
    public int format; // unused
    public int[] value_group = []; // unused
    public int value_max; // the highest value of one refine line; a line's bar shows value / value_max
}
