using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a scroll area: tells when it is dragged or still scrolls, so that fingers that move it stay silent.</summary>
public sealed class SliderSound : Component
{
    /// <summary>The squared speed above which a list scrolls.</summary>
    public float value = ScrollArea.Running * ScrollArea.Running;

    /// <summary>The area of its own object unless set.</summary>
    public ScrollArea? scrollRect;

    bool flies;

    protected override void OnCreated() => scrollRect ??= Object.Get<ScrollArea>();

    protected override void OnFrame() => Tell(scrollRect.Alive() && (scrollRect.Dragging || scrollRect.Velocity.LengthSquared() > value));

    protected override void OnHidden() => Tell(false);

    /// <summary>Only reports changes: another list may scroll while this one rests.</summary>
    void Tell(bool flying)
    {
        if (flies == flying) return;
        flies = flying;
        Town.isDragRect = flying;
    }
}
