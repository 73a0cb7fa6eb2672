using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Sign-in, settings, tutorial, story, mail and online time.</summary>
public sealed partial class playerModel
{
    const int Days = 7, Gone = 3;

    public SevenloginGetInfo sevenloginGetInfo = new();
    public List<SettingSet> settingGetInfo = [];
    public List<EmailInfo> emailList = [];
    public readonly OnlineRewardInfo onlineRewardInfo = new();

    // Tutorial
    public GuideInfo guideInfo = new();
    public readonly List<int> completedGuideGroupList = [];
    public readonly Dictionary<int, List<int>> completedGuideDic = [];

    /// <summary>The step that runs, 0 for none, and the one finished last.</summary>
    public int executeGuideId, lastCompletedGuideId;

    public void SetSevenLoginInfo(SevenloginGetInfo info)
    {
        sevenloginGetInfo = info;
        var tower = TowerData.Instance;
        tower.sevenRedPoint = Enumerable.Range(1, Days).Count(day => day <= info.logined_days && !info.collected_id_list.Contains(day));
        if (tower is { sevenRedPoint: > 0, isSevenInLevel: true })
            GameUIManager.Open(UIModule.SevenLoginUI);
        ShowSignInBadge(tower.sevenRedPoint);
    }

    public void SetDailySigninGetInfo(DailySigninGetInfo info)
    {
        SetUpManger.instance.dailySigninGetInfo = info;
        var tower = TowerData.Instance;
        tower.dailySignin = 0;
        // The seven days come first.
        if (sevenloginGetInfo.collected_id_list.Count != Days) return;
        tower.dailySignin = Enumerable.Range(1, Days).Count(day => info.logined_day_list.Contains(day) && !info.collected_day_list.Contains(day));
        ShowSignInBadge(tower.dailySignin);
        if (tower is { dailySignin: > 0, isSevenInLevel: true })
            GameUIManager.Open(UIModule.DailySigninPanel);
    }

    static void ShowSignInBadge(int count)
    {
        if (!GameHelp.IsOpenFunctionPanelConfig(Openings.SignIn)) return;
        RedDotManager.instance.Set(RedConfig.qianDaoRedPath, count);
        GameHelp.setLeftRedPoint();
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
        foreach (var group in info.plot_group_obj_list) GameGlobalVar.instance.completePlotGroup[group.group_id] = group;
    }

    // Mail
    public void GetEmailChangeInfo(EmailChangeInfo info) => emailList = info.email_obj_list;

    public void UpdateEmailChangeInfo(EmailUpdateInfo info)
    {
        var mail = info.email_obj;
        int at = emailList.FindIndex(known => known.id == mail.id);
        if (mail.state == Gone)
        {
            if (at >= 0) emailList.RemoveAt(at);
        }
        else if (at >= 0) emailList[at] = mail;
        else emailList.Add(mail);
        EventManager.Dispatch(EventName.OnUpdateMail);
    }

    // Online time
    public void OnOnlineRewardGetInfo(s2c_online_reward_get_info info)
    {
        onlineRewardInfo.SetOnlineTime(info.onlined_time);
        info.collected_reward_list.ForEach(onlineRewardInfo.AddCache);
        var state = GameGlobalVar.instance;
        state.serverOnlineTime = info.onlined_time;
        GameRecordTimeManger.Instance.SetOnlineRewardTime((float)Stage.Current.Clock.RealTime);
        state.receivedOnlineRewardIdList = info.collected_reward_list;
        EventManager.Dispatch(EventName.OnlineRewardInit);
    }

    /// <summary>Rewards were collected: those that were asked for, or all that wait when nobody knows which.</summary>
    public void OnOnlineRewardCollectReward(List<int>? collected)
    {
        var ids = collected ?? GameHelp.GetReceiveOnlineRewardList();
        GameHelp.OpenRewardPanel(GameHelp.MergeRewards([.. ids.SelectMany(id => online_reward.Get(id)?.reward.Items() ?? [])]));
        GameGlobalVar.instance.receivedOnlineRewardIdList.AddRange(collected ?? []);
        EventManager.Dispatch(EventName.OnlineRewardReceive);
        RedDotManager.instance.Set(RedConfig.OnlineRewardMainRedPath, GameHelp.canReceiveOnlineReward());
    }
}
