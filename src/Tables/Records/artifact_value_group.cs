namespace Starstack.Tables;

/// <summary>Not used by the game yet.</summary>
public sealed class artifact_value_group : Table<artifact_value_group>
{
    public int[] value_group = [];
    public int weight;
}
