using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A chest that can be opened shakes, rests a moment, and shakes again.</summary>
public sealed class TreasureChestShake : Component
{
    public double shakeDuration = 0.1, pauseDuration = 0.3;
    public float shakeStrength = 12;
    public int shakeLoops = 3;

    bool plays;

    public void Play()
    {
        if (plays) return;
        plays = true;
        var shakes = Object.Stage.Tweens.Sequence(Object);
        for (int i = 0; i < shakeLoops; i++)
            foreach (float angle in (float[])[shakeStrength, -shakeStrength, 0.3f * shakeStrength, 0])
                shakes.Append(Object.TurnTo(angle, shakeDuration).Ease(Ease.Linear));
        shakes.Wait(pauseDuration).Loop().RealTime();
    }

    public void Stop()
    {
        if (!plays) return;
        plays = false;
        Object.KillTweens();
        Object.LocalAngle = 0;
    }
}
