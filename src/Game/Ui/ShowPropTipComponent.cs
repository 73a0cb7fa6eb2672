using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On an item's cell: a tap tells more about the item.</summary>
public sealed class ShowPropTipComponent : Component
{
    public int _propId;
    int gearLevel;

    protected override void OnCreated() => Object.Get<Button>()?.Clicked.Add(() => GameHelp.ShowPropTip(_propId, gearLevel));

    public void UpdateUI(int propId, int level = 1) => (_propId, gearLevel) = (propId, level);
}
