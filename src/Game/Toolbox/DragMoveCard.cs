using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Makes its node turn, grow and be held around its middle.</summary>
public sealed class DragMoveCard : Component
{
    protected override void OnCreated() => Box.Pivot = new(0.5f);
}
