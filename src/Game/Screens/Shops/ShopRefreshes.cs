using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Ways to new goods on a shelf, as <see cref="ShopRefresh.refresh_type"/> names them.</summary>
public static class ShopRefreshes
{
    const int ForAdvert = 1, Paid = 2, Free = 3;

    public static void WatchAdvert(shop_type shop, Action? asked = null) => SDKManager.Instance.WatchAd(ADPalcementType.MysteriousShop, () =>
    {
        Ask(shop, ForAdvert);
        asked?.Invoke();
    });

    public static void Pay(shop_type shop) => Ask(shop, Paid);
    public static void TakeFree(shop_type shop) => Ask(shop, Free);

    static void Ask(shop_type shop, int way) => GameNetWork.instance.netLogic.SendRefreshShopInfo(shop.id, way);
}
