namespace Starstack.Tables;

/// <summary>Diamonds for money. The id is that of its row in recharge_goods.</summary>
public sealed class recharge_shop : Table<recharge_shop>
{
    public int name_id; // unused
    public string name = ""; // unused
    [Items, Needed] public int[][] gain = [];
    [Items] public int[][] first_welfa = []; // extra with the first purchase of this row
    public int shop_type; // unused
    [Sprite, Needed] public string res = "";
}
