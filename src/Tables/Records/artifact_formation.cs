namespace Starstack.Tables;

/// <summary>Slots for artifacts, in order.</summary>
public sealed class artifact_formation : Table<artifact_formation>
{
    public int condition_type; // unused
    [Needed] public int condition_parameter; // the team level that opens it
}
