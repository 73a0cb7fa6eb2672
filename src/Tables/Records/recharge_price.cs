namespace Starstack.Tables;

/// <summary>One row per store price point.</summary>
public sealed class recharge_price : Table<recharge_price>
{
    public string google_id = ""; // the store's product id: the store's product details
    public string wechat_id = ""; // unused
    public int price_cn; // price in hundredths of the currency unit for the region DeviceRegion 1 MainlandChina
    public int price_tw; // price in hundredths for the region 2 Taiwan (shown with "NT$")
    public int price_en; // price in hundredths for every other region (shown with "$")
}
