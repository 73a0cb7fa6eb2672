using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Keeps its rectangle within the uncovered height of the screen, even when that changes.</summary>
public sealed class SafeAreaHelper : Component
{
    RectF LastSafeArea;

    protected override void OnFrame() => RefreshSafeArea();

    public void RefreshSafeArea()
    {
        var safe = Object.Stage.Device.SafeArea;
        if (safe == LastSafeArea) return;
        LastSafeArea = safe;
        float height = Camera.Frame.Y;
        (Box.AnchorMin, Box.AnchorMax) = (new(0, safe.Y / height), new(1, safe.Top / height));
        Object.Stage.Log.Info($"异形屏{safe.Height} :: {height}");
        if (State.safeAreaSize > -1 || safe.Top >= height) return;
        State.safeAreaSize = (1 - Box.AnchorMax.Y) * (Object.Parent?.Box.Height ?? height);
        Object.Stage.Log.Info($"异形屏缩放比例{State.safeAreaSize}");
    }
}
