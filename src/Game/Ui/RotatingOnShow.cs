using Starstack.Engine;

namespace Starstack.Game;

public enum RotationDirection { Clockwise, CounterClockwise }

/// <summary>Turns its node endlessly while it shows, starting upright each time.</summary>
public sealed class RotatingOnShow : Component
{
    /// <summary>Degrees of a turn, and its seconds.</summary>
    public float rotateAngle = 360, duration = 1;

    public RotationDirection direction;

    Tween? _rotateTween;

    protected override void OnShown()
    {
        Object.LocalAngle = 0;
        _rotateTween = Object.TurnTo(direction == RotationDirection.Clockwise ? -rotateAngle : rotateAngle, duration, fullWay: true)
            .Ease(Ease.Linear).Loop();
    }

    protected override void OnHidden() => _rotateTween?.Kill();
}
