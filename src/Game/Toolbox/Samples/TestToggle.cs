using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Logs when a toggle is switched on.</summary>
public sealed class TestToggle : Component
{
    public Toggle? toggle;

    protected override void OnStarted() => toggle?.Changed.Add(on =>
    {
        if (on) Object.Stage.Log.Info("点击了toggle");
    });
}
