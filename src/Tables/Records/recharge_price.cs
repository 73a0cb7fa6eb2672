namespace Starstack.Tables;

/// <summary>
/// Products of the store, with prices in cents. Until the store sends its own prices, the game shows these in whole units.
/// </summary>
public sealed class recharge_price : Table<recharge_price>
{
    [Needed] public string google_id = "";
    public string wechat_id = ""; // unused
    [Needed] public int price_cn;
    [Needed] public int price_tw;
    [Needed] public int price_en;
}
