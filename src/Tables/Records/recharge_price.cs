namespace Starstack.Tables;

/// <summary>Products of the store, with prices in hundredths. Until the store answers, the game shows them in whole units.</summary>
public sealed class recharge_price : Table<recharge_price>
{
    [Needed] public string google_id = "";
    public string wechat_id = ""; // unused
    [Needed] public int price_cn;
    [Needed] public int price_tw;
    [Needed] public int price_en;
}
