using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A <see cref="BasePropsNode"/> that tells the owner of the boxes on its way, too, not only when it is put down.</summary>
public sealed class DragPropsNode : BasePropsNode
{
    public override void OnDragged(PointerPress press)
    {
        base.OnDragged(press);
        EventName.SelectHeroToFight.Raise();
    }
}
