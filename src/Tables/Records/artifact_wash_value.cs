namespace Starstack.Tables;

/// <summary>Chances of an artifact's lines.</summary>
public sealed class artifact_wash_value : Table<artifact_wash_value>
{
    public int[] value_range = [];
    public int weight;
}
