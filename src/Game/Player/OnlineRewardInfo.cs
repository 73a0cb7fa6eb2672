using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Gifts for time online today. The server sends that time at sign-in; from then on it is counted here.</summary>
public sealed class OnlineRewardInfo
{
    const int Minutes = 6282;

    /// <summary>The feature that opens the gifts.</summary>
    public const int funcId = Openings.OnlineRewards;

    int sentSeconds;
    double? sentAt;

    /// <summary>The gifts that were taken.</summary>
    public List<int> rewardId { get; private set; } = [];

    /// <summary>Seconds online today; 0 until the server has sent them.</summary>
    public float onlinedTime => sentAt is { } since ? sentSeconds + (float)(Stage.Current.Clock.RealTime - since) : 0;

    static bool IsOpen => GameHelp.IsOpenFunctionPanelConfig(funcId);

    public bool AllTaken => rewardId.Count >= online_reward.All.Count;

    /// <summary>The gifts that wait to be taken.</summary>
    public List<int> GetCanRewardIds() => IsOpen ? [.. online_reward.All.Where(IsReady).Select(row => row.id)] : [];

    /// <summary>The gift whose time comes next.</summary>
    public online_reward? GetNextCfg() => IsOpen ? online_reward.All.FirstOrDefault(row => row.need_time > onlinedTime) : null;

    public void SetOnlineTime(int seconds, List<int> taken) =>
        (sentSeconds, sentAt, rewardId) = (seconds, Stage.Current.Clock.RealTime, taken);

    public bool IsReady(online_reward row) => onlinedTime >= row.need_time && !rewardId.Contains(row.id);

    /// <summary>A gift's title, with its minutes.</summary>
    public static string Title(online_reward row) => Text(Minutes, row.need_time / 60);
}
