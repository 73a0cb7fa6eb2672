namespace Starstack.Tables;

/// <summary>What one drop can bring.</summary>
public sealed class drop_content : Table<drop_content>
{
    public int drop_type; // unused
    [Needed] public int drop_number; // how many times an item is drawn
    [Between(1, 10000)] public int drop_rate; // how likely it is to come at all
    [Refers(typeof(item), At = 0), Entries(3), Needed] public int[][] content = []; // [[item, count, weight]]
}
