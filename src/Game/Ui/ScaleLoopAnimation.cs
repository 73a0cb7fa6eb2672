using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Makes its node pulse while it shows.</summary>
public sealed class ScaleLoopAnimation : Component
{
    public float targetScale = 1.1f;

    /// <summary>Seconds from one end to the other.</summary>
    public float duration = 0.4f;

    Tween? scaling;

    protected override void OnShown() =>
        scaling = Object.ScaleTo(Object.LocalScale * targetScale, duration).Ease(Ease.OutQuad).Loop(backAndForth: true);

    protected override void OnHidden()
    {
        scaling?.Kill();
        Object.LocalScale = Vector3.One;
    }
}
