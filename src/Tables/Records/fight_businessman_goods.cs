namespace Starstack.Tables;

/// <summary>Goods of the stray merchant.</summary>
public sealed class fight_businessman_goods : Table<fight_businessman_goods>
{
    public int item_id; // the item sold (an item; in-battle equipment or an in-battle item)
    public int number; // unused
    public int price; // the price in in-level cat coins before the item-discount blessing (BlessType.ItemDiscount) is applied
    public int level; // unused
}
