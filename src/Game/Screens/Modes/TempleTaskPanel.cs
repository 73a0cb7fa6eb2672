namespace Starstack.Game;

/// <summary>What brings blessing points: a row for each group of the temple's tasks.</summary>
public sealed class TempleTaskPanel : BasePannel
{
    /// <summary>How many rows fit, and how high each is with its gap. With fewer rows the window is lower.</summary>
    const int MostRows = 5;
    const float Row = 176;

    UICircularScrollView list = null!;
    List<TempleTaskShowData> rows = [];
    float tallest;

    protected override void OnCreated()
    {
        list = FindUICircularScrollView("window/taskList");
        list.Init<TempleTaskItem>((cell, i) => cell.Show(rows[i]));
        tallest = FindRectTransform("window").Height;
        Press(["cover", "window/closeBtn"], OnClose);
        Hear(EventName.UIAllTaskChangeAll, Refresh);
    }

    public override void OnEnable() => Refresh();

    public override void SwitchLanguages() => Refresh();

    void Refresh()
    {
        rows = TowerData.Instance.TempleTasks;
        FindRectTransform("window").Height = tallest - Row * Math.Max(0, MostRows - rows.Count);
        list.ShowListKeepPosition(rows.Count);
    }
}
