using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Daily tasks, weekly tasks and achievements, each with chests that their points open.</summary>
public sealed class AllTaskPanelUI : BasePannel
{
    /// <summary>The bubble with a chest's rewards: width of each and of both edges, how far right it may reach, and how it bobs.</summary>
    const float CellWay = 120, Edge = 16, RightEdge = 458, Bob = 10, BobTime = 0.5f;

    UICircularScrollView list = null!;
    List<TempleTaskShowData> rows = [];
    TaskTabType taskTag = TaskTabType.DayTaskTab;
    float tipTop;

    static TowerData Tasks => TowerData.Instance;
    static IEnumerable<TaskTabType> Tabs => [TaskTabType.DayTaskTab, TaskTabType.WeekTaskTab, TaskTabType.ArriveTaskTab];

    /// <summary>The feature that opens a tab. The three are numbered in the order of the tabs.</summary>
    static int Feature(TaskTabType tab) => Openings.DailyTasks + (int)tab - 1;

    protected override void OnCreated()
    {
        list = FindUICircularScrollView("taskList");
        list.Init<TempleAllTaskItem>((cell, i) => cell.Show(rows[i]));
        foreach (var tab in Tabs) Tab($"tabs/tab{(int)tab}", () => OpenTab(tab));
        Find<AllTaskProGressReward>("level/chest").Pressed = OnChest;
        Press("closeBtn", OnClose);
        Press("bgBlack", HideTip);
        Press("bgBlack1", HideTip);
        tipTop = FindRectTransform("rewardTip").Anchored.Y;
        Hear(EventName.UIAllTaskChangeAll, Refresh);
        Hear(EventName.PlayerLevelUp, ShowTabs);
    }

    /// <summary>Callers may pass the tab to open.</summary>
    public override void OnInitData(object? datas)
    {
        if (datas is TaskTabType tab && Tabs.Contains(tab)) taskTag = tab;
    }

    public override void OnEnable()
    {
        ShowTabs();
        FindToggle($"tabs/tab{(int)taskTag}").IsOn = true;
        OpenTab(taskTag);
    }

    public override void OnDisable()
    {
        taskTag = TaskTabType.DayTaskTab;
        HideTip();
        EventName.OpenStartPackPanel.Raise();
    }

    public override void SwitchLanguages() => Refresh();

    void ShowTabs()
    {
        foreach (var tab in Tabs) SetActive($"tabs/tab{(int)tab}", GameHelp.ShowFunctionPanelConfig(Feature(tab)));
    }

    void OpenTab(TaskTabType tab)
    {
        taskTag = tab;
        GameHelp.OpenFunctionPanelConfig(Feature(tab), () =>
        {
            list.ResetContentRect();
            Refresh();
        });
    }

    void Refresh()
    {
        HideTip();
        var tab = Tasks.Tab(taskTag);
        bool levels = taskTag == TaskTabType.ArriveTaskTab;
        SetActive("points", !levels);
        SetActive("level", levels);
        SetActive("asleep", levels);
        if (levels) ShowLevel(tab);
        else ShowChests(tab);
        // Rewards ready to take come first, taken ones last.
        rows = [.. tab.Rows.OrderBy(row =>
            row.CollectionType switch { Collection.IsCanCollection => 0, Collection.NoCanCollection => 1, _ => 2 })];
        list.ShowListKeepPosition(rows.Count);
    }

    /// <summary>Places each chest on the track by its points.</summary>
    void ShowChests(TowerData.TaskTab tab)
    {
        int points = Tasks.taskTypePoint[(int)taskTag], most = tab.Boxes[^1].point;
        SetText("pointNum", $"{points}");
        FindImage("points/bar/fill").FillAmount = (float)points / most;
        var track = FindGo("points/chests");
        track.ShowCells<AllTaskProGressReward, task_progress>(tab.Boxes, (chest, row) =>
        {
            chest.Pressed = OnChest;
            chest.Object.Box.Anchored = new Vector2(track.Box.Width * row.point / most, 0);
            chest.Show(row, golden: row.point == most, row.point);
        });
    }

    /// <summary>Achievements have a chest for each level.</summary>
    void ShowLevel(TowerData.TaskTab tab)
    {
        if (Tasks.AchievementLevel is not { } level) return;
        var (points, needed) = TaskChests.Progress(tab.Boxes, level, Tasks.taskTypePoint[(int)taskTag]);
        SetText("pointNum", $"Lv{level.level}");
        SetText("level/lvAch", $"{points}/{needed}");
        FindImage("level/bar/fill").FillAmount = (float)points / needed;
        Find<AllTaskProGressReward>("level/chest").Show(level, golden: true, needed);
    }

    void OnChest(AllTaskProGressReward chest)
    {
        switch (Tasks.BoxState(chest.currentProgress))
        {
            case Collection.IsCanCollection: Tasks.ReciveAllBox(taskTag); break;
            case Collection.NoCanCollection: ShowTip(chest); break;
        }
    }

    /// <summary>Shows what a closed chest holds: below it, but inside the window.</summary>
    void ShowTip(AllTaskProGressReward chest)
    {
        HideTip();
        var tip = FindGo("rewardTip");
        var rewards = chest.currentProgress.reward;
        float width = rewards.Length * CellWay + Edge, middle = Object.ToLocal(chest.Object.Position).X;
        tip.Box.Width = width;
        tip.Box.Anchored = new Vector2(Math.Min(middle, RightEdge - width / 2), tipTop - Bob);
        FindRectTransform("rewardTip/tail").Anchored =
            new Vector2(middle - tip.Box.Anchored.X, FindRectTransform("rewardTip/tail").Anchored.Y);
        FindGo("rewardTip/items").ShowItems(rewards.Items());
        tip.AnchorToY(tipTop + Bob, BobTime).Ease(Ease.Linear).Loop(backAndForth: true);
        ShowTip(true);
    }

    void HideTip()
    {
        FindGo("rewardTip").KillTweens();
        ShowTip(false);
    }

    void ShowTip(bool shown)
    {
        SetActive("rewardTip", shown);
        SetActive("bgBlack1", shown);
    }
}
