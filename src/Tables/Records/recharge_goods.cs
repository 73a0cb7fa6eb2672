namespace Starstack.Tables;

/// <summary>
/// Goods for money. Diamonds and privilege cards have the same ids in their own tables; sundry 501 is the starter pack's.
/// </summary>
public sealed class recharge_goods : Table<recharge_goods>
{
    [Refers(typeof(recharge_price)), Needed] public int recharge_id;
    public int mod_id; // unused
    [Between(0, 10000)] public int discount; // of cards: what is left of the full price, in ten-thousandths
}
