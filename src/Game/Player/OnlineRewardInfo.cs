using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Rewards for time spent in the game. The server tells the time at sign-in; this counts on.</summary>
public sealed class OnlineRewardInfo
{
    const float TickInterval = 0.2f;
    const int Minutes = 6282;

    /// <summary>The feature that opens the rewards.</summary>
    public const int funcId = Openings.OnlineRewards;

    /// <summary>Seconds online today, and as the server told them.</summary>
    public int onlinedTime, curOnlinedTime;

    /// <summary>When the server told.</summary>
    public long curTime;
    public readonly List<int> rewardId = [], cacheRewardId = [];

    /// <summary>Screens that count along.</summary>
    public event Action? timeCallBack;

    int timeId;

    public void SetOnlineTime(int seconds)
    {
        onlinedTime = curOnlinedTime = seconds;
        curTime = GameHelp.GetCurrentTimeStamp();
        StarTime();
    }

    public void StarTime()
    {
        if (timeId == 0 && GameHelp.IsOpenFunctionPanelConfig(funcId)) timeId = GameTimerManager.instance.DoTimer(TickInterval, Tick, 0);
    }

    void Tick(float _)
    {
        onlinedTime = curOnlinedTime + (int)(GameHelp.GetCurrentTimeStamp() - curTime);
        timeCallBack?.Invoke();
    }

    /// <summary>A feature has opened.</summary>
    public void SetTime(int functionId)
    {
        if (functionId == funcId) StarTime();
    }

    public void StopTime()
    {
        GameTimerManager.instance.Remove(timeId);
        timeId = 0;
    }

    public void AddCache(int id)
    {
        if (!rewardId.Contains(id)) rewardId.Add(id);
    }

    public void AddCache() => cacheRewardId.ForEach(AddCache);

    /// <summary>What a reward is called: by its minutes.</summary>
    public static string Title(online_reward row) => LangageContent.GetLangage(Minutes, row.need_time / 60);

    public online_reward? GetNextCfg() => online_reward.All.FirstOrDefault(row => row.need_time > onlinedTime);

    public bool IsShow() => GameHelp.IsOpenFunctionPanelConfig(funcId) && online_reward.All.Any(row => !rewardId.Contains(row.id));

    /// <summary>0 not yet, 1 waits for the player, 2 collected.</summary>
    public int GetRewardState(online_reward row) => rewardId.Contains(row.id) ? 2 : onlinedTime >= row.need_time ? 1 : 0;

    public List<int> GetCanRewardIds()
    {
        cacheRewardId.Clear();
        cacheRewardId.AddRange(online_reward.All.Where(row => GetRewardState(row) == 1).Select(row => row.id));
        return cacheRewardId;
    }

    public List<itemInfo> GetCanRewards() =>
        GameHelp.MergeRewards([.. cacheRewardId.SelectMany(id => online_reward.Get(id)?.reward.Items().Take(1) ?? [])]);
}
