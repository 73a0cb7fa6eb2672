namespace Starstack.Tables;

/// <summary>Goods of the shops: what they cost, who may buy them, how many, and how often others take their place.</summary>
public static class ShopOffers
{
    const int ForAll = 0, FromTeamLevel = 1;

    /// <summary><see cref="shop_type.module"/> of the tabs of the shop.</summary>
    public const int TabOfShop = 2;

    /// <summary>What one purchase costs, less the discount.</summary>
    public static itemInfo Price(shop_goods goods) =>
        new(goods.price.At(0, 0), Goods.Rounded((double)goods.price.At(0, 1) * (10000 - goods.discount) / 10000));

    /// <summary>What the badge says of a discount; nothing without one.</summary>
    public static string Badge(shop_goods goods) => goods.discount < 1 ? "" : $"{goods.discount / 100}%";

    /// <summary>Whether a condition of <see cref="shop_goods.buy_condition"/> holds; one of another kind never does.</summary>
    public static bool IsOpen(int condition, int value, int teamLevel) =>
        condition == ForAll || condition == FromTeamLevel && teamLevel >= value;

    public static bool IsSoldOut(shop_goods goods, int bought) => goods.limit_number > 0 && bought >= goods.limit_number;

    /// <summary>How many can be bought at once with this much of the currency.</summary>
    /// <param name="left">What is left of the limit, for goods that have one.</param>
    public static int Most(shop_goods goods, int owned, int left)
    {
        int affordable = Price(goods).num is > 0 and var price ? owned / price : 0;
        return goods.limit_number > 0 ? Math.Min(affordable, left) : affordable;
    }

    /// <summary>How often players can still change a shop's goods today; never in a shop without paid changes.</summary>
    public static (int Free, int ForAdverts, int Paid) Changes(shop_type shop, ShopInfo told) => shop.paid_times == 0 ? default
        : (Math.Clamp(told.left_free_refresh_times, 0, shop.free_times), Math.Clamp(told.left_ad_refresh_times, 0, shop.advertise_times),
            Math.Clamp(told.left_pay_refresh_times, 0, shop.paid_times));
}
