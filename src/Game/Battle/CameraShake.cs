using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Shakes the camera when something large arrives. Even after overlapping shakes, it ends up where it was.</summary>
public sealed class CameraShake : Component
{
    public float shakeDuration = 0.2f, shakeMagnitude = 0.6f;

    protected override void OnCreated() =>
        WhileLive(() => EventManager.AddListener(EventName.CameraShake, OnShake),
            () => EventManager.RemoveListener(EventName.CameraShake, OnShake));

    void OnShake(object? _)
    {
        if (Fight.Current.Picture.Seen) Object.Shake(new Vector3(shakeMagnitude), shakeDuration, Fight.Rate, fadeOut: false);
    }
}
