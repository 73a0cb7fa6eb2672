using System.Numerics;

namespace Starstack.Game;

/// <summary>How things fly: throws, angles, meeting points, and points around a centre.</summary>
public static class LogicMaths
{
    const float Gravity = 9.8f;

    /// <summary>
    /// The point at a share <paramref name="t"/> of a throw that rises to <paramref name="height"/> in its middle. Beyond
    /// the end it keeps falling, straight down.
    /// </summary>
    public static Vector3 Parabola(Vector3 start, Vector3 end, float height, float t)
    {
        var point = Vector3.Lerp(start, end, Math.Clamp(t, 0, 1));
        point.Y += 4 * (height * t - height * t * t);
        return point;
    }

    public static Vector2 Parabola(Vector2 start, Vector2 end, float height, float t)
    {
        var point = Parabola(new Vector3(start, 0), new Vector3(end, 0), height, t);
        return new Vector2(point.X, point.Y);
    }

    /// <summary>The direction from one point to another in radians.</summary>
    public static float GetAngle(Vector2 start, Vector2 end) => MathF.Atan2(end.Y - start.Y, end.X - start.X);

    /// <summary>The point at an angle in degrees and a distance from the origin.</summary>
    public static Vector3 GetAnglePosition(float angle, float distance)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return new Vector3(cos * distance, sin * distance, 0);
    }

    /// <summary>The velocity at the start of a throw that lands on its target after some seconds.</summary>
    public static Vector3 GetSpeed(Vector3 start, Vector3 end, float time) =>
        (end - start) / time + Vector3.UnitY * (time * Gravity / 2);

    /// <summary>The speed of something seen at two places; -1 if the second time is before the first.</summary>
    public static float GetRightSpeed(Vector3 last, Vector3 current, float lastTime, float currentTime) =>
        (currentTime - lastTime) switch
        {
            < 0 => -1,
            0 => 0,
            var passed => Vector3.Distance(last, current) / passed,
        };

    /// <summary>The direction of a movement, one unit long; zero for none.</summary>
    public static Vector3 GetDirection(Vector3 last, Vector3 current)
    {
        var way = current - last;
        return way.Length() > 0.00001f ? Vector3.Normalize(way) : default;
    }

    /// <summary>The discriminant of a t² + b t + c.</summary>
    public static float GetDetla(float b, float a, float c) => b * b - 4 * a * c;

    /// <summary>The later moment at which a t² + b t + c is zero; -1 when it never is.</summary>
    public static float GetRightTime(float b, float detla, float a, float c)
    {
        if (detla < 0) return -1;
        if (a == 0) return -c / b;
        float root = MathF.Sqrt(detla);
        return Math.Max((-b + root) / (2 * a), (-b - root) / (2 * a));
    }

    /// <summary>Where a pursuer meets a target that moves straight on; the origin when it never does.</summary>
    public static Vector3 GetRightPos(float targetSpeed, float speed, Vector3 targetBefore, Vector3 pursuer, Vector3 target)
    {
        if (targetSpeed == -1) return default;
        Vector3 direction = GetDirection(targetBefore, target), apart = target - pursuer;
        float a = targetSpeed * targetSpeed - speed * speed, b = 2 * targetSpeed * Vector3.Dot(direction, apart), c = apart.LengthSquared();
        float time = GetRightTime(b, GetDetla(b, a, c), a, c);
        return time >= 0 && float.IsFinite(time) ? target + direction * (time * targetSpeed) : default;
    }

    /// <summary>The point at a share <paramref name="t"/> of a curve that bends towards <paramref name="center"/>.</summary>
    public static Vector3 GetBezierPoint(float t, Vector3 start, Vector3 center, Vector3 end) =>
        BMathUtil.GetBezierCurve([start, center, end], t);

    /// <summary>The point to bend a curve towards, so that it rises between its ends. Height 0 stands for half their distance.</summary>
    public static Vector3 GetBezierCenterPoint(Vector3 start, Vector3 end, float height) =>
        (start + end) / 2 + Vector3.UnitY * (height == 0 ? Vector3.Distance(start, end) / 2 : height);
}
