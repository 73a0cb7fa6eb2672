using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Makes a picture on the board swell, shrink and change colour, for some seconds or until told to stop.</summary>
public sealed class BreathingEffect : Component
{
    public Color minColor = Color.White, maxColor = Color.White;
    public float minScale = 0.9f, maxScale = 1.1f;

    /// <summary>Seconds from the smallest to the largest, and of the whole effect; 0 is endless.</summary>
    public float interval = 0.25f, duration = 1;

    /// <summary>Multiplies the interval of the swelling: more is slower.</summary>
    public float speedMultiple = 1;

    public bool isTurnOnColor = true, isTurnOnScale = true;

    WorldVisual? render;
    Vector3 defaultScale;
    Color defaultColor;
    bool isRun;

    protected override void OnCreated()
    {
        render = Object.Get<WorldVisual>();
        (defaultScale, defaultColor) = (Object.LocalScale, render?.Color ?? default);
    }

    /// <summary>Starts the effect, or starts it over.</summary>
    public void OnRun()
    {
        OnClear();
        isRun = true;
        if (isTurnOnScale && minScale != maxScale) Swell(maxScale, minScale);
        if (isTurnOnColor && render != null) Tint(render, maxColor, minColor);
        if (duration > 0) Object.Stage.Tweens.Delay(duration, OnClear, Object);
    }

    // From the current look to one end, then to and fro.
    void Swell(float to, float back) => Object.ScaleTo(to, interval * speedMultiple).Ease(Ease.InOutSine).OnDone(() => Swell(back, to));
    void Tint(WorldVisual picture, Color to, Color back) =>
        picture.ColorTo(to, interval).Ease(Ease.InOutSine).OnDone(() => Tint(picture, back, to));

    /// <summary>Ends the effect, and leaves the picture as it was.</summary>
    public void OnClear()
    {
        if (!isRun) return;
        isRun = false;
        Object.KillTweens();
        render?.KillTweens();
        Object.LocalScale = defaultScale;
        if (render != null) render.Color = defaultColor;
    }

    protected override void OnHidden() => OnClear();
}
