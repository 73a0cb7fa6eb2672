namespace Starstack.Tables;

/// <summary>One row per real-money goods.</summary>
public sealed class recharge_goods : Table<recharge_goods>
{
    [Refers(typeof(recharge_price))] public int recharge_id; // the recharge_price row of the goods
    public int mod_id; // unused
    // for the privilege cards: the selling price as a fraction of the undiscounted price, in ten-thousandths
    public int discount;
}
