using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A combat number that leaps aside in a curve, grows and shrinks, rises, fades, and goes back to the pool.</summary>
public abstract class LeapingNumber : Component
{
    const float SizeTime = 0.1f, PathTime = 0.3f, RiseDelay = 0.5f, _duration = 0.6f, _fadeDuration = 0.5f;

    /// <summary>How much faster a number ends when something else needs its place.</summary>
    const float Hurry = 4;

    /// <summary>The end and the control point of a leap to the right, relative to its start. Leaps to the left mirror them.</summary>
    public Vector2 endPoint = new(0.8f, 0.3f), controlPoint = new(0.5f, 1);

    /// <summary>How far the end may vary, so that many numbers don't cover one another.</summary>
    public Vector2 maxOffset = new(0.5f);

    /// <summary>Its overall scale.</summary>
    protected float Scale { get; set; } = 1;

    public float normalSize = 36, enlargeSize = 72, criticalHitSize = 90, changeSize = 50, rise = 0.5f, stayTime;

    // The current leap. No tweens: fights show too many numbers for that
    Vector3 start, bend, end;
    float age, pace, leap, peak, risesAt, fade;

    protected abstract float Alpha { set; }

    /// <summary>How much of its time is left, from 1 to 0.</summary>
    protected float Left => 1 - age / (risesAt + _duration);

    /// <summary>How far above the end of its leap it is by now.</summary>
    protected float Risen => rise * Share(risesAt, _duration);

    static Vector2 Side(CombatTextDirectionType direction) => new(direction == CombatTextDirectionType.Left ? -1 : 1, 1);

    /// <summary>A random end for the leap, relative to its start.</summary>
    /// <param name="spread">How many times more than usual it may vary.</param>
    protected Vector2 ChooseEnd(CombatTextDirectionType direction, float spread = 1)
    {
        var (chance, most) = (Object.Stage.LooksRandom, maxOffset * spread);
        return endPoint * Side(direction) + new Vector2(chance.Range(-most.X, most.X), chance.Range(-most.Y, most.Y));
    }

    /// <param name="to">Where it ends, relative to its start.</param>
    /// <param name="speed">The speed of the fight. Numbers hurry only above 2, so that they stay readable.</param>
    protected void Leap(bool critical, CombatTextDirectionType direction, Vector2 to, float speed)
    {
        start = Object.Position;
        (bend, end) = (start + new Vector3(controlPoint * Side(direction), 0), start + new Vector3(to, 0));
        float hurry = speed > 1 ? Math.Min(1, 2 / speed) : 1 / speed;
        (age, pace, leap, peak, fade) =
            (0, 1, Math.Max(SizeTime, PathTime * hurry), critical ? criticalHitSize : enlargeSize, 1 - 0.3f * hurry);
        risesAt = leap + SizeTime + hurry * stayTime + RiseDelay;
        Show();
    }

    public void GiveWay() => pace = Hurry;

    /// <summary>Makes it swell once more where it is.</summary>
    protected void Swell() => (age, pace) = (Math.Min(age, leap), 1);

    protected override void OnFrame()
    {
        age += pace * (float)Object.Stage.Clock.Delta;
        Show();
    }

    void Show()
    {
        float way = Ease.OutQuad(Share(0, leap));
        Object.Position = (1 - way) * (1 - way) * start + 2 * way * (1 - way) * bend + way * way * end + new Vector3(0, Risen, 0);
        float size = age < leap
            ? float.Lerp(normalSize, peak, Ease.OutQuad(Share(0, SizeTime)))
            : float.Lerp(peak, changeSize, Ease.OutQuad(Share(leap, SizeTime)));
        Object.LocalScale = new Vector3(Scale * size / changeSize);
        Alpha = 1 - fade * Ease.OutQuad(Share(risesAt + _duration - _fadeDuration, _fadeDuration));
        if (age >= risesAt + _duration) PoolManager.Instance.ReleaseGo(Object);
    }

    float Share(float from, float length) => Math.Clamp((age - from) / length, 0, 1);
}
