using System.Globalization;

namespace Starstack.Bake;

/// <summary>A value that changes over time, written as "0:300 0.2:800" (seconds:value), or a constant, written as one number.</summary>
sealed class Curve
{
    readonly (double Time, double Value)[] points;

    public Curve(string text) => points = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(point =>
        point.Split(':') is [var time, var value] ? (Read(time), Read(value)) : (0, Read(point)))];

    /// <summary>Moves smoothly from point to point.</summary>
    public double At(double time)
    {
        int next = Array.FindIndex(points, p => p.Time > time);
        if (next < 0) return points[^1].Value;
        if (next == 0) return points[0].Value;
        var (from, to) = (points[next - 1], points[next]);
        double way = (time - from.Time) / (to.Time - from.Time);
        return from.Value + (to.Value - from.Value) * way * way * (3 - 2 * way);
    }

    public static double Read(string number) => double.Parse(number, NumberStyles.Float, CultureInfo.InvariantCulture);
}
