using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// Tasks of all kinds. Other features say what happened, by <see cref="Count"/> or <see cref="Reach"/>. A task's progress is
/// the highest value ever reached, or the count since the task opened; some tasks take the whole count.
/// </summary>
sealed class Tasks : Feature
{
    static readonly int[] lists = [task.Daily, task.Weekly, task.Achievement, task.Temple, task.Main];

    public Dictionary<string, int> counts = [];

    /// <summary>What the counts were when a task opened.</summary>
    public Dictionary<int, int> before = [];
    public List<int> finished = [], chests = [];

    /// <summary>Points of finished tasks, by their list.</summary>
    public Dictionary<int, int> points = [];

    /// <summary>The last day that counted as a visit.</summary>
    public int seenOn;

    protected override void NewDay()
    {
        Restart(task.Daily);
        if (IsNewWeek) Restart(task.Weekly);
    }

    public override void SignedIn() => CountVisit();

    public override void PushState()
    {
        CountVisit();
        PushMissed();
    }

    public override void PushMissed() => Player.Push(Protocol.DailyTask.proto_mod, Protocol.DailyTask.proto_task_get_info, Info());

    [Handles(Protocol.DailyTask.proto_mod, Protocol.DailyTask.proto_task_get_info)]
    DailyTaskGetInfo Info() => new()
    {
        task_list = [.. Open().Select(task => new iikv(Progress(task), task.id))],
        finish_task_id_list = finished,
        collected_task_process_id_list = chests,
        task_progress_list = [.. lists.Select(list => new iikv(points.GetValueOrDefault(list), list))],
    };

    /// <summary>Pays a finished task. Main tasks are open from the beginning, others once the task lists are.</summary>
    [Handles(Protocol.DailyTask.proto_mod, Protocol.DailyTask.proto_task_collect_task, Part = Openings.Always)]
    void Collect(FinishTask ask)
    {
        Refuse.Unless(!finished.Contains(ask.task_id), Refusal.AlreadyTaken);
        var done = Open().FirstOrDefault(task => task.id == ask.task_id).OrUnknown();
        if (done.module_type != task.Main) RefuseUnlessOpen(Openings.Tasks);
        Refuse.Unless(Progress(done) >= done.condition, Refusal.NotPossible);
        Player.Give(Goods.Of(done.task_reward), SourceType.Task);
        if (Finish(done) is { } next) PushTask(next);
    }

    /// <summary>Marks a task as finished. Returns the next one of its group.</summary>
    task? Finish(task done)
    {
        finished.Add(done.id);
        points[done.module_type] = points.GetValueOrDefault(done.module_type) + done.task_point;
        var next = Open().FirstOrDefault(task => task.task_group == done.task_group);
        if (next != null) Begin(next);
        return next;
    }

    [Handles(Protocol.DailyTask.proto_mod, Protocol.DailyTask.proto_task_collect_task_progress_reward)]
    void CollectChest(TaskProgressReward ask)
    {
        Refuse.Unless(!chests.Contains(ask.task_progress_id), Refusal.AlreadyTaken);
        var chest = Tables.Get<task_progress>(ask.task_progress_id).OrUnknown();
        Refuse.Unless(points.GetValueOrDefault(chest.module_type) >= chest.point, Refusal.NotPossible);
        chests.Add(chest.id);
        Player.Give(Goods.Of(chest.reward), SourceType.TaskChest);
    }

    /// <summary>Counts an event each time it happens.</summary>
    public void Count(TaskEvent what, int times = 1)
    {
        if (!what.IsCounted())
            throw new ArgumentException($"{what} isn't counted each time: use Reach, or mark it with [Times].", nameof(what));
        Record(what, 0, counts.GetValueOrDefault(Key(what, 0)) + times);
    }

    /// <summary>Records a value that was reached; only the highest counts.</summary>
    public void Reach(TaskEvent what, int value, int parameter = 0)
    {
        if (value > counts.GetValueOrDefault(Key(what, parameter))) Record(what, parameter, value);
    }

    /// <summary>For developers: adds to what a task counts.</summary>
    public void Advance(task task, int times) =>
        Record((TaskEvent)task.event_type, task.event_type_parameter.FirstOrDefault(), counts.GetValueOrDefault(Key(task)) + times);

    void Record(TaskEvent what, int parameter, int value)
    {
        counts[Key(what, parameter)] = value;
        foreach (var task in Open())
            if (Key(task) == Key(what, parameter)) PushTask(task);
        // This may have reached a goal of the rankings, too.
        Player.Get<Ranking>().CheckGoals();
    }

    /// <summary>Counts the player's first visit of a day.</summary>
    void CountVisit()
    {
        if (seenOn == day) return;
        seenOn = day;
        Count(TaskEvent.DaysVisited);
    }

    void Restart(int list)
    {
        if (Player.Get<Functions>().IsOpen(Openings.Tasks)) Player.Get<Mail>().SendForgotten(Forgotten(list));
        finished.RemoveAll(id => Tables.Get<task>(id) is not { } task || task.module_type == list);
        chests.RemoveAll(id => Tables.Get<task_progress>(id) is not { } chest || chest.module_type == list);
        points.Remove(list);
        foreach (var task in Open())
            if (task.module_type == list) Begin(task);
    }

    List<itemInfo> Forgotten(int list)
    {
        List<itemInfo> gifts = [];
        while (Open().FirstOrDefault(task => task.module_type == list && Progress(task) >= task.condition) is { } done)
        {
            gifts.AddRange(Goods.Of(done.task_reward));
            Finish(done);
        }
        var waiting = Tables.All<task_progress>()
            .Where(chest => chest.module_type == list && !chests.Contains(chest.id) && points.GetValueOrDefault(list) >= chest.point);
        return [.. gifts, .. waiting.SelectMany(chest => Goods.Of(chest.reward))];
    }

    /// <summary>The first unfinished task of each group.</summary>
    public IEnumerable<task> Open() => Tables.All<task>().Where(task => !finished.Contains(task.id))
        .GroupBy(task => task.task_group, (_, group) => group.MinBy(task => task.group_sort)!);

    void Begin(task task)
    {
        const int countsAll = 1;
        if (task.event_count_type != countsAll && ((TaskEvent)task.event_type).IsCounted())
            before[task.id] = counts.GetValueOrDefault(Key(task));
    }

    public int Progress(task task) => counts.GetValueOrDefault(Key(task)) - before.GetValueOrDefault(task.id);

    static string Key(task task) => Key((TaskEvent)task.event_type, task.event_type_parameter.FirstOrDefault());

    static string Key(TaskEvent what, int parameter) => $"{(int)what}:{parameter}";

    void PushTask(task task) => Player.Push(Protocol.DailyTask.proto_mod, Protocol.DailyTask.task_update_task,
        new UpdateTaskInfo { task = new(Progress(task), task.id) });
}
