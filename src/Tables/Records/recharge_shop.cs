namespace Starstack.Tables;

/// <summary>The goods of the diamond shop (shop 4), listed in file order.</summary>
public sealed class recharge_shop : Table<recharge_shop>
{
    public int name_id; // unused
    public string name = ""; // unused
    // first pair [item id, count]: the count is shown, followed by the text of language id 21001
    [Items] public int[][] gain = [];
    [Items] public int[][] first_welfa = []; // first pair [item id, count]: the first-purchase bonus
    public int shop_type; // unused
    [SpriteName] public string res = ""; // path root DynamicImage
}
