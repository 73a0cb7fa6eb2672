namespace Starstack.Tables;

/// <summary>The row id is the id of the piece that is being upgraded.</summary>
public sealed class equipment_synthesis : Table<equipment_synthesis>
{
    public int need; // unused
    [Items] public int[][] item_consume = []; // price of one synthesis (only the first pair is read)
    // [[item id, ...]]: entry [0][0] is the material item whose held pieces count as experience at the rate of
    [Items] public int[][] item_consume_2 = [];
    [Refers(typeof(equipment))] public int equip_finish; // result
}
