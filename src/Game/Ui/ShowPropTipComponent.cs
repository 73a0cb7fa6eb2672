using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On an item's cell: a tap tells more about the item.</summary>
public sealed class ShowPropTipComponent : Component
{
    public int _propId;

    protected override void OnCreated() => Object.Get<Button>()?.Clicked.Add(() => GameHelp.ShowPropTip(_propId));

    public void UpdateUI(int propId) => _propId = propId;
}
