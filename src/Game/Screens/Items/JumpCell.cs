using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A place where something is found, with a button that leads there.</summary>
public sealed class JumpCell : ScreenPart
{
    ui_jump _JumpData = null!;

    protected override void OnCreated() => Press("GoBtn", () => GameHelp.GoThere(_JumpData));

    public void UpDateUI(int jumpId)
    {
        _JumpData = ui_jump.Get(jumpId)!;
        UIUtils.SetSprite(FindImage("icon"), "icons/" + _JumpData.function_icon);
        Say("NameText", _JumpData.name_langId);
    }
}
