using Starstack.Tables;

namespace Starstack.Game;

/// <summary>All diamonds that can be had for money: the word "diamond-list" of the templates.</summary>
public sealed class DiamondList : ScreenPart
{
    protected override void OnCreated()
    {
        Object.Get<UICircularScrollView>()!.Init<DiamondPropItem>((cell, i) => cell.Show(recharge_shop.All[i]));
        Hear(EventName.RefreshRechargeShopUpdate, Refresh);
    }

    protected override void OnShown()
    {
        SDKManager.Instance.GetShopInfoAll();
        Refresh();
    }

    void Refresh() => Object.Get<UICircularScrollView>()!.ShowListKeepPosition(recharge_shop.All.Count);
}
