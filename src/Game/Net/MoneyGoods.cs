using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Goods for money: diamonds, privilege cards and the starter pack. Each has a price, which is a product of the store.</summary>
public static class MoneyGoods
{
    const int Os = 0;

    public static int StarterPack => sundry.Number(SundryRows.StarterPack);

    public static recharge_price? Price(int goodsId) =>
        recharge_goods.Get(goodsId) is { } goods ? recharge_price.Get(goods.recharge_id) : null;

    /// <summary>The price that a product of the store stands for.</summary>
    public static recharge_price? Price(string productId) => recharge_price.All.FirstOrDefault(row => row.google_id == productId);

    /// <summary>
    /// Orders goods from the server, and goes on to the store as soon as it has the order. Until then nothing else can be
    /// pressed: the store only tells which product was bought, and several goods can be the same product.
    /// </summary>
    public static void Buy(int goodsId)
    {
        OperatorRequestManager.OpenWait(OperatorRequestManager.Paying);
        Net.SebdGetRechageNewOrderId(Os, goodsId);
    }

    /// <summary>A price as the store writes it; until it has answered, in whole units of the region's currency.</summary>
    public static string PriceText(int goodsId)
    {
        if (Price(goodsId) is not { } price) return "";
        if (SDKManager.Instance.GetProductDetails(price.google_id).formattedPrice is { Length: > 0 } known) return known;
        return GameHelp.GetDeviceRegion() switch
        {
            DeviceRegion.MainlandChina => $"¥{price.price_cn / 100}",
            DeviceRegion.Taiwan => $"NT${price.price_tw / 100}",
            _ => $"${price.price_en / 100}",
        };
    }

    /// <summary>What goods cost without their discount, written like their price.</summary>
    public static string FullPriceText(int goodsId) =>
        recharge_goods.Get(goodsId) is { discount: > 0 } goods
            ? TownDataManger.ProcessPrice(PriceText(goodsId), goods.discount / 10000f) : PriceText(goodsId);
}
