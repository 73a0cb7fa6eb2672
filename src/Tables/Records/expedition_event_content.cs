namespace Starstack.Tables;

/// <summary>What a walk can bring.</summary>
public sealed class expedition_event_content : Table<expedition_event_content>
{
    [Refers(typeof(expedition_event_type)), Needed] public int type;
    [Price] public int[][] consumption_item_1 = [];
    [Price] public int[][] consumption_item_2 = []; // the other price of a locked box
    public int[][] gambler_event_par = []; // [what comes of it, weight]
    public int[][] addition = []; // unused
    [Refers(typeof(HorizontalLevelInfo), At = 1), Entries(2)] public int[][] monster = []; // [[expedition level that it takes, who waits there]]
    [Refers(typeof(drop_group))] public int[] drop_group = [];
    public int[][] exp = []; // unused
}
