namespace Starstack.Tables;

/// <summary>Price of the step from each level of an artifact. There are as many levels as rows.</summary>
public sealed class artifact_strengthen : Table<artifact_strengthen>
{
    [Price, Needed] public int[][] item_consume = []; // the first item is partly refunded, and must be the same in all rows
}
