using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Makes its node drift up from its place, shortly after it shows.</summary>
public sealed class UIFloatText : Component
{
    const double Pause = 0.2;

    public float fadeInTime = 0.3f;
    public Vector2 offsetPosition = new(0, 150);

    Tween? _sequence;
    Vector2? _anchoredPosition;

    protected override void OnShown() => _sequence = Object.Stage.Tweens.Delay(Pause, PlayAnimation, this).RealTime();

    protected override void OnHidden() => _sequence?.Kill();

    /// <summary>Starts over from the original place.</summary>
    public void PlayAnimation()
    {
        _sequence?.Kill();
        Box.Anchored = _anchoredPosition ??= Box.Anchored;
        _sequence = Object.AnchorTo(Box.Anchored + offsetPosition, fadeInTime).Ease(Ease.Linear);
    }
}
