using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A group of tasks that follow each other, and how far the player is in it.</summary>
public sealed class TempleTaskData(List<task> tasks)
{
    public int CompleteTaskLv;

    /// <summary>The place of the task in progress, counted from 1. Once all are done, the place of the last one.</summary>
    public int ExecuteTaskLv => Math.Min(CompleteTaskLv + 1, tasks.Count);

    public task Open => tasks[ExecuteTaskLv - 1];
    public bool IsDone => CompleteTaskLv >= tasks.Count;
}

/// <summary>Tasks. Their rows' <c>module_type</c> says where they are listed.</summary>
public sealed partial class playerModel
{
    public readonly HashSet<int> allTaskIsFinish = [];

    /// <summary>How much of each open task is done.</summary>
    public readonly Dictionary<int, int> taskCurrentProcess = [];

    public readonly List<task> dailyTask = [], weekTask = [];

    /// <summary>The open task of the main line; key 0 after its end.</summary>
    public iikv curMainTaskData { get; private set; } = new();

    /// <summary>The player's task groups, except the main line.</summary>
    public readonly SortedDictionary<int, TempleTaskData> taskGroups = [];

    public void SetDailyTask(DailyTaskGetInfo info)
    {
        allTaskIsFinish.Clear();
        allTaskIsFinish.UnionWith(info.finish_task_id_list);
        taskCurrentProcess.Clear();
        foreach (var entry in info.task_list.Where(entry => !allTaskIsFinish.Contains(entry.key)))
        {
            taskCurrentProcess[entry.key] = entry.value;
            if (task.Get(entry.key)?.module_type == task.Main) SetMainTask(entry);
        }
        // Daily and weekly tasks are those that the server has sent, open or finished.
        task[] had = [.. info.finish_task_id_list.Concat(taskCurrentProcess.Keys).Distinct().Select(task.Get).OfType<task>()];
        foreach (var (list, module) in new[] { (dailyTask, task.Daily), (weekTask, task.Weekly) })
        {
            list.Clear();
            list.AddRange(had.Where(row => row.module_type == module));
        }
        taskGroups.Clear();
        foreach (var (group, rows) in ExcelManger.GetDaysTempleAllTableGroup().Concat(ExcelManger.GetWeeksTempleAllTableGroup())
            .Concat(ExcelManger.GetAchievementTempleAllTableGroup()).Concat(ExcelManger.GetTempleTableGroup())) FindPlace(group, rows);
        TowerData.Instance.SetTaskPoints(info);
        EventName.UIAllTaskChangeAll.Raise();
    }

    /// <summary>Notes how far a group is: at its open task, or finished if none is open.</summary>
    void FindPlace(int group, List<task> rows)
    {
        int open = rows.FindIndex(row => taskCurrentProcess.ContainsKey(row.id));
        if (open >= 0 || rows.Exists(row => allTaskIsFinish.Contains(row.id)))
            taskGroups[group] = new(rows) { CompleteTaskLv = open >= 0 ? open : rows.Count };
        else LogHelp.LogWarningCom("任务id不存在");
    }

    public void UpdateTask(UpdateTaskInfo info)
    {
        var pushed = info.task;
        taskCurrentProcess[pushed.key] = pushed.value;
        TowerData.Instance.CalRedPointAllTask();
        EventName.UIAllTaskChangeAll.Raise();
        if (task.Get(pushed.key)?.module_type == task.Main
            && (pushed.key == curMainTaskData.key || pushed.key == task.Get(curMainTaskData.key)?.next_id)) SetMainTask(pushed);
        EventName.UITaskChange.Raise();
    }

    /// <summary>Sets the open task of the main line, or none at its last row, which only marks the end.</summary>
    public void SetMainTask(iikv open) => curMainTaskData = task.Get(open.key) is { next_id: 0 } ? new iikv() : open;
}
