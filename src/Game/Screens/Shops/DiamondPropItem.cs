using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Diamonds for money. The first purchase brings twice as many.</summary>
public sealed class DiamondPropItem : ScreenPart
{
    const int FirstTime = 6211;

    recharge_shop goods = null!;

    protected override void OnCreated() => Press("btnBuy", () => MoneyGoods.Buy(goods.id));

    public void Show(recharge_shop goods)
    {
        this.goods = goods;
        SetSprite("icon", ConstConfig.DynamicImage + goods.res);
        SetText("txtPropName", $"{goods.gain.At(0, 1)} {Text(Goods.Diamonds)}");
        SetText("btnBuy/text", MoneyGoods.PriceText(goods.id));
        SetText("tip/txtTip", $"{Text(FirstTime)} <color=#fee27a>+{goods.first_welfa.At(0, 1)}</color>");
        SetActive("tip", Player.rechargeShopData.GetValueOrDefault(goods.id) is not { buyed_times: > 0 });
    }
}
