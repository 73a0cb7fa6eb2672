namespace Starstack.Tables;

/// <summary>Chances of an artifact's lines; not in use yet.</summary>
public sealed class artifact_value_group : Table<artifact_value_group>
{
    public int[] value_group = [];
    public int weight;
}
