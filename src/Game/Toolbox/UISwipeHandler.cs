using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A finger that starts to drag here closes the card in focus.</summary>
public sealed class UISwipeHandler : Component, IDragStarted
{
    public void OnDragStarted(PointerPress press) => EventName.CloseArtifactUpFire.Raise();
}
