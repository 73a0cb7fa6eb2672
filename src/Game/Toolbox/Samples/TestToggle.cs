using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Hears a toggle, and logs when it is switched on.</summary>
public sealed class TestToggle : Component
{
    public Toggle? toggle;

    protected override void OnStarted() => toggle?.Changed.Add(on =>
    {
        if (on) Object.Stage.Log.Info("点击了toggle");
    });
}
