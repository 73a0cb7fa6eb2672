using System.Numerics;

namespace Starstack.Game;

/// <summary>Ways of flying things: a straight line with a lift, angles, and points around a centre.</summary>
public static class LogicMaths
{
    /// <summary>
    /// The point at a share <paramref name="t"/> of a throw that rises to <paramref name="height"/> in its middle. Beyond
    /// the end it stays over the target and goes on falling.
    /// </summary>
    public static Vector3 Parabola(Vector3 start, Vector3 end, float height, float t)
    {
        var point = Vector3.Lerp(start, end, Math.Clamp(t, 0, 1));
        point.Y += 4 * (height * t - height * t * t);
        return point;
    }

    /// <summary>The direction from one point to another in radians.</summary>
    public static float GetAngle(Vector2 start, Vector2 end) => MathF.Atan2(end.Y - start.Y, end.X - start.X);

    /// <summary>The point at an angle in degrees and a distance from the origin.</summary>
    public static Vector3 GetAnglePosition(float angle, float distance)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return new Vector3(cos * distance, sin * distance, 0);
    }
}

public static class BMathUtil
{
    /// <summary>Binomial coefficients, row by row.</summary>
    static readonly int[][] yanhuisanjiao = [[1], [1, 1], [1, 2, 1], [1, 3, 3, 1], [1, 4, 6, 4, 1], [1, 5, 10, 10, 5, 1]];

    /// <summary>The point of a smooth curve that starts at the first of two to six points, ends at the last and is drawn to those between.</summary>
    public static Vector3 GetBezierCurve(IReadOnlyList<Vector3> points, float t)
    {
        int order = points.Count - 1;
        if (order < 1 || order >= yanhuisanjiao.Length)
            throw new ArgumentException($"a curve needs 2 to {yanhuisanjiao.Length} points, not {points.Count}");
        var sum = Vector3.Zero;
        for (int i = 0; i <= order; i++)
            sum += yanhuisanjiao[order][i] * MathF.Pow(t, i) * MathF.Pow(1 - t, order - i) * points[i];
        return sum;
    }
}
