using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A week of gifts for signing in. Missed days can be made up for.</summary>
public sealed class DailySigninPanel : GiftDaysPanel
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Hear(EventName.ReshDailyAdSigninBuyPanel, day => MadeUp(MoreFor.Advert, day));
        Hear(EventName.ReshDailyDiamondSigninBuyPanel, day => MadeUp(MoreFor.Diamonds, day));
    }

    protected override GiftState State(int day) => GiftDays.Of(Player.dailySigninGetInfo, day);
    protected override int[][] Gifts(int day) => daily_sign_in.Get(day)?.reward ?? [];
    protected override void Take(int day) => Player.TakeDay(day);

    protected override void MakeUp(int day) => GameUIManager.Open(UIModule.DailySigninBuyPanel, day);

    void MadeUp(int way, int day)
    {
        Player.MakeUpDay(way, day);
        GameUIManager.Close(UIModule.DailySigninBuyPanel);
        Refresh();
    }
}
