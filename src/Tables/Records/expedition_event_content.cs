namespace Starstack.Tables;

/// <summary>What a walk can bring.</summary>
public sealed class expedition_event_content : Table<expedition_event_content>
{
    [Refers(typeof(expedition_event_type)), Needed] public int type;
    [Price] public int[][] consumption_item_1 = [];
    [Price] public int[][] consumption_item_2 = []; // the other price of a locked box
    [Entries(2)] public int[][] gambler_event_par = []; // [[1 won, 2 a draw, 3 lost; weight]]
    [Refers(typeof(buff), At = 0), Entries(2)] public int[][] addition = []; // [[what a witch may cook, weight]]
    // [[lowest expedition level for it, layout of the fight]]
    [Refers(typeof(HorizontalLevelInfo), At = 1), Entries(2)] public int[][] monster = [];
    // 1st: for a player who said yes, won, or got a good soup; 2nd: a draw, a lost fight or a bad soup; 3rd: a lost gamble
    [Refers(typeof(drop_group))] public int[] drop_group = [];
    public int[][] exp = []; // unused
}
