using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On an item's cell: a tap on its button tells more about the item.</summary>
public sealed class ShowPropTipComponent : Component
{
    public int _propId;

    protected override void OnCreated() => Object.Find("btnShowPropTip")?.Get<Button>()?.Clicked.Add(ShowTip);

    public void UpdateUI(int propId) => _propId = propId;

    void ShowTip() => GameHelp.ShowPropTip(_propId, Object);
}
