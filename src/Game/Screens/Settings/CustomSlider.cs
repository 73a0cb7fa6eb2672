using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A slider with events for when a finger takes it, moves it and lets it go.</summary>
public sealed class CustomSlider : Slider
{
    public Listeners<float> onBeginDrag { get; } = new();
    public Listeners<float> onDrag { get; } = new();
    public Listeners<float> onEndDrag { get; } = new();
    public bool isDragging { get; private set; }

    public override void OnPressed(PointerPress press)
    {
        base.OnPressed(press);
        if (!Usable) return;
        isDragging = true;
        onBeginDrag.Raise(Value);
    }

    public override void OnDragged(PointerPress press)
    {
        base.OnDragged(press);
        if (isDragging) onDrag.Raise(Value);
    }

    public override void OnReleased(PointerPress press)
    {
        base.OnReleased(press);
        if (!isDragging) return;
        isDragging = false;
        onEndDrag.Raise(Value);
    }
}
