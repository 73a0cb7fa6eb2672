using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Shrinks its node a little while it is pressed, and bounces on a click.</summary>
public sealed class UIButtonScaler : Component, IPressed, IReleased, IClicked
{
    public float _pressedScale = 0.9f, _duration = 0.1f;

    /// <summary>
    /// The node's scale at its creation, unless set. Copies inherit it, since a button may be copied while it is pressed.
    /// </summary>
    public Vector3 _originalScale;

    protected override void OnCreated()
    {
        if (_originalScale == default) _originalScale = Object.LocalScale;
    }

    protected override void OnShown()
    {
        Object.KillTweens();
        Object.LocalScale = _originalScale;
    }

    protected override void OnHidden() => Object.KillTweens();

    void IPressed.OnPressed(PointerPress press) => To(_pressedScale);

    void IReleased.OnReleased(PointerPress press) => To(1);

    void IClicked.OnClicked(PointerPress press)
    {
        Object.KillTweens();
        Object.Stage.Tweens.Sequence(Object)
            .Append(Object.ScaleTo(_originalScale * _pressedScale, _duration)).Append(Object.ScaleTo(_originalScale, _duration));
    }

    void To(float scale)
    {
        Object.KillTweens();
        Object.ScaleTo(_originalScale * scale, _duration);
    }
}
