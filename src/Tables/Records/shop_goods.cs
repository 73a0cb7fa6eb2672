namespace Starstack.Tables;

/// <summary>One row per goods offered in the in-game shops.</summary>
public sealed class shop_goods : Table<shop_goods>
{
    [Items] public int[][] goods_content = []; // first pair [item id, count]: what one purchase gives
    public int associated_cat; // unused
    [Refers(typeof(shop_type))] public int shop_id; // shop that sells it; the buy request carries it
    public int group; // unused
    public int sort; // display order within the shop, ascending; the server's goods list is sorted by it
    public int hide; // not used by the client
    // first pair [item id, amount]: the currency item and the undiscounted price of one purchase
    [Items] public int[][] price = [];
    public int discount; // reduction in ten-thousandths: the price paid is
    public int buy_condition; // enum ShopConditionType: 0 None = always buyable
    public int[] condition = []; // element 0 = the condition's value; a missing list counts as 0
    public int buy_limit_object; // unused
    public int limit_cycle; // enum ShopLimitType of the purchase limit
    public int limit_number; // purchases allowed per cycle; 0 = unlimited
}
