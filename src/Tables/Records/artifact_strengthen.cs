namespace Starstack.Tables;

/// <summary>Price of the step from each level of an artifact. There are as many levels as rows.</summary>
public sealed class artifact_strengthen : Table<artifact_strengthen>
{
    [Price, Needed] public int[][] item_consume = []; // the first item of row 1 is refunded when an artifact is taken apart
}
