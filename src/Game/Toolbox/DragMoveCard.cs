using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Puts its node's pivot in the middle, so that the node turns and grows around it.</summary>
public sealed class DragMoveCard : Component
{
    protected override void OnCreated() => Box.Pivot = new(0.5f);
}
