using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Lets pictures pulse together, to show where something can be put.</summary>
public sealed class MultiObjectScaleAnimation : Component
{
    const float Faint = 73 / 255f;

    public Image[] Images = [];
    public float ImageColorduration = 1;

    bool isStart;

    public void StartBigToSmall()
    {
        if (isStart) return;
        isStart = true;
        foreach (var image in Images) image.FadeTo(Faint, ImageColorduration).Ease(Ease.InOutSine).Loop(backAndForth: true);
    }

    public void StopAllAnimations()
    {
        isStart = false;
        foreach (var image in Images)
        {
            image.KillTweens();
            image.Color = Color.White;
        }
    }
}
