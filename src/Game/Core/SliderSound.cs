using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Reports when a scroll area is dragged or still scrolls: touches then make no sound.</summary>
public sealed class SliderSound : Component
{
    /// <summary>The squared speed above which a list scrolls.</summary>
    public float value = ScrollArea.Running * ScrollArea.Running;

    /// <summary>The area of its own object unless set.</summary>
    public ScrollArea? scrollRect;

    bool scrolls;

    protected override void OnCreated() => scrollRect ??= Object.Get<ScrollArea>();

    protected override void OnFrame() => Report(scrollRect.Alive() && (scrollRect.Dragging || scrollRect.Velocity.LengthSquared() > value));

    protected override void OnHidden() => Report(false);

    /// <summary>Passes on changes only: another list may scroll while this one rests.</summary>
    void Report(bool scrolling)
    {
        if (scrolls == scrolling) return;
        scrolls = scrolling;
        Town.isDragRect = scrolling;
    }
}
