using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On an image: a band of light passes over it once when told to.</summary>
public sealed class FlowOnceWithDOTween : Component
{
    /// <summary>The band's share of the image, and how often it would pass in a second.</summary>
    public float activeWidth = 0.2f, activeSpeed = 1;

    bool _isPlaying;

    /// <summary>Does nothing while the light is on its way.</summary>
    public void PlayFlowOnce()
    {
        if (_isPlaying || Object.Get<Image>() is not { } image || (image.Effect ??= Object.Stage.Resources.Effect("Sweep")) is not { } light) return;
        _isPlaying = true;
        light.Set("_FlowWidth", activeWidth);
        light.Set("_FlowSpeed", activeSpeed);
        light.Set("_TimeOffset", (float)Object.Stage.Clock.Time);
        Object.Stage.Tweens.Delay(1 / Math.Max(activeSpeed, 0.0001), End, this);
    }

    void End()
    {
        _isPlaying = false;
        Object.Get<Image>()?.Effect?.Set("_FlowWidth", 0);
    }

    protected override void OnHidden()
    {
        this.KillTweens();
        End();
    }
}
