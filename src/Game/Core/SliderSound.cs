using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a scroll area: tells whether it is in flight, so that taps that only stop it stay silent.</summary>
public sealed class SliderSound : Component
{
    /// <summary>The squared speed above which a list flies.</summary>
    public float value = 0.1f;

    /// <summary>The area of its own object unless set.</summary>
    public ScrollArea? scrollRect;

    protected override void OnCreated() => scrollRect ??= Object.Get<ScrollArea>();

    protected override void OnFrame()
    {
        if (scrollRect.Alive()) TownDataManger.Instance.isDragRect = scrollRect.Velocity.LengthSquared() > value;
    }
}
