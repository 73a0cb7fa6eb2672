using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Goods on the shelf of a shop: with price and limit, sold out, or not yet open to the player.</summary>
public sealed class ShopPropItem : ScreenPart
{
    const int FromTeamLevel = 4115;

    /// <summary>Texts before the limit, by <see cref="shop_goods.limit_cycle"/>.</summary>
    static readonly int[] Limits = [0, 4123, 4121, 4124];

    shop_goods goods = null!;

    ShopGoodsInfo GoodsInfo => Player.GetShopGoodsData(goods.id);

    protected override void OnCreated() => Press("canBuy/btnBuy", Buy);

    public void Show(shop_goods goods)
    {
        this.goods = goods;
        var content = goods.goods_content.Items().First();
        Find<ItemCell>("item").Show(content.id, content.num);
        SetText("txtPropName", GameHelp.GetItemName(content.id));
        SetActive("discount", goods.discount > 0);
        SetText("discount/txtDiscountNum", ShopOffers.Badge(goods));

        int bought = GoodsInfo.max_buy_times - GoodsInfo.left_buy_times, level = goods.condition.FirstOrDefault();
        bool isOpen = GameHelp.GetShopBuyCondition(goods.buy_condition, level), soldOut = ShopOffers.IsSoldOut(goods, bought);
        SetActive("canBuy", isOpen && !soldOut);
        SetActive("txtSoldOut", isOpen && soldOut);
        SetActive("txtLimitLv", !isOpen);
        Say("txtLimitLv", FromTeamLevel, level);
        SetText("canBuy/txtLimit",
            goods.limit_number > 0 ? LangageContent.Named(Limits[goods.limit_cycle], $"{bought}/{goods.limit_number}") : "");
        this.ShowPrice("canBuy/btnBuy/price", ShopOffers.Price(goods));
    }

    void Buy()
    {
        var price = ShopOffers.Price(goods);
        int owned = GameHelp.GetPropNum(price.id);
        if (owned < price.num) GameHelp.ShowPropLanguageTip(price.id);
        else
        {
            var offer = new ShopConfirmPurchasePanel.OpenData(goods, ShopOffers.Most(goods, owned, GoodsInfo.left_buy_times));
            GameUIManager.Open(UIModule.ShopConfirmPurchasePanel, offer, UIManager.instance.InFront(UILayerConfig.UITipsLayer));
        }
    }
}
