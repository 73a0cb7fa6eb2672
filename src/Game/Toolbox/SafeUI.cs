using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Keeps the upper edge of a rectangle that fills the screen below what covers the screen there.</summary>
public sealed class SafeUI : Component
{
    protected override void OnShown() => Box.OffsetMax = new(0, -(int)(Camera.Frame.Y - Object.Stage.Device.SafeArea.Top));
}
