namespace Starstack.Tables;

/// <summary>Goods of the shops.</summary>
public sealed class shop_goods : Table<shop_goods>
{
    [Items, Needed] public int[][] goods_content = [];
    public int associated_cat; // unused
    [Refers(typeof(shop_type)), Needed] public int shop_id;
    public int group; // unused
    public int sort;
    public int hide; // 1: not on offer
    [Price, Needed] public int[][] price = [];
    [Between(0, 9999)] public int discount; // ten-thousandths off
    [Between(0, 1)] public int buy_condition; // 1: from a team level on
    public int[] condition = [];
    public int buy_limit_object; // unused
    [Between(0, 3)] public int limit_cycle; // what limit_number is for: 1 a day, 2 all time, 3 a week
    public int limit_number; // 0 is without limit
}
