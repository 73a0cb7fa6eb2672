using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Whether something can be taken.</summary>
public enum Collection { NoCanCollection = 0, IsCanCollection = 1, IsHaveCollection = 2 }

public enum TaskTabType { None = 0, DayTaskTab = 1, WeekTaskTab = 2, ArriveTaskTab = 3 }

/// <summary>A row of a task list: the open task of a group.</summary>
public sealed record TempleTaskShowData(Collection CollectionType, task Open);

/// <summary>Daily and weekly tasks and achievements, with the chests above them.</summary>
public sealed partial class TowerData
{
    /// <summary>One tab of the task screen.</summary>
    public sealed class TaskTab(TaskTabType type, string rowPath, string boxPath)
    {
        public List<TempleTaskShowData> Rows = [];

        /// <summary>The chests of the tab.</summary>
        public List<task_progress> Boxes => field ??= [.. task_progress.All.Where(row => row.module_type == (int)type)];

        /// <summary>Rows and chests that wait to be taken.</summary>
        public int ClaimableRows, ClaimableBoxes;

        public TaskTabType Type => type;
        public string RowPath => rowPath;
        public string BoxPath => boxPath;
    }

    const int TempleModule = 4;

    readonly Dictionary<TaskTabType, TaskTab> tabs = new TaskTab[]
    {
        new(TaskTabType.DayTaskTab, RedConfig.TaskDayRedPath, RedConfig.TaskDayRedPathBox),
        new(TaskTabType.WeekTaskTab, RedConfig.TaskWeekRedPath, RedConfig.TaskWeekRedPathBox),
        new(TaskTabType.ArriveTaskTab, RedConfig.TaskAchRedPath, RedConfig.TaskAchRedPathBox),
    }.ToDictionary(tab => tab.Type);

    /// <summary>Points by kind of task, 1 to 5, and the chests already taken.</summary>
    public readonly int[] taskTypePoint = new int[6];
    public readonly HashSet<int> taskProgressFinshId = [];

    public TaskTab Tab(TaskTabType type) => tabs[type];

    public int ClaimableTasks => tabs.Values.Sum(tab => tab.ClaimableRows + tab.ClaimableBoxes);

    /// <summary>Takes points and chests from the server's answer, and rebuilds the lists.</summary>
    public void SetTaskPoints(DailyTaskGetInfo info)
    {
        Array.Clear(taskTypePoint);
        foreach (var points in info.task_progress_list.Where(points => points.key is >= 1 and <= 5))
            taskTypePoint[points.key] += points.value;
        taskProgressFinshId.Clear();
        taskProgressFinshId.UnionWith(info.collected_task_process_id_list);
        CalRedPointAllTask();
    }

    /// <summary>Builds the rows of all tabs, counts what waits and lights the badges.</summary>
    public void CalRedPointAllTask()
    {
        foreach (var tab in tabs.Values)
        {
            tab.Rows = RowsOf((int)tab.Type);
            tab.ClaimableRows = tab.Rows.Count(row => row.CollectionType == Collection.IsCanCollection);
            tab.ClaimableBoxes = tab.Boxes.Count(box => BoxState(box) == Collection.IsCanCollection);
            RedDotManager.instance.Set(tab.BoxPath, tab.ClaimableBoxes);
            // The tab's badge counts both. It is set last, because setting the chests' badge changes it, too.
            RedDotManager.instance.Set(tab.RowPath, tab.ClaimableRows + tab.ClaimableBoxes);
        }
        RedDotManager.instance.Set(RedConfig.MainTaskRedPath, GameHelp.IsOpenFunctionPanelConfig(Openings.Tasks) ? ClaimableTasks : 0);
    }

    /// <summary>The temple's tasks, which have a screen of their own.</summary>
    public List<TempleTaskShowData> TempleTasks => RowsOf(TempleModule);

    static List<TempleTaskShowData> RowsOf(int module) => [.. Player.taskGroups.Values.Where(group => group.Open.module_type == module)
        .Select(group => new TempleTaskShowData(group.IsDone ? Collection.IsHaveCollection
            : Player.taskCurrentProcess.GetValueOrDefault(group.Open.id) >= group.Open.condition
            ? Collection.IsCanCollection : Collection.NoCanCollection, group.Open))];

    /// <summary>Whether a chest is locked, waits, or was taken. Those of achievements open one after the other.</summary>
    public Collection BoxState(task_progress box) => taskProgressFinshId.Contains(box.id) ? Collection.IsHaveCollection
        : taskTypePoint[box.module_type] >= box.point && (box.module_type != (int)TaskTabType.ArriveTaskTab || box == AchievementLevel)
            ? Collection.IsCanCollection : Collection.NoCanCollection;

    /// <summary>The next chest of achievements; the last one when all were taken.</summary>
    public task_progress? AchievementLevel => TaskChests.Current(Tab(TaskTabType.ArriveTaskTab).Boxes, taskProgressFinshId);

    /// <summary>Requests everything that waits in some rows, unless a request is already on its way.</summary>
    public void ReciveAllTask(IEnumerable<TempleTaskShowData> rows)
    {
        if (Answers.Awaits<FinishTask>()) return;
        foreach (var row in rows.Where(row => row.CollectionType == Collection.IsCanCollection)) Net.SendCollectTask(row.Open.id);
    }

    /// <summary>Requests all chests of a tab that wait.</summary>
    public void ReciveAllBox(TaskTabType type)
    {
        if (Answers.Awaits<TaskProgressReward>()) return;
        foreach (var box in Tab(type).Boxes.Where(box => BoxState(box) == Collection.IsCanCollection)) Net.SendGetTaskProgress(box.id);
    }

    /// <summary>Called when the server has paid out a task: its group goes on to the next one.</summary>
    public void OnTaskTaken(task done)
    {
        if (!Player.taskGroups.TryGetValue(done.task_group, out var group)) return;
        group.CompleteTaskLv++;
        taskTypePoint[done.module_type] += done.task_point;
        ShowChange();
    }

    /// <summary>Called when the server has paid out a chest.</summary>
    public void OnBoxTaken(task_progress box)
    {
        taskProgressFinshId.Add(box.id);
        ShowChange();
    }

    void ShowChange()
    {
        CalRedPointAllTask();
        EventName.UIAllTaskChangeAll.Raise();
    }
}
