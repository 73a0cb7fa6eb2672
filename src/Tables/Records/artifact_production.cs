namespace Starstack.Tables;

/// <summary>Artifacts made of shards.</summary>
public sealed class artifact_production : Table<artifact_production>
{
    [Price, Needed] public int[] material_main = [];
    [Price, Needed] public int[] material_auxiliary = []; // two more of the same shard
    [Price, Needed] public int[] powde = []; // powder to use instead of those two
    [Refers(typeof(artifact))] public int[] artifact_finish = []; // one of them comes out
}
