using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On the cell of an item or a hero: a tap shows more about it. On an empty cell it does nothing.</summary>
public sealed class ShowPropTipComponent : Component
{
    public int _propId;
    int gearLevel;

    protected override void OnCreated() => Object.Get<Button>()?.Clicked.Add(() =>
    {
        if (_propId != 0) GameHelp.ShowPropTip(_propId, gearLevel);
    });

    public void UpdateUI(int propId, int level = 1) => (_propId, gearLevel) = (propId, level);
}
