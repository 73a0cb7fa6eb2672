namespace Starstack.Tables;

/// <summary>What a piece of gear can become.</summary>
public sealed class equipment_synthesis : Table<equipment_synthesis>
{
    public int need; // unused
    [Price, Needed] public int[][] item_consume = [];
    [Refers(typeof(item), At = 0), Needed] public int[][] item_consume_2 = []; // [[the item that gives experience]]
    [Refers(typeof(equipment)), Needed] public int equip_finish;
}
