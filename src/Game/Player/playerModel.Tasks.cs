using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How far the player is in a group of tasks.</summary>
public sealed class TempleTaskData
{
    /// <summary>Tasks of the group that are done, and the place of the one in progress, from 1.</summary>
    public int CompleteTaskLv, ExecuteTaskLv;
}

/// <summary>Tasks. Their rows' <c>module_type</c> says where they are listed.</summary>
public sealed partial class playerModel
{
    const int Daily = 1, Weekly = 2, Achievement = 3, Temple = 4, MainLine = 5;

    /// <summary>The progress of a task that is done.</summary>
    const int Done = 1000000, GroupDone = 10000000;

    public DailyTaskGetInfo dailyTaskGetInfo = new();
    public readonly Dictionary<int, int> allTaskIsFinish = [], taskCurrentProcess = [];
    public readonly List<task> dailyTask = [], weekTask = [], completeTempleTask = [];

    /// <summary>Achievement groups that are done, and the open task of the others.</summary>
    public readonly Dictionary<int, int> achievementFinshTask = [], achievementNonFinshTask = [];

    /// <summary>Open temple tasks: the task as the key, its progress as the value.</summary>
    public readonly List<iikv> currentTempleTask = [];

    /// <summary>The open task of the main line.</summary>
    public iikv curMainTaskData = new();

    public Dictionary<int, TempleTaskData> daysAllTaskDatas = [], weeksAllTaskDatas = [], achievementAllTaskDatas = [];

    public Dictionary<int, TempleTaskData>? templeTaskDatas;

    public void SetDailyTask(DailyTaskGetInfo info)
    {
        dailyTaskGetInfo = info;
        foreach (var list in new[] { dailyTask, weekTask, completeTempleTask }) list.Clear();
        foreach (var map in new[] { allTaskIsFinish, taskCurrentProcess, achievementFinshTask, achievementNonFinshTask }) map.Clear();
        currentTempleTask.Clear();
        foreach (var row in info.finish_task_id_list.Select(task.Get).OfType<task>()) AddFinished(row);
        foreach (var entry in info.task_list)
            if (task.Get(entry.key) is { } row && taskCurrentProcess.TryAdd(entry.key, entry.value)) AddOpen(row, entry);
        BuildGroups();
        if (templeTaskDatas == null) BuildTempleGroups();
        TowerData.Instance.SetTaskPoints(info);
        EventManager.Dispatch(EventName.UIAllTaskChangeAll);
    }

    void AddFinished(task row)
    {
        if (row.module_type == Temple) completeTempleTask.Add(row);
        if (!allTaskIsFinish.TryAdd(row.id, 1)) return;
        taskCurrentProcess[row.id] = Done;
        switch (row.module_type)
        {
            case Daily: dailyTask.Add(row); break;
            case Weekly: weekTask.Add(row); break;
            case Achievement: achievementFinshTask[row.task_group] = GroupDone; break;
        }
    }

    void AddOpen(task row, iikv entry)
    {
        switch (row.module_type)
        {
            case Daily: dailyTask.Add(row); break;
            case Weekly: weekTask.Add(row); break;
            case Achievement: achievementNonFinshTask[row.task_group] = row.id; break;
            case Temple: currentTempleTask.Add(entry); break;
            case MainLine: curMainTaskData = entry; break;
        }
    }

    void BuildGroups()
    {
        daysAllTaskDatas = SingleTasks(ExcelManger.GetDaysTempleAllTableGroup());
        weeksAllTaskDatas = SingleTasks(ExcelManger.GetWeeksTempleAllTableGroup());
        achievementAllTaskDatas = [];
        foreach (var (group, rows) in ExcelManger.GetAchievementTempleAllTableGroup())
        {
            // First the open task: a group whose first steps are done isn't done itself.
            if (achievementNonFinshTask.TryGetValue(group, out int open))
            {
                int reached = rows.TakeWhile(row => row.id <= open).Count();
                if (reached > 0) achievementAllTaskDatas[group] = new TempleTaskData { CompleteTaskLv = reached - 1, ExecuteTaskLv = reached };
            }
            else if (achievementFinshTask.ContainsKey(group))
                achievementAllTaskDatas[group] = new TempleTaskData { CompleteTaskLv = rows.Count, ExecuteTaskLv = rows.Count };
            else LogHelp.LogWarningCom("任务id不存在");
        }
    }

    // Days and weeks have one task in each group.
    Dictionary<int, TempleTaskData> SingleTasks(Dictionary<int, List<task>> groups) => groups.Where(group => group.Value.Count == 1)
        .ToDictionary(group => group.Key, group => new TempleTaskData { CompleteTaskLv = allTaskIsFinish.ContainsKey(group.Value[0].id) ? 1 : 0, ExecuteTaskLv = 1 });

    void BuildTempleGroups()
    {
        templeTaskDatas = [];
        foreach (int group in GameGlobalVar.instance.templeTaskGroup.Keys) AddTempleTaskData(group);
        foreach (var row in currentTempleTask.Select(entry => task.Get(entry.key)!).Concat(completeTempleTask))
            AddTempleTaskMaxLv(row.task_group, row.group_sort, row.group_sort);
    }

    public void UpdateTask(UpdateTaskInfo info)
    {
        var pushed = info.task;
        taskCurrentProcess[pushed.key] = pushed.value;
        TowerData.Instance.CalRedPointAllTask();
        EventManager.Dispatch(EventName.UIAllTaskChangeAll);
        if (task.Get(pushed.key) is { } row)
        {
            int at = currentTempleTask.FindIndex(entry => task.Get(entry.key)?.task_group == row.task_group);
            if (at >= 0) currentTempleTask[at] = pushed;
            if (row.module_type == MainLine && (pushed.key == curMainTaskData.key || pushed.key == task.Get(curMainTaskData.key)?.next_id)) curMainTaskData = pushed;
        }
        EventManager.Dispatch(EventName.UITaskChange);
    }

    // Temple groups
    public void AddTempleTaskData(int group) => (templeTaskDatas ??= []).TryAdd(group, new TempleTaskData { ExecuteTaskLv = 1 });

    public void AddTempleTaskMaxLv(int group, int executed, int completed)
    {
        if (GetTempleTaskData(group) is { } data) (data.ExecuteTaskLv, data.CompleteTaskLv) = (executed, completed);
    }

    public void AddTempleTaskLv(int group, int executed, int completed)
    {
        if (GetTempleTaskData(group) is { } data) (data.ExecuteTaskLv, data.CompleteTaskLv) = (data.ExecuteTaskLv + executed, data.CompleteTaskLv + completed);
    }

    public int GetTempleTaskLv(int group) => GetTempleTaskData(group)?.ExecuteTaskLv ?? 1;

    public TempleTaskData? GetTempleTaskData(int group) => templeTaskDatas?.GetValueOrDefault(group);

    public int UpdateTaskProgress(int taskId) => currentTempleTask.Find(entry => entry.key == taskId)?.value ?? 0;
}
