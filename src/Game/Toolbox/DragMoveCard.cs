using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Has its node turn and grow around its middle, and be held there.</summary>
public sealed class DragMoveCard : Component
{
    protected override void OnCreated() => Box.Pivot = new(0.5f);
}
