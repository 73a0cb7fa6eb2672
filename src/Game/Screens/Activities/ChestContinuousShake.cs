using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a chest: it can't sit still while it waits to be opened.</summary>
public sealed class ChestContinuousShake : Component
{
    public float shakeDuration = 0.5f, shakeStrength = 3;
    public int vibrato = 10;

    bool isShaking;

    public bool Shakes
    {
        set
        {
            if (value == isShaking) return;
            isShaking = value;
            if (value) Object.Shake(new Vector3(shakeStrength, shakeStrength, 0), shakeDuration, vibrato, fadeOut: false).Loop();
            else Object.KillTweens(complete: true);
        }
    }

    /// <summary>It comes to rest, and swells as it opens.</summary>
    public void PlayOpenAnimation()
    {
        Shakes = false;
        Object.Pop();
    }
}
