namespace Starstack.Tables;

/// <summary>The row id is the artifact's item id; the item's subclass is the artifact's kind (one per kind in the formation) and its quality selects the.</summary>
public sealed class artifact : Table<artifact>
{
    public string art_res = ""; // unused
    [Refers(typeof(buff))] public int skill_id; // given to the battle units while the artifact is deployed; 0 = none
    [Text] public int des_langId; // skill's description template; {0} receives des_parameter
    public string des_parameter = ""; // the value put into the description
    public int[] attribute_foun = []; // [attribute number, base value] of the deployed artifact
    // entry 1 is the amount added per strengthening level: value = base + (level − 1) × entry 1
    public int[] strengthen_addition = [];
    public int format; // the format of the artifact's attribute value
    public int quality_highest; // 1: the artifact is at the top of its line and is left out of the synthesis lists
}
