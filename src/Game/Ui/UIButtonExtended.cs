using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A button that repeats while it is held. The release that ends a long press doesn't raise <see cref="OnClickEvent"/>.</summary>
public sealed class UIButtonExtended : Button
{
    public bool EnableLongPress;
    public float LongPressDelay = 0.5f, LongPressInterval = 0.1f;

    public Listeners OnLongPress { get; } = new();
    public Listeners OnClickEvent { get; } = new();
    public bool IsLongPressing { get; private set; }

    public override void OnPressed(PointerPress press)
    {
        base.OnPressed(press);
        if (!EnableLongPress || !Usable) return;
        IsLongPressing = false;
        RepeatCall(HandleLongPress, LongPressDelay, LongPressInterval);
    }

    public override void OnReleased(PointerPress press)
    {
        base.OnReleased(press);
        CancelRepeat(HandleLongPress);
    }

    public override void OnPointerLeft(PointerPress press)
    {
        base.OnPointerLeft(press);
        CancelRepeat(HandleLongPress);
    }

    public override void OnClicked(PointerPress press)
    {
        base.OnClicked(press);
        if (!IsLongPressing && Usable) OnClickEvent.Raise();
        IsLongPressing = false;
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        CancelRepeat(HandleLongPress);
        IsLongPressing = false;
    }

    void HandleLongPress()
    {
        OnLongPress.Raise();
        // Players who have found the long press need no hint.
        SetUpManger.instance.iSFirstChangeMainLevelTimer = false;
        IsLongPressing = true;
    }
}
