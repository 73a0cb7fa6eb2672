using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A scroll area that begins to follow only a quick enough movement.</summary>
public sealed class BetterScrollRect : ScrollArea
{
    /// <summary>Pixels between two events of a drag.</summary>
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

/// <summary>Lets a scroll area slide in from afar each time it is shown.</summary>
public sealed class ScrollRectAutoReset : Component
{
    public float resetDuration = 0.3f;
    public bool resetOnEnable = true;

    static readonly Vector2 pos = new(0, -1500);
    ScrollArea? scrollRect;
    Vector2 initialContentPosition;
    bool isResetting;

    protected override void OnCreated()
    {
        scrollRect = Object.Get<ScrollArea>();
        if (scrollRect?.Content is { } content) initialContentPosition = content.Box.Anchored;
    }

    protected override void OnShown()
    {
        if (!resetOnEnable || scrollRect?.Content is not { } content) return;
        content.Box.Anchored = pos;
        ResetToTop();
    }

    protected override void OnHidden()
    {
        if (scrollRect?.Content is { } content) content.Box.Anchored = pos;
    }

    public void ResetToTop()
    {
        if (scrollRect?.Content is not { } content || isResetting) return;
        isResetting = true;
        scrollRect.Enabled = false;
        content.AnchorTo(initialContentPosition, resetDuration).OnDone(() =>
        {
            scrollRect.Enabled = true;
            isResetting = false;
        });
    }
}
