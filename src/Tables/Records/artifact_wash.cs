namespace Starstack.Tables;

/// <summary>New lines for artifacts, by the quality of their item. Row 3 serves artifacts without an item.</summary>
public sealed class artifact_wash : Table<artifact_wash>
{
    [Needed] public int attribute_number; // lines
    [Price, Needed] public int[][] item_consume = [];
    [Refers(typeof(attribute_type)), Needed] public int[] attribute_range = []; // what the lines can be
    public int format; // unused
    public int[] value_group = []; // unused
    [Needed] public int value_max; // the best value of a line
}
