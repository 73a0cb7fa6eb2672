using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Sign-in, settings, tutorial, story, mail and online time.</summary>
public sealed partial class playerModel
{
    /// <summary>Sign-in gifts: those of the first seven days, and those of each week after them.</summary>
    public SevenloginGetInfo sevenloginGetInfo { get; private set; } = new();
    public DailySigninGetInfo dailySigninGetInfo { get; private set; } = new();
    public List<SettingSet> settingGetInfo = [];
    public List<EmailInfo> emailList { get; private set; } = [];
    public readonly OnlineRewardInfo onlineRewardInfo = new();

    /// <summary>The lines that the player has read in each story.</summary>
    public readonly Dictionary<int, PlotGroupObj> completePlotGroup = [];

    // Tutorial
    public GuideInfo guideInfo = new();
    public readonly List<int> completedGuideGroupList = [];
    public readonly Dictionary<int, List<int>> completedGuideDic = [];

    /// <summary>The step that runs, 0 for none, and the one finished last.</summary>
    public int executeGuideId, lastCompletedGuideId;

    public void SetSevenLoginInfo(SevenloginGetInfo info)
    {
        sevenloginGetInfo = info;
        OfferGifts(GiftDays.Waiting(info));
    }

    public void SetDailySigninGetInfo(DailySigninGetInfo info)
    {
        dailySigninGetInfo = info;
        // Weekly gifts are only offered after those of the first seven days.
        if (GiftDays.AreOver(sevenloginGetInfo)) OfferGifts(GiftDays.Waiting(info));
    }

    /// <summary>Shows gifts at once if the player is on the home screen.</summary>
    static void OfferGifts(int waiting)
    {
        GiftDaysPanel.ShowBadge();
        // After a reconnect the badge is enough.
        if (waiting > 0 && TowerData.Instance.isSevenInLevel && !SignInCourse.IsSigningIn) GiftDaysPanel.Offer();
    }

    // Gifts show as taken before the answer. If refused, their state is fetched again.
    public void TakeFirstDay(int day)
    {
        Net.SendCollectSevenLoginReward(day);
        sevenloginGetInfo.collected_id_list.Add(day);
        GiftDaysPanel.ShowBadge();
    }

    public void TakeDay(int day)
    {
        Net.SendDailySigninGetReward(day);
        dailySigninGetInfo.collected_day_list.Add(day);
        GiftDaysPanel.ShowBadge();
    }

    /// <param name="way">See <see cref="MoreFor"/>.</param>
    public void MakeUpDay(int way, int day)
    {
        Net.SendDailySigninResingin(way, day);
        var week = dailySigninGetInfo;
        week.logined_day_list.Add(day);
        week.collected_day_list.Add(day);
    }

    public void GetSettingInfo(SettingGetInfo info)
    {
        settingGetInfo = info.setting_list;
        SetUpManger.instance.Oninit();
    }

    public void GetGuideInfo(GuideInfo info) => guideInfo = info;

    public void SaveGuideId(int group)
    {
        if (!completedGuideGroupList.Contains(group)) completedGuideGroupList.Add(group);
    }

    public void AddCompletedGuide(int group, int stepId)
    {
        if (!completedGuideDic.TryGetValue(group, out var steps)) completedGuideDic[group] = steps = [];
        if (!steps.Contains(stepId)) steps.Add(stepId);
    }

    public List<int>? GetCompletedGuide(int group) => completedGuideDic.GetValueOrDefault(group);

    public void GetPlotInfo(PlotInfo info)
    {
        foreach (var group in info.plot_group_obj_list) completePlotGroup[group.group_id] = group;
    }

    // Mail
    public void GetEmailChangeInfo(EmailChangeInfo info)
    {
        emailList = info.email_obj_list;
        OnMailChanged();
    }

    public void UpdateEmailChangeInfo(EmailUpdateInfo info)
    {
        var mail = info.email_obj;
        int at = emailList.FindIndex(known => known.id == mail.id);
        if (mail.state == Letters.Gone)
        {
            if (at >= 0) emailList.RemoveAt(at);
        }
        else if (at >= 0) emailList[at] = mail;
        else emailList.Add(mail);
        OnMailChanged();
    }

    public void DeleteMails(List<long> ids)
    {
        emailList.RemoveAll(mail => ids.Contains(mail.id));
        OnMailChanged();
    }

    static void OnMailChanged()
    {
        EventName.OnUpdateMail.Raise();
        GameHelp.ShowLeftBadges();
    }

    // Gifts for time online
    public void OnOnlineRewardGetInfo(s2c_online_reward_get_info info)
    {
        onlineRewardInfo.SetOnlineTime(info.onlined_time, info.collected_reward_list);
        EventName.OnlineRewardInit.Raise();
    }

    /// <summary>Notes and shows the gifts taken: those asked for, or all that wait if the request named none.</summary>
    public void OnOnlineRewardCollectReward(List<int>? collected)
    {
        var ids = collected ?? onlineRewardInfo.GetCanRewardIds();
        GameHelp.OpenRewardPanel(GameHelp.MergeRewards([.. ids.SelectMany(id => online_reward.Get(id)?.reward.Items() ?? [])]));
        onlineRewardInfo.rewardId.AddRange(ids);
        EventName.OnlineRewardReceive.Raise();
        GameHelp.ShowOnlineBadge();
    }
}
