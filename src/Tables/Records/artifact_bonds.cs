namespace Starstack.Tables;

/// <summary>The server reports which bonds are active.</summary>
public sealed class artifact_bonds : Table<artifact_bonds>
{
    public int[][] artifact_group = []; // unused
    public int[] bonds_attribute = []; // [attribute number, value] added to the heroes' attributes while the bond is active
    public int format; // unused
}
