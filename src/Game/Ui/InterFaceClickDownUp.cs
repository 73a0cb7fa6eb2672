using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Passes press, release and click on to its callbacks.</summary>
public sealed class InterFaceClickDownUp : Component, IPressed, IReleased, IClicked
{
    public Action? OnClick, OnDown, OnUp;

    void IPressed.OnPressed(PointerPress press) => OnDown?.Invoke();
    void IReleased.OnReleased(PointerPress press) => OnUp?.Invoke();
    void IClicked.OnClicked(PointerPress press) => OnClick?.Invoke();
}
