using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Ways to get new goods on a shelf, see <see cref="MoreFor"/>.</summary>
public static class ShopRefreshes
{
    public static void WatchAdvert(shop_type shop, Action? asked = null) =>
        SDKManager.Instance.WatchAd(ADPalcementType.MysteriousShop, () =>
        {
            Ask(shop, MoreFor.Advert);
            asked?.Invoke();
        });

    public static void Pay(shop_type shop) => AskOnce(shop, MoreFor.Diamonds);
    public static void TakeFree(shop_type shop) => AskOnce(shop, MoreFor.Nothing);

    /// <summary>Asks for new goods, unless some are on their way: players don't pay to replace a shelf they haven't seen.</summary>
    static void AskOnce(shop_type shop, int way)
    {
        if (!Answers.Awaits<ShopRefresh>()) Ask(shop, way);
    }

    static void Ask(shop_type shop, int way)
    {
        Net.SendRefreshShopInfo(shop.id, way);
        bool advert = way == MoreFor.Advert;
        Player.AddShopTimeData(shop.id, advert ? 1 : 0, advert ? 0 : 1);
    }
}
