namespace Starstack.Tables;

/// <summary>One row per expedition event.</summary>
public sealed class expedition_event_content : Table<expedition_event_content>
{
    // the event kind, an expedition_event_type id: 1 and 2 treasure boxes
    [Refers(typeof(expedition_event_type))] public int type;
    [Items] public int[][] consumption_item_1 = []; // cost of taking part: for kind 3 the first pair
    // first pair [item id, count]: the alternative currency price of opening a box of kind 2
    [Items] public int[][] consumption_item_2 = [];
    public int[][] gambler_event_par = []; // unused
    public int[][] addition = []; // unused
    public int[][] monster = []; // for kind 4: element 1 of the first pair is the horizontal level layout of the battle
    public int[] drop_group = []; // unused
    public int[][] exp = []; // unused
}
