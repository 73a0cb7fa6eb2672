using Starstack.Engine;
using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>
/// The rewards of the chest that fills by itself. The server counts them; this knows how long they have gathered, and
/// collects them.
/// </summary>
public sealed class OfflineRewardManager : MonoSingleton<OfflineRewardManager>
{
    const int Worthwhile = 1800, LockTime = 60;

    public AfkGetinfo afkGetinfo = new();

    /// <summary>Seconds since the last collection, up to the cap.</summary>
    public float currentTime { get; private set; }

    /// <summary>Whether the last collection is too recent for another.</summary>
    public bool isStartTimeGetRewardtimer { get; private set; }

    int redPointComReward;

    /// <summary>How full the chest on the home screen is, from 1 to 3.</summary>
    public int type { get; private set; }

    /// <summary>The chest's picture, while there is a home screen.</summary>
    public Image? baoXiangImg;

    static Clock Clock => Stage.Current.Clock;

    /// <summary>Seconds since the last collection.</summary>
    float Elapsed => (float)(Clock.Now - DateTimeOffset.FromUnixTimeSeconds(afkGetinfo.last_collected_reward_timestamp)).TotalSeconds;

    /// <summary>Whether there is something to collect.</summary>
    public bool HasGathered => !isStartTimeGetRewardtimer && Elapsed >= Period;

    /// <summary>Seconds between two portions.</summary>
    public static int Period => sundry.Number(SundryRows.IdlePeriod);

    /// <summary>The most seconds that count, without and with the privilege card.</summary>
    public static float BaseCap => sundry.Number(SundryRows.IdleLimit) + GameHelp.GetTechAttributeValue(Sciences.LongerIdle, 0).NumberValue;
    public static float Cap => BaseCap + SetUpManger.instance.AddPrivilegeValue(PrivilegeCards.LongerIdle);

    /// <summary>What research adds to an item each minute.</summary>
    public static float ExtraRate(int itemId) => GameHelp.GetTechAttributeValue(Sciences.MoreIdle, itemId).NumberValue;

    /// <summary>Turns what a level pays each period into the player's earnings per minute.</summary>
    public static int PerMinute(itemInfo earned) =>
        IdleRewards.PerMinute(earned.num, Period, SetUpManger.instance.AddPrivilegeValue(PrivilegeCards.MoreIdle), ExtraRate(earned.id));

    protected override void Init()
    {
        On<AfkGetinfo>(Protocol.AfkGetInfoProtocol.GetInfo(), GetInfo);
        On<AfkReward>(Protocol.AfkGetInfoProtocol.GetCollectRewardInfo(), info =>
        {
            GetCollectRewardInfo(info);
            // An answer sent before the collection may have shown the chest as full again: asks for its real state.
            AskAgain();
        });
        Refused(Protocol.AfkGetInfoProtocol.GetCollectRewardInfo(), () => Unlock(0));
        On<AfkReward>(Protocol.AfkGetInfoProtocol.GetAfkQuickRewardInfo(), GetCollectRewardInfo);
        On<UpdateQuickTimes>(Protocol.AfkGetInfoProtocol.GetAfkTpdateQuickTimes(), info =>
        {
            afkGetinfo.quick_times = info.quick_times;
            EventName.ReshAfkUI.Raise();
        });
    }

    /// <summary>Fetches the chest's state after each sign-in.</summary>
    public void InitData() => AskAgain();

    public void AskAgain() => Net.SendAfkBaseInfo();

    void GetInfo(AfkGetinfo info)
    {
        afkGetinfo = info;
        CalculateOfflineRewards();
        EventName.ReshAfkUI.Raise();
    }

    static void GetCollectRewardInfo(AfkReward info)
    {
        GameHelp.OpenRewardPanel(info.reward_list);
        EventName.ReshAfkUI.Raise();
    }

    public void CalculateOfflineRewards()
    {
        float elapsed = Math.Max(0, Elapsed); // below 0 while the clock has just been set back
        redPointComReward = elapsed > Worthwhile ? 1 : 0;
        CalRedOfflinePoint();
        currentTime = Math.Min(elapsed, Cap);
        if (!baoXiangImg.Alive()) return;
        int stage = elapsed >= Cap ? 3 : elapsed >= Period ? 2 : 1;
        if (stage == type) return;
        type = stage;
        baoXiangImg!.Sprite = ResManager.Instance.LoadSprite($"{ConstConfig.DynamicImageMain}gjjl_pic_rukou_{stage}");
    }

    /// <summary>Sets the badges. Quick rewards that have to be bought first don't count.</summary>
    public void CalRedOfflinePoint()
    {
        int quick = afkGetinfo.quick_times;
        RedDotManager.instance.Set(RedConfig.CollectOfflineRedPointPath, redPointComReward);
        RedDotManager.instance.Set(RedConfig.QuickOfflineRedPointPath, quick);
        RedDotManager.instance.Set(RedConfig.OfflineRewardPanelPath, quick + redPointComReward);
    }

    // Actions take effect at once; the server's next answer corrects them.
    /// <summary>Collects the rewards. Returns false right after the last collection, and when there are none yet.</summary>
    public bool Collect()
    {
        if (isStartTimeGetRewardtimer || afkGetinfo.reward_list.Count == 0) return false;
        Net.SendAfkCollecteward();
        afkGetinfo.last_collected_reward_timestamp = (int)Clock.UnixSeconds;
        afkGetinfo.reward_list.Clear();
        CalculateOfflineRewards();
        StartTimeGetReward();
        return true;
    }

    /// <summary>Grants some hours' earnings at once.</summary>
    public void QuickReward()
    {
        Net.SendAfkQuickCollecteward();
        afkGetinfo.quick_times--;
        CalRedOfflinePoint();
    }

    /// <summary>Buys some hours' earnings with diamonds or an advert.</summary>
    public void BuyQuickly(bool withDiamonds)
    {
        Net.SendAfkBuyQuickTimes(withDiamonds ? BuyWith.Diamonds : BuyWith.Advert);
        if (withDiamonds) afkGetinfo.left_diamond_buy_times--;
        else afkGetinfo.left_ad_buy_times--;
        afkGetinfo.quick_times++;
        QuickReward();
    }

    /// <summary>Locks the collection for a minute.</summary>
    void StartTimeGetReward()
    {
        isStartTimeGetRewardtimer = true;
        GameTimerManager.instance.DoTimer(LockTime, Unlock);
    }

    void Unlock(float _) => isStartTimeGetRewardtimer = false;
}
