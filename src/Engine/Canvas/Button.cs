namespace Starstack.Engine;

/// <summary>Calls its listeners when pressed and released on the same button. While held its picture sinks onto its foot.</summary>
public class Button : Control, IClicked
{
    public Listeners Clicked { get; } = new();

    public virtual void OnClicked(PointerPress press)
    {
        if (Usable) Clicked.Raise();
    }
}
