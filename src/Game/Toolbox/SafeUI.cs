using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Keeps a full-screen rectangle's upper edge below whatever covers the top of the screen.</summary>
public sealed class SafeUI : Component
{
    protected override void OnShown() => Box.OffsetMax = new(0, -(int)(Camera.Frame.Y - Object.Stage.Device.SafeArea.Top));
}
