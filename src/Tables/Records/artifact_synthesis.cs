namespace Starstack.Tables;

/// <summary>Three artifacts are merged into one; the row id is the artifact id of the material.</summary>
public sealed class artifact_synthesis : Table<artifact_synthesis>
{
    public int need; // unused
    // [[item id, count]]: the price of one synthesis (first pair read); a shortfall shows the shortfall tip
    [Items] public int[][] item_consume = [];
    public int artifact_finish; // the artifact id of the result, shown in the result slot
}
