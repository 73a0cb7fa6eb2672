using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Hands press, release and click on to whoever set a callback.</summary>
public sealed class InterFaceClickDownUp : Component, IPressed, IReleased, IClicked
{
    public Action? OnClick, OnDown, OnUp;

    void IPressed.OnPressed(PointerPress press) => OnDown?.Invoke();
    void IReleased.OnReleased(PointerPress press) => OnUp?.Invoke();
    void IClicked.OnClicked(PointerPress press) => OnClick?.Invoke();
}
