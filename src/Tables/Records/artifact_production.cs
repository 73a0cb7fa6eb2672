namespace Starstack.Tables;

/// <summary>Artifacts made of shards.</summary>
public sealed class artifact_production : Table<artifact_production>
{
    [Price, Needed] public int[] material_main = [];
    [Price, Needed] public int[] material_auxiliary = []; // with it a filled table makes a better one
    [Price, Needed] public int[] powde = []; // stands in for the shards that are missing
    [Refers(typeof(artifact))] public int[] artifact_finish = []; // one of them comes out
}
