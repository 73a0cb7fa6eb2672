namespace Starstack.Tables;

/// <summary>Bonuses for artifacts that are worn together.</summary>
public sealed class artifact_bonds : Table<artifact_bonds>
{
    [Refers(typeof(artifact))] public int[][] artifact_group = []; // one of each list
    [Refers(typeof(attribute_type), At = 0), Needed, Entries(2)] public int[] bonds_attribute = []; // [attribute, value]
    public int format; // how values are written: 1 as plain numbers, 2 in ten-thousandths; all artifacts and bonds must agree
}
