using System.Text.Json.Nodes;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Tells the operator's platform how the game is played. Players' builds only.</summary>
public static class ActionEventManager
{
    static readonly PerRun<ADPalcementType> palcement = new(() => ADPalcementType.None);

    /// <summary>Where the current advert was offered.</summary>
    public static ADPalcementType AdPalcement { get => palcement.Value; set => palcement.Value = value; }

    public static void WatchAdEvent(string adId, double revenue, string precision, string currency, string platform, int type, int format)
    {
        Send("ad", "WatchAd", new()
        {
            ["ad_id"] = adId, ["ad_platform"] = platform, ["ad_type"] = type, ["pre_income"] = revenue,
            ["currency"] = currency, ["precision"] = precision, ["ad_format"] = format, ["palcement"] = (int)AdPalcement,
        });
        AdPalcement = ADPalcementType.None;
    }

    public static void ClickAdEvent(string adId, int type, int format, string platform) => Send("ad", "ClickAd", new()
    {
        ["ad_id"] = adId, ["ad_platform"] = platform, ["ad_type"] = type, ["ad_format"] = format, ["palcement"] = (int)AdPalcement,
    });

    /// <param name="state">2 when a step opens, 1 when its group ends.</param>
    public static void NewGuideEvent(int stepId, string stepName, int state) => Send("game", "StartTrial", new()
    {
        ["cost_time"] = Stage.Current.Clock.UnixSeconds, ["start_trial_id"] = stepId, ["start_trial_name"] = stepName, ["is_succ"] = state,
    });

    public static void UpgradeLevelEvent(int oldLevel, int newLevel) =>
        Send("game", "LevelAchieved", new() { ["old_level"] = oldLevel, ["new_level"] = newLevel });

    public static void LevelEvent(LevelType type, int time, string level, bool succeeded) =>
        Send("game", succeeded ? "ClearRecord" : "ClearFailRecord", new()
        {
            ["clear_cost_time"] = time, ["level"] = level, ["level_type"] = (int)type,
        });

    public static void TaskFinishEvent(int taskId) => Send("game", "Task", new() { ["task_id"] = taskId, ["task_type"] = 1 });

    /// <summary>Reports anything else worth counting.</summary>
    public static void CustomEvent(string eventName) => Send("game", "BehaviorTrack", new() { ["event_name"] = eventName });

    static void Send(string type, string subType, JsonObject parameters)
    {
        if (State.isRelease) OperatorRequestManager.instance.SendAddEvent(parameters.ToJsonString(), type, subType);
    }
}
