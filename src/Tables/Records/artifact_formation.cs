namespace Starstack.Tables;

/// <summary>The rows, in file order, are the formation's slots in order.</summary>
public sealed class artifact_formation : Table<artifact_formation>
{
    public int condition_type; // unused
    public int condition_parameter; // the player level at which the slot opens; the slot shows it while locked
}
