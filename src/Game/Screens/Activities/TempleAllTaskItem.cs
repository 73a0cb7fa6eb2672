using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A task with its reward, its progress, and a button that leads to it. Its template is the word "task-row".</summary>
public class TempleAllTaskItem : ScreenPart
{
    const int NamesNumbers = 1;
    const float Pale = 0.5f;

    protected TempleTaskShowData data { get; private set; } = null!;

    protected static TowerData Tasks => TowerData.Instance;

    /// <summary>One press takes the waiting rewards of all these tasks.</summary>
    protected virtual IEnumerable<TempleTaskShowData> Taken => Tasks.Tab((TaskTabType)data.Open.module_type).Rows;

    /// <summary>The number next to its star: the points it brings.</summary>
    protected virtual int Number => data.Open.task_point;

    protected override void OnCreated()
    {
        Press("receiveBtn", () => Tasks.ReciveAllTask(Taken));
        Press("letsGoBtn", () => GameHelp.GoThere(ui_jump.Get(data.Open.jump)!));
    }

    public void Show(TempleTaskShowData shown)
    {
        data = shown;
        var row = data.Open;
        bool taken = data.CollectionType == Collection.IsHaveCollection;
        int wanted = row.condition, done = taken ? wanted : Math.Min(Player.taskCurrentProcess.GetValueOrDefault(row.id), wanted);
        var reward = row.task_reward.Items().First();
        Find<ItemCell>("about/props").Show(reward.id, reward.num);
        var text = Text(row.task_des_langId);
        SetText("about/countText", row.show_way == NamesNumbers ? text.FormatWith([.. row.des_variable.Cast<object>()]) : text);
        FindImage("about/Slider/fill").FillAmount = (float)done / wanted;
        SetText("about/Slider/text", $"{done}/{wanted}");
        SetText("about/number", $"{Number}");
        FindCanvasGroup("about").Alpha = taken ? Pale : 1;
        SetActive("FinshBtn", taken);
        SetActive("receiveBtn", data.CollectionType == Collection.IsCanCollection);
        SetActive("letsGoBtn", data.CollectionType == Collection.NoCanCollection && row.jump != 0);
    }
}
