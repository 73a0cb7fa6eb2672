namespace Starstack.Tables;

/// <summary>How good the lines of artifacts turn out, the worst row first. Refining makes better ones likelier.</summary>
public sealed class artifact_wash_value : Table<artifact_wash_value>
{
    [Needed, Entries(2)] public int[] value_range = []; // [from, to] in ten-thousandths of the best value
    [Needed] public int weight;
}
