using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Two ways to make up for a missed day. An event tells the gifts' screen which one was chosen.</summary>
public sealed class DailySigninBuyPanel : BasePannel<int>
{
    static itemInfo Price => sundry.Goods(SundryRows.MissedDayPrice)[0];

    protected override void OnCreated()
    {
        Press("Bg", OnClose);
        Press("Mid/btnAd", () => EventName.ReshDailyAdSigninBuyPanel.Raise(Data));
        Press("Mid/btnDiamond", () =>
        {
            if (GameHelp.CanAfford(Price)) EventName.ReshDailyDiamondSigninBuyPanel.Raise(Data);
            else GameHelp.ShowPropLanguageTip(Price.id);
        });
    }

    public override void OnEnable() => SetText("Mid/btnDiamond/price/text", $"{Price.num}");
}
