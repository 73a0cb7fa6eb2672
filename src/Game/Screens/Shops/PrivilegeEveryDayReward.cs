using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A small daily gift for everybody.</summary>
public sealed class PrivilegeEveryDayReward : ScreenPart
{
    static bool Taken => Town.privilege_card_obj_list.daily_reward_collected;

    protected override void OnCreated()
    {
        Press("takeBtn", () =>
        {
            FindButton("takeBtn").Interactable = false;
            Net.SendPrivilegeCardGetReward();
        });
        Hear(EventName.ReshPrivilegePanel, Refresh);
        HearRefused(Protocol.PrivilegeCard.GetPrivilegeCardDailyReward(), Refresh);
        Every(1, ShowTime);
    }

    protected override void OnShown() => Refresh();

    void Refresh()
    {
        var gift = sundry.Goods(SundryRows.DailyGift)[0];
        Find<ItemCell>("item").Show(gift.id, gift.num);
        Find<ItemCell>("item").Received = Taken;
        SetActive("takeBtn", !Taken);
        SetActive("wait", Taken);
        FindButton("takeBtn").Interactable = true;
        ShowTime();
    }

    void ShowTime() =>
        SetText("wait/leftTimeText",
            GameHelp.SecondsToTimeFormat((int)GameHelp.GetLocalResetSeconds(GameHelp.GetCurrentTimeStamp(), 0).toMidnight));
}
