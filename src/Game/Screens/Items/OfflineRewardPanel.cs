using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The chest that fills while the cats nap: how long they slept, what it holds, and extra hours at once.</summary>
public sealed class OfflineRewardPanel : BasePannel
{
    const int LeftToday = 4807, HoursAtOnce = 4808, Left = 4810, JustEmptied = 4811, PerMinute = 4812;
    const int Hour = 3600;

    static OfflineRewardManager Chest => OfflineRewardManager.Instance;
    static itemInfo Price => sundry.Goods(SundryRows.IdleAtOncePrice)[0];
    static level? Reached => level.Get(Levels.finishLevelId);

    protected override void OnCreated()
    {
        Press(["clickBg", "bg/closeBtn"], OnClose);
        Press("bg/rightBtn", () =>
        {
            if (Chest.isStartTimeGetRewardtimer) GameHelp.ShowTip(JustEmptied);
            else if (Chest.Collect())
            {
                Refresh();
                EventName.completeGuide.Raise(LessonAct.EmptyChest);
            }
        });
        Press("bg/leftBtn", () =>
        {
            if (Chest.afkGetinfo.quick_times > 0) Chest.QuickReward();
            else SetActive("buyPanel", true);
            Refresh();
        });
        Press("buyPanel/cover", () => SetActive("buyPanel", false));
        Press("buyPanel/Mid/btnClose", () => SetActive("buyPanel", false));
        Press("buyPanel/Mid/btnAd", () => SDKManager.Instance.WatchAd(ADPalcementType.QuickOnHook, () => Buy(withDiamonds: false)));
        Press("buyPanel/Mid/btnDiamond", () =>
        {
            if (GameHelp.CanAfford(Price)) Buy(withDiamonds: true);
            else GameHelp.ShowPropLanguageTip(Price.id);
        });
        Hear(EventName.ReshAfkUI, Refresh);
        Hear(EventName.ReshAfkTimeInUI, ShowTime);
    }

    /// <summary>Asks for the rewards now and a second after each period, as the server only counts whole periods.</summary>
    public override void OnEnable()
    {
        int period = OfflineRewardManager.Period;
        Chest.AskAgain();
        RepeatCall(Chest.AskAgain, period + 1 - Chest.currentTime % period, period);
        SetActive("buyPanel", false);
        Refresh();
    }

    public override void OnDisable() => CancelRepeat();
    public override void SwitchLanguages() => Refresh();

    void Buy(bool withDiamonds)
    {
        Chest.BuyQuickly(withDiamonds);
        Refresh();
    }

    void Refresh()
    {
        var info = Chest.afkGetinfo;
        if (Reached is { } row)
        {
            SetText("bg/scene/mask/rewardText", CampaignPlan.NameOf(row.id));
            ShowRates([.. row.afk_base_reward.Items()]);
        }
        SetActive("bg/free", info.quick_times > 0);
        SetText("bg/free", Text(LeftToday) + info.quick_times);
        Say("bg/leftBtn/rewardFree", HoursAtOnce, sundry.Number(SundryRows.IdleAtOnce) / Hour);
        ShowOffer("buyPanel/Mid/btnAd", "buyPanel/Mid/txtAdNum", info.left_ad_buy_times);
        ShowOffer("buyPanel/Mid/btnDiamond", "buyPanel/Mid/txtDiamond", info.left_diamond_buy_times);
        SetText("buyPanel/Mid/btnDiamond/pay/text", $"{Price.num}");
        FindGo("bg/rewardScrollView/Viewport/Content")
            .ShowCells<OfflineRewardCell, itemInfo>(InOrder(info.reward_list), (cell, reward) => cell.UpDataUI(reward));
        SetActive("bg/empty", info.reward_list.Count == 0);
        ShowTime();
    }

    /// <summary>Sorts rewards: first what naps always bring, in reverse order.</summary>
    static IEnumerable<itemInfo> InOrder(List<itemInfo> rewards)
    {
        var always = Reached?.afk_base_reward.Items().Select(earned => earned.id).ToHashSet() ?? [];
        return [.. rewards.Where(reward => always.Contains(reward.id)).Reverse(), .. rewards.Where(reward => !always.Contains(reward.id))];
    }

    void ShowRates(itemInfo[] earned)
    {
        for (int i = 0; i < earned.Length; i++)
        {
            SetIcon($"bg/rates/rate{i + 1}/icon", earned[i].id);
            Say($"bg/rates/rate{i + 1}/text", PerMinute, OfflineRewardManager.PerMinute(earned[i]));
        }
    }

    void ShowOffer(string button, string count, int left)
    {
        FindButton(button).Interactable = left > 0;
        SetText(count, Text(Left) + Inks.GreenIfEnough(left));
    }

    void ShowTime()
    {
        SetText("bg/addTimeText",
            $"{GameHelp.SecondsToTimeFormat((int)Chest.currentTime).InGreen()}/{GameHelp.SecondsToTimeFormat((int)OfflineRewardManager.Cap)}");
        FindImage("bg/bar/fill").FillAmount = Chest.currentTime / OfflineRewardManager.Cap;
    }
}
