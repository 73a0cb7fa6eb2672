namespace Starstack.Tables;

/// <summary>Steps of strengthening an artifact.</summary>
public sealed class artifact_strengthen : Table<artifact_strengthen>
{
    [Items] public int[][] item_consume = []; // , ...]: the cost of raising an artifact from this level
}
