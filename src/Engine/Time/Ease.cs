namespace Starstack.Engine;

/// <summary>
/// Easings: each turns the share of time that has passed into the share of the way that is done.
/// Pass them by name, as in <c>tween.Ease(Ease.OutBack)</c>.
/// </summary>
public static class Ease
{
    public static float Linear(float t) => t;
    public static float OutQuad(float t) => t * (2 - t);
    public static float InQuad(float t) => t * t;
    public static float InOutQuad(float t) => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
    public static float OutCubic(float t) => 1 - MathF.Pow(1 - t, 3);
    public static float OutSine(float t) => MathF.Sin(t * MathF.PI / 2);
    public static float InOutSine(float t) => (1 - MathF.Cos(t * MathF.PI)) / 2;
    public static float InCirc(float t) => 1 - MathF.Sqrt(1 - t * t);

    const float Overshoot = 1.70158f;

    public static float InBack(float t) => t * t * ((Overshoot + 1) * t - Overshoot);

    public static float OutBack(float t) => 1 - InBack(1 - t);

    public static float OutElastic(float t) => Elastic(1, 0.3f)(t);

    /// <summary>Swings around the goal until it comes to rest; an amplitude below 1 counts as 1.</summary>
    public static Func<float, float> Elastic(float amplitude, float period)
    {
        amplitude = Math.Max(1, amplitude);
        float shift = period / MathF.Tau * MathF.Asin(1 / amplitude);
        return t => t <= 0 ? 0 : t >= 1 ? 1
            : amplitude * MathF.Pow(2, -10 * t) * MathF.Sin((t - shift) * MathF.Tau / period) + 1;
    }

    /// <summary>A smooth curve through the given points of (time, value).</summary>
    public static Func<float, float> Through(params (float Time, float Value)[] keys) => t =>
    {
        int next = Array.FindIndex(keys, k => k.Time > t);
        if (next < 0) return keys[^1].Value;
        if (next == 0) return keys[0].Value;
        var (a, b) = (keys[next - 1], keys[next]);
        return float.Lerp(a.Value, b.Value, InOutSine((t - a.Time) / (b.Time - a.Time)));
    };

    /// <summary>Rises above the goal, drops a little below it and returns to it: how things pop up.</summary>
    public static readonly Func<float, float> Pop = Through((0, 0), (0.3f, 1.1f), (0.6f, 0.95f), (1, 1));
}
