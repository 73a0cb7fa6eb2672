using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Whether something can be taken.</summary>
public enum Collection { NoCanCollection = 0, IsCanCollection = 1, IsHaveCollection = 2 }

public enum TaskTabType { None = 0, DayTaskTab = 1, WeekTaskTab = 2, ArriveTaskTab = 3 }

/// <summary>A row of a task list: a group of tasks that follow each other.</summary>
public sealed record TempleTaskShowData(int MaxLv, int Group, Collection CollectionType);

/// <summary>Daily and weekly tasks and achievements, with the chests above them.</summary>
public sealed partial class TowerData
{
    /// <summary>One tab of the task screen.</summary>
    public sealed class TaskTab(string rowPath, string boxPath, Func<playerModel, Dictionary<int, TempleTaskData>> progress)
    {
        public Dictionary<int, List<task>> Groups = [];
        public List<TempleTaskShowData> Rows = [];

        /// <summary>The chests of the tab.</summary>
        public List<int> Boxes = [];

        /// <summary>Rows and chests that wait to be taken.</summary>
        public int ClaimableRows, ClaimableBoxes;

        public string RowPath => rowPath;
        public string BoxPath => boxPath;
        public Dictionary<int, TempleTaskData> ProgressOf(playerModel player) => progress(player);
    }

    readonly Dictionary<TaskTabType, TaskTab> tabs = new()
    {
        [TaskTabType.DayTaskTab] = new(RedConfig.TaskDayRedPath, RedConfig.TaskDayRedPathBox, player => player.daysAllTaskDatas),
        [TaskTabType.WeekTaskTab] = new(RedConfig.TaskWeekRedPath, RedConfig.TaskWeekRedPathBox, player => player.weeksAllTaskDatas),
        [TaskTabType.ArriveTaskTab] = new(RedConfig.TaskAchRedPath, RedConfig.TaskAchRedPathBox, player => player.achievementAllTaskDatas),
    };

    /// <summary>The tab in view.</summary>
    public TaskTabType taskTag = TaskTabType.DayTaskTab;

    /// <summary>Points by kind of task, 1 to 5, and the chests already taken.</summary>
    public readonly int[] taskTypePoint = new int[6];
    public readonly HashSet<int> taskProgressFinshId = [];

    public TaskTab Tab(TaskTabType type) => tabs[type];

    public int ClaimableTasks => tabs.Values.Sum(tab => tab.ClaimableRows + tab.ClaimableBoxes);

    static playerModel Player => PlayerManager.instance.SelfPlayer;

    /// <summary>Takes points and chests of the server's answer, and builds the lists anew.</summary>
    public void SetTaskPoints(DailyTaskGetInfo info)
    {
        Array.Clear(taskTypePoint);
        foreach (var points in info.task_progress_list.Where(points => points.key is >= 1 and <= 5)) taskTypePoint[points.key] += points.value;
        taskProgressFinshId.Clear();
        taskProgressFinshId.UnionWith(info.collected_task_process_id_list);
        foreach (var (type, tab) in tabs) tab.Boxes = [.. task_progress.All.Where(row => row.module_type == (int)type).Select(row => row.id)];
        isInReshAllTask = true;
        Tab(TaskTabType.DayTaskTab).Groups = ExcelManger.GetDaysTempleAllTableGroup();
        Tab(TaskTabType.WeekTaskTab).Groups = ExcelManger.GetWeeksTempleAllTableGroup();
        Tab(TaskTabType.ArriveTaskTab).Groups = ExcelManger.GetAchievementTempleAllTableGroup();
        foreach (var type in tabs.Keys) CalBoxCanReciveCount(type);
        CalRedPointAllTask();
    }

    /// <summary>Builds the rows of all tabs and lights their badges.</summary>
    public void CalRedPointAllTask()
    {
        foreach (var type in tabs.Keys) Refresh(type);
        ReshTaskRed();
    }

    /// <summary>Builds a tab's rows and makes it the one on which the player's group operations work.</summary>
    public void Refresh(TaskTabType type)
    {
        var tab = Tab(type);
        var progress = Player.templeAllTaskDatas = tab.ProgressOf(Player);
        GameGlobalVar.instance.templeAllTaskGroup = tab.Groups;
        tab.ClaimableRows = 0;
        tab.Rows = [];
        foreach (var (group, tasks) in tab.Groups.OrderBy(group => group.Key))
        {
            if (!progress.TryGetValue(group, out var at)) continue;
            var state = Collection.IsHaveCollection;
            if (at.ExecuteTaskLv != tasks.Count || at.CompleteTaskLv != at.ExecuteTaskLv)
            {
                var open = tasks[Math.Clamp(at.ExecuteTaskLv, 1, tasks.Count) - 1];
                state = Player.taskCurrentProcess.GetValueOrDefault(open.id) >= open.condition ? Collection.IsCanCollection : Collection.NoCanCollection;
                if (state == Collection.IsCanCollection) tab.ClaimableRows++;
            }
            tab.Rows.Add(new TempleTaskShowData(tasks.Count, group, state));
        }
    }

    public void ReshTaskRed()
    {
        foreach (var tab in tabs.Values) RedDotManager.instance.Set(tab.RowPath, tab.ClaimableRows);
        RedDotManager.instance.Set(RedConfig.MainTaskRedPath, GameHelp.IsOpenFunctionPanelConfig(Openings.Tasks) ? ClaimableTasks : 0);
    }

    /// <summary>Whether a chest is locked, waits, or was taken.</summary>
    public Collection BoxState(int boxId) => taskProgressFinshId.Contains(boxId) ? Collection.IsHaveCollection
        : task_progress.Get(boxId) is { } row && taskTypePoint[row.module_type] >= row.point ? Collection.IsCanCollection : Collection.NoCanCollection;

    /// <summary>The chest of achievements that comes next; at the end the last one.</summary>
    public task_progress? AchievementLevel => TaskChests.Current([.. task_progress.All.Where(row => row.module_type == (int)TaskTabType.ArriveTaskTab)], taskProgressFinshId);

    /// <summary>Counts the chests that wait. Of achievements only the next one can.</summary>
    public void CalBoxCanReciveCount(TaskTabType type)
    {
        var tab = Tab(type);
        IEnumerable<int> boxes = type != TaskTabType.ArriveTaskTab ? tab.Boxes : AchievementLevel is { } level ? [level.id] : [];
        tab.ClaimableBoxes = boxes.Count(id => BoxState(id) == Collection.IsCanCollection);
        RedDotManager.instance.Set(tab.BoxPath, tab.ClaimableBoxes);
    }

    /// <summary>Takes everything of a tab that waits.</summary>
    public void ReciveAllTask(TaskTabType type)
    {
        List<itemInfo> rewards = [];
        Refresh(type);
        foreach (var row in Tab(type).Rows.Where(row => row.CollectionType == Collection.IsCanCollection)) rewards.AddRange(Claim(row, type));
        GameHelp.OpenRewardPanel(GameHelp.MergeRewards(rewards));
        CalRedPointAllTask();
        EventManager.Dispatch(EventName.UIAllTaskChangeAll);
        isInReshAllTask = true;
    }

    /// <summary>Takes the reward of a group's open task; the group goes on at once.</summary>
    IEnumerable<itemInfo> Claim(TempleTaskShowData row, TaskTabType type)
    {
        var at = Player.templeAllTaskDatas[row.Group];
        var done = Tab(type).Groups[row.Group][at.ExecuteTaskLv - 1];
        bool more = ++at.CompleteTaskLv < row.MaxLv;
        if (more)
        {
            at.ExecuteTaskLv++;
            // The next step of a ladder starts from the progress already made.
            if (type == TaskTabType.ArriveTaskTab) Player.taskCurrentProcess.TryAdd(done.id + 1, Player.taskCurrentProcess.GetValueOrDefault(done.id));
        }
        GameNetWork.instance.netLogic.SendCollectTask(done.id);
        taskTypePoint[done.module_type] += done.task_point;
        return done.task_reward.Items();
    }
}
