using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Shakes a chest while it waits to be opened.</summary>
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

    /// <summary>Stops the shaking, and swells the chest as it opens.</summary>
    public void PlayOpenAnimation()
    {
        Shakes = false;
        Object.Pop();
    }
}
