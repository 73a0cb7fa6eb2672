using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The home screen's rewards: for the main task, for time online and for time away.</summary>
public sealed partial class MainlevelsUI
{
    const string OpenTask = "#fa8576", DoneTask = "#c7e640";

    SceneObject taskBlock = null!, taskGlow = null!, onlineLock = null!, onlineName = null!;
    PropsTemplate taskReward = null!;
    Image taskBg = null!;
    Label onlineTime = null!, idleTime = null!;
    int ticking;

    void BuildRewards()
    {
        (taskBlock, taskGlow) = (FindGo("down/task"), FindGo("down/task/taskGetBg"));
        (taskReward, taskBg) = (Find<PropsTemplate>("down/task/taskReward"), FindImage("down/task/taskBg"));
        Press("down/task/taskRewardBtn", OnTaskRewardBtn);
        onlineTime = FindTextMeshPro("left/parent4/OnlineRewardBtn/timeText");
        (onlineLock, onlineName) = (FindGo("left/parent4/OnlineRewardBtn/lock"), FindGo("left/parent4/OnlineRewardBtn/Text"));
        idleTime = FindTextMeshPro("OfflineReward/time");
        OfflineRewardManager.Instance.baoXiangImg = FindImage("OfflineReward/baoxiang");
    }

    // The main task
    void RefreshMainTask()
    {
        var now = Player.curMainTaskData;
        var row = task.Get(now.key);
        taskBlock.Active = now.key != 0;
        if (now.key == 0 || row == null) return;
        bool done = now.value >= row.condition;
        taskGlow.Active = done;
        taskBg.Effect = done ? Stage.Current.Resources.Effect(ConstConfig.flowLightMaterialPath + "Flow 1") : null;
        // Only texts with one or two values are written here.
        SetText("down/task/taskNameText",
            row.des_variable.Length is 1 or 2 ? Text(row.task_des_langId, [.. row.des_variable.Cast<object>()]) : "");
        SetText("down/task/taskProgressText",
            $"<color={(done ? DoneTask : OpenTask)}>{Math.Min(now.value, row.condition)}/{row.condition}</color>");
        taskReward.InitBaseShow(row.task_reward[0]);
    }

    void OnTaskRewardBtn()
    {
        // The next task may be in view before the last one's reward arrives: the second press of a double press isn't meant for it.
        if (Answers.Awaits<FinishTask>()) return;
        taskBlock.KillTweens(complete: true);
        taskBlock.ScaleTo(1.01f, 0.1).Loop(2, backAndForth: true);
        var now = Player.curMainTaskData;
        if (task.Get(now.key) is not { } row)
        {
            GameLog.Log($"there is no main task {now.key}");
            return;
        }
        if (now.value < row.condition)
        {
            if ((TaskEvent)row.event_type is TaskEvent.LevelPassed or TaskEvent.EliteLevelPassed)
                LeadTo(row.event_type_parameter[0],
                    row.event_type == (int)TaskEvent.EliteLevelPassed ? Difficulties.Elite : Difficulties.Normal);
            GameHelp.JumpOpenPanel(row.jump, UILayerConfig.UITaskLayer);
            return;
        }
        Net.SendCollectTask(row.id);
    }

    // Time
    void StartTicking()
    {
        if (!GameTimerManager.instance.IsExists(ticking)) ticking = GameTimerManager.instance.DoTimer(1, Tick, 0);
        Tick(0);
    }

    void StopTicking() => GameTimerManager.instance.Remove(ticking);

    void Tick(float _)
    {
        OfflineRewardManager.Instance.CalculateOfflineRewards();
        idleTime.Text = GameHelp.SecondsToTimeFormat((int)OfflineRewardManager.Instance.currentTime);
        EventName.ReshAfkTimeInUI.Raise();
        ShowOnlineReward();
    }

    /// <summary>Counts down to the next reward for time online, in place of the button's name.</summary>
    void ShowOnlineReward()
    {
        var gifts = Player.onlineRewardInfo;
        onlineTime.Text = gifts.GetNextCfg() is { } next ? GameHelp.SecondsToTimeFormat((int)(next.need_time - gifts.onlinedTime)) : "";
        onlineName.Active = onlineTime.Text == "";
        // Only this entrance is shown before it opens.
        onlineLock.Active = !GameHelp.IsOpenFunctionPanelConfig(OnlineRewardInfo.funcId);
        GameHelp.ShowOnlineBadge();
    }
}
