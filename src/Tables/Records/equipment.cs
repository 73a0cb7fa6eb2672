namespace Starstack.Tables;

/// <summary>The row id is the piece's item id (item type 4, whose subclass is the slot,.</summary>
public sealed class equipment : Table<equipment>
{
    public int group; // the piece's group; it selects the equipment_strengthen rows
    public int[][] attribute_foun = []; // [[attribute number (AttributesType), base value], ...]
    // per entry of attribute_foun (same index), the amount added per strengthening level: value = base +
    public int[] strengthen_add = [];
    public int format; // the format of all the piece's attribute values
    public int level; // the piece's tier, shown as stars on its bag cell
    // the highest strengthening level; at it the strengthen action is refused with the tip 3557
    public int strengthen_level_high;
    public int level_need_exp; // the experience needed to turn this piece into its equipment_synthesis.equip_finish
    public int self_exp; // the experience that this piece gives when it is consumed as synthesis material
}
