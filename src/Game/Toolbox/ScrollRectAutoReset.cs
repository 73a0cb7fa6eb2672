using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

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
