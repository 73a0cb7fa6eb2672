using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Fades a picture out, and in again.</summary>
public sealed class ImageFade : Component
{
    public Image? imageToFade;
    public float fadeDuration = 2;

    protected override void OnStarted() => OnReset();

    Image? Faded => imageToFade ?? Object.Get<Image>();

    public void OnFadeOut() => Fade(0);
    public void OnFadeIn() => Fade(1);

    /// <summary>Shows the picture fully again, at once.</summary>
    public void OnReset()
    {
        if (Faded is not { } image) return;
        image.KillTweens();
        image.Color = image.Color.Fade(1);
    }

    void Fade(float alpha)
    {
        if (Faded is not { Object.Shown: true } image) return;
        image.KillTweens();
        image.FadeTo(alpha, fadeDuration).Ease(Ease.Linear).RealTime();
    }
}
