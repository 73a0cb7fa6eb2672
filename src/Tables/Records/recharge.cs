namespace Starstack.Tables;

/// <summary>Prices of an older store; not in use.</summary>
public sealed class recharge : Table<recharge>
{
    public int price_cn;
    public int price_tw;
    public float price_en;
    public int product_id;
}
