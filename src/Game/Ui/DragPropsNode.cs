using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A <see cref="BasePropsNode"/> that also tells the owner of the boxes while it is being dragged.</summary>
public sealed class DragPropsNode : BasePropsNode
{
    public override void OnDragged(PointerPress press)
    {
        base.OnDragged(press);
        EventName.SelectHeroToFight.Raise();
    }
}
