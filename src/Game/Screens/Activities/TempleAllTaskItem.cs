using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A task with its reward, its progress, and the way to where it is done.</summary>
public sealed class TempleAllTaskItem : ScreenPart
{
    const int NamesNumbers = 1;
    const float Pale = 0.5f;

    task taskTable = null!;

    static TowerData Tasks => TowerData.Instance;

    protected override void OnCreated()
    {
        // Any of them takes all that wait.
        Press("receiveBtn", () => Tasks.ReciveAllTask(Tasks.taskTag));
        Press("letsGoBtn", () => GameHelp.GoThere(ui_jump.Get(taskTable.jump)!));
    }

    public void Show(TempleTaskShowData data)
    {
        taskTable = data.Open;
        bool taken = data.CollectionType == Collection.IsHaveCollection;
        int wanted = taskTable.condition, done = taken ? wanted : Math.Min(PlayerManager.instance.SelfPlayer.taskCurrentProcess.GetValueOrDefault(taskTable.id), wanted);
        var reward = taskTable.task_reward.Items().First();
        Find<ItemCell>("about/props").Show(reward.id, reward.num);
        var text = LangageContent.GetLangage(taskTable.task_des_langId);
        SetText("about/countText", taskTable.show_way == NamesNumbers ? text.FormatWith([.. taskTable.des_variable.Cast<object>()]) : text);
        FindImage("about/Slider/fill").FillAmount = (float)done / wanted;
        SetText("about/Slider/text", $"{done}/{wanted}");
        SetText("about/points", $"{taskTable.task_point}");
        FindCanvasGroup("about").Alpha = taken ? Pale : 1;
        SetActive("FinshBtn", taken);
        SetActive("receiveBtn", data.CollectionType == Collection.IsCanCollection);
        SetActive("letsGoBtn", data.CollectionType == Collection.NoCanCollection && taskTable.jump != 0);
    }
}
