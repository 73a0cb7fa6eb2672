using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On an image: a band of light passes over it once when told to.</summary>
public sealed class FlowOnceWithDOTween : Component
{
    /// <summary>The band's share of the image, and how often it would pass in a second.</summary>
    public float activeWidth = 0.2f, activeSpeed = 1;

    readonly SweepEffect light = new();
    bool _isPlaying;

    /// <summary>Does nothing while the light is on its way.</summary>
    public void PlayFlowOnce()
    {
        if (_isPlaying || Object.Get<Image>() is not { } image) return;
        _isPlaying = true;
        image.Effect = light;
        light.Pass(Object.Stage.Clock.Time, activeWidth, activeSpeed);
        Object.Stage.Tweens.Delay(1 / Math.Max(activeSpeed, 0.0001), End, this);
    }

    void End()
    {
        _isPlaying = false;
        light.End();
    }

    protected override void OnHidden()
    {
        this.KillTweens();
        End();
    }
}
