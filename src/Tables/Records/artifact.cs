namespace Starstack.Tables;

/// <summary>
/// Artifacts. The id is also that of the item, whose subclass is the artifact's kind: only one of each kind can be worn.
/// </summary>
public sealed class artifact : Table<artifact>
{
    public string art_res = ""; // unused
    // a buff for the player's cats while it is worn; its row says when (buff_condition) and for how many (target_numbers)
    [Refers(typeof(buff))] public int skill_id;
    [Text] public int des_langId;
    public string des_parameter = ""; // for {0} of the description
    [Refers(typeof(attribute_type), At = 0), Needed, Entries(2)] public int[] attribute_foun = []; // [attribute, value]
    [Needed, Entries(2)] public int[] strengthen_addition = []; // [-, what each level adds]
    [Between(1, 2)] public int format; // 1 plain numbers, 2 ten-thousandths
    [Between(0, 1)] public int quality_highest; // 1: it can't be merged any further
}
