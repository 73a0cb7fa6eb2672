namespace Starstack.Tables;

/// <summary>Three equal artifacts become a better one. The id is that of the three.</summary>
public sealed class artifact_synthesis : Table<artifact_synthesis>
{
    public int need; // unused
    [Price, Needed] public int[][] item_consume = [];
    [Refers(typeof(artifact)), Needed] public int artifact_finish;
}
