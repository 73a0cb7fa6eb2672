namespace Starstack.Tables;

/// <summary>A group has one row per quartermaster level.</summary>
public sealed class fight_quartermaster_group : Table<fight_quartermaster_group>
{
    public int group; // the reward group
    public int[] reward = []; // the reward; entry 0 is the item id that the player receives
    public int level; // the quartermaster level for which this row applies
}
