namespace Starstack.Tables;

/// <summary>A row is found by its main material: the first row whose material_main entry 0 is the item put into the first creation slot.</summary>
public sealed class artifact_production : Table<artifact_production>
{
    [Items] public int[] material_main = []; // main material
    // [item id, count] of the material that completes a creation from three filled slots
    [Items] public int[] material_auxiliary = [];
    [Items] public int[] powde = []; // powder that completes a creation from one filled slot
    public int[] artifact_finish = []; // unused
}
