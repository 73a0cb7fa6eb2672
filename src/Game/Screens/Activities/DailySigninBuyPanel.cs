using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Two ways to make up for a missed day. The screen with the days hears which one was chosen.</summary>
public sealed class DailySigninBuyPanel : BasePannel<int>
{
    public static itemInfo Price => sundry.Get(511)!.parameter_3.Items().First();

    protected override void OnCreated()
    {
        Press("Bg", OnClose);
        Press("Mid/btnAd", () => EventManager.Dispatch(EventName.ReshDailyAdSigninBuyPanel, Data));
        Press("Mid/btnDiamond", () => EventManager.Dispatch(EventName.ReshDailyDiamondSigninBuyPanel, Data));
    }

    public override void OnEnable() => SetText("Mid/btnDiamond/price/text", $"{Price.num}");
}
