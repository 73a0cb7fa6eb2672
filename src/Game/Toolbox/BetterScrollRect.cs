using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A scroll area that starts to follow the finger only when a drag is quick.</summary>
public sealed class BetterScrollRect : ScrollArea
{
    /// <summary>Pixels between two drag events.</summary>
    public float dragThreshold = 10;

    bool isDragging;

    public override void OnDragStarted(PointerPress press)
    {
        isDragging = false;
        base.OnDragStarted(press);
    }

    public override void OnDragged(PointerPress press)
    {
        isDragging |= press.Moved.Length() > dragThreshold;
        if (isDragging) base.OnDragged(press);
    }

    public override void OnDragEnded(PointerPress press)
    {
        base.OnDragEnded(press);
        isDragging = false;
    }
}
