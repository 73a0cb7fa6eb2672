using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Marks a skill's target: the mark closes in on it, turning, then pulses and fades.</summary>
public sealed class LockTargetEffect : Component
{
    const string Art = "lock-on";

    /// <summary>How large it is at first, and when it has closed in. Its picture is as large as a cat.</summary>
    public float maxScale = 1.6f, minScale = 0.8f;

    /// <summary>
    /// How long it closes in, and how long it fades. The pulsing lasts <see cref="flashCount"/> times as long as the fading.
    /// </summary>
    public float durationTime = 0.5f, flashDuration = 0.2f;
    public int flashCount = 3;

    /// <summary>How small and how large it pulses, and how fast.</summary>
    public float minPulseScale = 0.5f, maxPulseScale = 0.8f, pulseSpeed = 2;

    PlayedArt mark = null!;
    float passed;

    public static void Lock(Entity target)
    {
        if (Fight.Current.Picture.Show(Art, target.HitPoint, GameGlobalVar.effectSortMax, Vector3.One) is not { } mark) return;
        var effect = mark.Object.Get<LockTargetEffect>() ?? mark.Object.Add<LockTargetEffect>();
        (effect.mark, effect.passed) = (mark, 0);
        effect.Show();
    }

    protected override void OnFrame()
    {
        passed += (float)Object.Stage.Clock.Delta;
        if (passed < durationTime + flashCount * flashDuration) Show();
        else mark.End();
    }

    void Show()
    {
        // Half a turn one way, then back until it has closed in.
        float back = durationTime * 0.6f, left = durationTime + flashCount * flashDuration - passed;
        Object.LocalAngle = -180 / back * (passed < back ? passed : 2 * back - Math.Min(passed, durationTime));
        float beat = Math.Abs((passed * pulseSpeed + 1) % 2 - 1);
        Object.LocalScale = new Vector3(passed < durationTime
            ? float.Lerp(maxScale, minScale, Ease.InOutSine(passed / durationTime))
            : float.Lerp(minPulseScale, maxPulseScale, beat));
        mark.Color = Color.White.Fade(Math.Clamp(left / flashDuration, 0, 1));
    }
}
