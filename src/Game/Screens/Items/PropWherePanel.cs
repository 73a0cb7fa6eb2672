using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Tells where an item is found, and leads there. Places that the player can't enter yet aren't listed.</summary>
public sealed class PropWherePanel : BasePannel<item>
{
    UICircularScrollView list = null!;
    List<int> showWays = [];

    protected override void OnCreated()
    {
        Press("blackBg", OnClose);
        list = FindUICircularScrollView("Root/taskList");
        list.Init((cell, number) => cell.Get<JumpCell>()!.UpDateUI(showWays[number - 1]));
    }

    public override void OnEnable()
    {
        Find<ItemCell>("Root/Go/props").Show(Data.id);
        showWays = [.. Data.get_ways.Where(way => ui_jump.Get(way) is { } row && GameHelp.IsOpenFunctionPanelConfig(row.functionId))];
        SetText("Root/Go/nameText", GameHelp.GetItemName(Data.id));
        Say("Root/Go/desText", Data.des_langId);
        SetActive("Root/nowhere", showWays.Count == 0);
        list.ResetContentRect();
        list.ShowList(showWays.Count);
    }
}
