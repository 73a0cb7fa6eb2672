using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Asks how many of some goods to buy.</summary>
public sealed class ShopConfirmPurchasePanel : BasePannel<ShopConfirmPurchasePanel.OpenData>
{
    /// <param name="BuyShopMaxCount">How many the player can buy now.</param>
    public sealed record OpenData(shop_goods ShopGoodTable, int BuyShopMaxCount);

    CountChoice count = null!;

    protected override void OnCreated()
    {
        count = Find<CountChoice>("Mid/count");
        count.Chosen = ShowPrice;
        Press(["blackBg", "Mid/btnClose"], OnClose);
        Press("Mid/btnBuy", Buy);
    }

    public override void OnEnable()
    {
        var content = Data.ShopGoodTable.goods_content.Items().First();
        Find<ItemCell>("Mid/item").Show(content.id, content.num);
        SetText("Mid/txtPropName", GameHelp.GetItemName(content.id));
        SetText("Mid/txtPropNum", int.TryParse(item.Get(content.id)?.label_langId, out int label) ? Text(label) : "");
        SetText("Mid/txtPropPurchasableNum", ItemNotes.Owned(content.id));
        count.Offer(Data.BuyShopMaxCount);
    }

    void ShowPrice(int count)
    {
        var price = ShopOffers.Price(Data.ShopGoodTable);
        this.ShowPrice("Mid/btnBuy/price", new itemInfo(price.id, price.num * count));
    }

    void Buy()
    {
        if (count.Count == 0) return;
        Net.SendBuyShopInfo(Data.ShopGoodTable.shop_id, Data.ShopGoodTable.id, count.Count);
        OnClose();
    }
}
