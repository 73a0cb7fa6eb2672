namespace Starstack.Tables;

/// <summary>Artifacts made of shards.</summary>
public sealed class artifact_production : Table<artifact_production>
{
    [Price, Needed] public int[] material_main = [];
    [Price, Needed] public int[] material_auxiliary = []; // two more shards that fill the table
    [Price, Needed] public int[] powde = []; // stands in for those two
    [Refers(typeof(artifact))] public int[] artifact_finish = []; // one of them comes out
}
