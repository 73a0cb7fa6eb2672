namespace Starstack.Tables;

/// <summary>Goods of the merchant, for coins of the fight.</summary>
public sealed class fight_businessman_goods : Table<fight_businessman_goods>
{
    [Refers(typeof(item)), Needed] public int item_id;
    public int number; // unused
    [Needed] public int price;
    public int level; // unused
}
