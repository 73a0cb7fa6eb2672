using System.Numerics;

namespace Starstack.Engine;

/// <summary>Calls its listeners when pressed and released on the same button. While held, it sinks onto its thick lower edge.</summary>
public class Button : Control, IPressed, IReleased, IPointerLeft, IClicked
{
    public Listeners Clicked { get; } = new();

    /// <summary>Whether to ignore presses that were meant for something else, for buttons that can do harm.</summary>
    public bool Careful { get; set; }

    public virtual void OnPressed(PointerPress press) => Sink(Usable);
    public virtual void OnReleased(PointerPress press) => Sink(false);
    public virtual void OnPointerLeft(PointerPress press) => Sink(false);

    public virtual void OnClicked(PointerPress press)
    {
        if (Usable && !(Careful && press.IsStray)) Clicked.Raise();
    }

    protected override void OnCreated() => Sink(false);
    protected override void OnHidden() => Sink(false);

    private protected override void OnInteractableChanged() => Sink(false);

    void Sink(bool down)
    {
        if (Object.Get<Image>() is not { } image) return;
        image.Look = !Interactable ? ButtonLook.Off : down ? ButtonLook.Held : ButtonLook.Plain;
        Box.Shift = down ? new Vector2(0, -image.Sinks) : default;
    }
}
