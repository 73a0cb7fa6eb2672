using Starstack.Tables;

namespace Starstack.Game;

/// <summary>All diamonds that can be had for money: the word "diamond-list" of the templates.</summary>
public sealed class DiamondList : ScreenPart
{
    protected override void OnCreated()
    {
        Object.Get<UICircularScrollView>()!.Init((cell, number) => cell.Get<DiamondPropItem>()!.Show(recharge_shop.All[number - 1]));
        Hear(EventName.RefreshRechargeShopUpdate, Refresh);
    }

    protected override void OnShown()
    {
        SDKManager.Instance.GetShopInfoAll();
        Refresh();
    }

    void Refresh() => Object.Get<UICircularScrollView>()!.ShowListKeepPosition(recharge_shop.All.Count);
}
