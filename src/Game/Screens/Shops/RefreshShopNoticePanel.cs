using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Offers new goods on the shelf of a shop, for an advert or for diamonds.</summary>
public sealed class RefreshShopNoticePanel : BasePannel<shop_type>
{
    protected override void OnCreated()
    {
        Press(["blackBg", "Mid/btnClose"], OnClose);
        Press("Mid/btnAd", () => ShopRefreshes.WatchAdvert(Data, OnClose));
        Press("Mid/btnDiamond", () =>
        {
            ShopRefreshes.Pay(Data);
            OnClose();
        });
    }

    public override void OnEnable()
    {
        var (_, forAdverts, paid) = ShopOffers.Changes(Data, Player.shopData);
        SetText("Mid/adverts/txtAdNum", $"{forAdverts}/{Data.advertise_times}");
        SetText("Mid/paid/txtDiamond", $"{paid}/{Data.paid_times}");
        FindButton("Mid/btnAd").Interactable = forAdverts > 0;
        FindButton("Mid/btnDiamond").Interactable =
            this.ShowPrice("Mid/btnDiamond/price", new itemInfo(Data.cost[0], Data.cost[1])) && paid > 0;
    }
}
