using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The same, telling on its way, too.</summary>
public sealed class DragPropsNode : BasePropsNode
{
    public override void OnDragged(PointerPress press)
    {
        base.OnDragged(press);
        EventName.SelectHeroToFight.Raise();
    }
}
