using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A hero or a treasure that a door can bring. A tap shows details.</summary>
public sealed class CallCatProbabilityCardItem : HeroCell
{
    public Action? Tapped;

    protected override void OnCreated()
    {
        base.OnCreated();
        Press(() => Tapped?.Invoke());
    }

    public void UpdateUI(int id)
    {
        Show(id, step: 0, level: 0);
        if (Hero != null || item.Get(id) is not { } treasure) return;
        ShowGround(treasure.quality);
        Picture(Cat, ConstConfig.iconRoot + treasure.icon);
        Write("name", GameHelp.GetItemName(id));
    }
}
