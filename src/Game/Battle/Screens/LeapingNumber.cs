using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A combat number that leaps aside in a curve, grows and shrinks, rises, fades, and goes back to the pool.</summary>
public abstract class LeapingNumber : Component
{
    const float SizeTime = 0.1f, PathTime = 0.3f, RiseDelay = 0.5f, _duration = 0.6f, _fadeDuration = 0.5f;

    /// <summary>Where the leap to the right ends and what bends it, from the start; to the left it is mirrored.</summary>
    public Vector2 endPoint = new(0.8f, 0.3f), controlPoint = new(0.5f, 1);

    /// <summary>How far the end may be off, so that many numbers don't lie on one another.</summary>
    public Vector2 maxOffset = new(0.5f);

    public float normalSize = 36, enlargeSize = 72, criticalHitSize = 90, changeSize = 50, rise = 0.5f, stayTime;

    // What the present number does: fights show so many that each moves without a tween
    Vector3 start, bend, end;
    float age, leap, peak, risesAt, fade;

    protected abstract float Alpha { set; }

    /// <param name="speed">In faster fights numbers hurry, too, but stay readable.</param>
    protected void Leap(bool critical, CombatTextDirectionType direction, float speed)
    {
        var chance = Object.Stage.LooksRandom;
        var side = new Vector2(direction == CombatTextDirectionType.Left ? -1 : 1, 1);
        var off = new Vector2(chance.Range(-maxOffset.X, maxOffset.X), chance.Range(-maxOffset.Y, maxOffset.Y));
        start = Object.Position;
        (bend, end) = (start + new Vector3(controlPoint * side, 0), start + new Vector3(endPoint * side + off, 0));
        float hurry = speed > 1 ? Math.Min(1, 2 / speed) : 1 / speed;
        (age, leap, peak, fade) = (0, Math.Max(SizeTime, PathTime * hurry), critical ? criticalHitSize : enlargeSize, 1 - 0.3f * hurry);
        risesAt = leap + SizeTime + hurry * stayTime + RiseDelay;
        Show();
    }

    protected override void OnFrame()
    {
        age += (float)Object.Stage.Clock.Delta;
        Show();
    }

    void Show()
    {
        float way = Ease.OutQuad(Share(0, leap));
        Object.Position = (1 - way) * (1 - way) * start + 2 * way * (1 - way) * bend + way * way * end + new Vector3(0, rise * Share(risesAt, _duration), 0);
        float size = age < leap ? float.Lerp(normalSize, peak, Ease.OutQuad(Share(0, SizeTime))) : float.Lerp(peak, changeSize, Ease.OutQuad(Share(leap, SizeTime)));
        Object.LocalScale = new Vector3(size / changeSize);
        Alpha = 1 - fade * Ease.OutQuad(Share(risesAt + _duration - _fadeDuration, _fadeDuration));
        if (age >= risesAt + _duration) PoolManager.Instance.ReleaseGo(Object);

        float Share(float from, float length) => Math.Clamp((age - from) / length, 0, 1);
    }
}
