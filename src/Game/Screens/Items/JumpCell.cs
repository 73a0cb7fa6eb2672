using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A place where an item is found, or another item that helps, with a button that leads there.</summary>
public sealed class JumpCell : ScreenPart
{
    Action go = () => { };

    protected override void OnCreated() => Press("GoBtn", () => go());

    public void UpDateUI(int jumpId)
    {
        var way = ui_jump.Get(jumpId)!;
        Show("icons/" + way.function_icon, Text(way.name_langId), () => GameHelp.GoThere(way));
    }

    /// <summary>Shows an item that the player has.</summary>
    public void Show(int id, Action act) =>
        Show(ConstConfig.iconRoot + item.Get(id)?.icon, $"{GameHelp.GetItemName(id)} ×{GameHelp.GetPropNum(id)}", act);

    void Show(string icon, string name, Action act)
    {
        SetSprite("icon", icon);
        SetText("NameText", name);
        go = act;
    }
}
