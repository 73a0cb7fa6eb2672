using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Curves, circles on the ground (x and z), places around a target, and shuffled lists.</summary>
public static class BMathUtil
{
    /// <summary>Binomial coefficients, row by row.</summary>
    static readonly int[][] yanhuisanjiao = [[1], [1, 1], [1, 2, 1], [1, 3, 3, 1], [1, 4, 6, 4, 1], [1, 5, 10, 10, 5, 1]];

    /// <summary>
    /// A point on a smooth curve that starts at the first of two to six points, ends at the last and is drawn towards the others.
    /// </summary>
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

    /// <inheritdoc cref="LogicMaths.Parabola(Vector3, Vector3, float, float)"/>
    public static Vector3 Parabola(Vector3 start, Vector3 end, float height, float t) => LogicMaths.Parabola(start, end, height, t);

    /// <inheritdoc cref="LogicMaths.Parabola(Vector3, Vector3, float, float)"/>
    public static Vector2 Parabola(Vector2 start, Vector2 end, float height, float t) => LogicMaths.Parabola(start, end, height, t);

    /// <summary>Where a ray meets a plane. If they are parallel, the result isn't finite.</summary>
    public static Vector3 GetIntersectWithRay(Vector3 normal, Vector3 planePoint, Vector3 origin, Vector3 direction) =>
        origin + direction * (Vector3.Dot(normal, planePoint - origin) / Vector3.Dot(normal, direction));

    /// <summary>Whether the lines from the first point to the second and from the third to the fourth meet.</summary>
    public static bool IsTwoLineIntersected(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4)
    {
        // On which side of a line a point lies; 0 on the line itself.
        static float Side(Vector2 from, Vector2 to, Vector2 point) =>
            (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);

        // Without this, two separate pieces of the same line would meet.
        var shared = Vector2.Min(Vector2.Max(p1, p2), Vector2.Max(p3, p4)) - Vector2.Max(Vector2.Min(p1, p2), Vector2.Min(p3, p4));
        return shared.X >= 0 && shared.Y >= 0
            && Side(p1, p2, p3) * Side(p1, p2, p4) <= 0 && Side(p3, p4, p1) * Side(p3, p4, p2) <= 0;
    }

    /// <summary>The corners of what a camera shows at a distance: upper left, upper right, lower left, lower right.</summary>
    public static Vector3[] GetCameraFOVConors(Camera camera, float distance)
    {
        var (width, height) = (Camera.Frame.X, Camera.Frame.Y);
        return [.. new Vector3[] { new(0, height, distance), new(width, height, distance), new(0, 0, distance), new(width, 0, distance) }
            .Select(camera.ScreenToWorld)];
    }

    /// <summary>A point turned around a centre, by degrees.</summary>
    public static Vector3 RotatePoint(Vector3 point, Vector3 center, float angle, Vector3 axis) =>
        center + Vector3.Transform(point - center, Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle * MathF.PI / 180));

    /// <summary>A random point in the box around another one.</summary>
    public static Vector3 RandomVecInRadius(Vector3 source, Vector3 radii)
    {
        var random = Stage.Current.RulesRandom;
        return source + new Vector3(random.Range(-radii.X, radii.X), random.Range(-radii.Y, radii.Y), random.Range(-radii.Z, radii.Z));
    }

    /// <summary>The two points where lines from a place outside touch a circle.</summary>
    public static Vector3[] GetTangent(Vector3 start, Vector3 center, int radius)
    {
        float apart = Vector3.Distance(start, center);
        float angle = MathF.Asin(Math.Clamp(radius / apart, -1, 1)) * 180 / MathF.PI;
        float length = MathF.Sqrt(Math.Abs(apart * apart - radius * radius));
        var ahead = start + LogicMaths.GetDirection(start, center) * length;
        return [RotatePoint(ahead, start, -angle, Vector3.UnitY), RotatePoint(ahead, start, angle, Vector3.UnitY)];
    }

    /// <summary>
    /// Places around a centre, <paramref name="maxcount"/> to a full circle. With index 0, the first is the centre itself.
    /// </summary>
    public static List<Vector3> CountCirclePosition(int count, float radius, int index, int maxcount)
    {
        List<Vector3> places = index == 0 ? [default] : [];
        for (int i = places.Count; i < count; i++) places.Add(OnCircle((i * StepOf(maxcount) - 180) * MathF.PI / 180, radius));
        return places;
    }

    /// <summary>The angles of <paramref name="count"/> such places in degrees. With index 0, an extra 0 comes first.</summary>
    public static List<float> CountCircleRotation(int count, int index, int maxcount)
    {
        List<float> angles = index == 0 ? [0] : [];
        for (int i = 0; i < count; i++) angles.Add(i * StepOf(maxcount) - 180);
        return angles;
    }

    /// <summary>A circle in equal parts, starting at an angle in radians, each with the point in its middle.</summary>
    public static List<(float From, float To, Vector3 Point)> GetRadList(Vector3 center, float radius, float start, int count)
    {
        float part = MathF.Tau / count;
        return [.. Enumerable.Range(0, count)
            .Select(i => (start + i * part, start + (i + 1) * part, center + OnCircle(start + (i + 0.5f) * part, radius)))];
    }

    /// <summary>
    /// Spreads things over a circle of <paramref name="count"/> parts, each near where it comes from. The nearest to the centre
    /// goes straight out; those that find no free part share the first.
    /// </summary>
    public static Vector3[] GetTargetPtOnCircleSimple(IReadOnlyList<Vector3> points, Vector3 center, float radius, int count)
    {
        var targets = new Vector3[points.Count];
        var parts = GetRadList(center, radius, 0, count).ConvertAll(part => part.Point);
        var free = new List<Vector3>(parts);
        foreach (int i in Enumerable.Range(0, points.Count).OrderBy(i => Vector3.DistanceSquared(points[i], center)))
        {
            targets[i] = free.Count > 0 ? free.MinBy(part => Vector3.DistanceSquared(part, points[i])) : parts[0];
            free.Remove(targets[i]);
        }
        int nearest = Enumerable.Range(0, points.Count).MinBy(i => Vector3.DistanceSquared(points[i], center));
        targets[nearest] = center + radius * LogicMaths.GetDirection(center, points[nearest]);
        return targets;
    }

    /// <summary>
    /// A point on a circle for each given point, in the quarter that it comes from. One that has a quarter for itself goes
    /// straight out; those that share one spread evenly over it, without crossing each other.
    /// </summary>
    public static Vector3[] GetTargetPtOnCircle(IReadOnlyList<Vector3> points, Vector3 center, float radius)
    {
        const float Quarter = MathF.PI / 2;
        float AngleOf(int i) => (MathF.Atan2(points[i].Z - center.Z, points[i].X - center.X) + MathF.Tau) % MathF.Tau;

        var targets = new Vector3[points.Count];
        foreach (var group in Enumerable.Range(0, points.Count).GroupBy(i => (int)(AngleOf(i) / Quarter)))
        {
            int[] members = [.. group.OrderBy(AngleOf)];
            if (members.Length == 1) targets[members[0]] = center + radius * LogicMaths.GetDirection(center, points[members[0]]);
            else
                for (int i = 0; i < members.Length; i++)
                    targets[members[i]] = center + OnCircle((group.Key + (i + 1f) / (members.Length + 1)) * Quarter, radius);
        }
        return targets;
    }

    /// <summary>
    /// Where units stop when they have the same target, so that they stand next to each other: the middle one at the target, the
    /// others to the side that they come from, apart by their radii.
    /// </summary>
    public static Vector3[] GetMulitPathEnd002(Vector3 target, IReadOnlyList<Vector3> sources, IReadOnlyList<float> radii, Vector3 up)
    {
        const float Apart = 0.6f;
        Vector3[] ways = [.. sources.Select(source => LogicMaths.GetDirection(source, target))];
        var ahead = ways.Aggregate(Vector3.Zero, Vector3.Add);
        int[] order = [.. Enumerable.Range(0, ways.Length)
            .OrderBy(i => MathF.Atan2(Vector3.Dot(Vector3.Cross(ahead, ways[i]), up), Vector3.Dot(ahead, ways[i])))];
        var ends = new Vector3[ways.Length];
        for (int place = 0; place < order.Length; place++)
        {
            int i = order[place];
            ends[i] = target + Apart * radii[i] * (place - order.Length / 2) * Vector3.Cross(ways[i], up);
        }
        return ends;
    }

    /// <summary>
    /// Pays a value in units, like coins: how many of each it takes, the largest first, with little excess. Units are given from
    /// the smallest up, with how many there are of each. If they aren't enough, all are used.
    /// </summary>
    public static ulong[] ButtomUp(ulong value, IReadOnlyList<ulong> units, IReadOnlyList<ulong> counts)
    {
        var paid = new ulong[units.Count];
        UInt128 SumBelow(int end) => Enumerable.Range(0, end).Aggregate(UInt128.Zero, (sum, i) => sum + (UInt128)units[i] * counts[i]);

        for (int i = units.Count - 1; i >= 0 && value > 0; i--)
        {
            if (units[i] == 0) continue;
            paid[i] = Math.Min(value / units[i], counts[i]);
            value -= paid[i] * units[i];
            if (SumBelow(i) >= value || paid[i] == counts[i]) continue;
            // What is left is less than one more of these, but more than all smaller ones together.
            paid[i]++;
            break;
        }
        return paid;
    }

    /// <summary>The element at an index that wraps around; nothing in an empty list or below 0.</summary>
    public static T? GetItemByMOD<T>(IReadOnlyList<T> items, int num) => items.Count == 0 || num < 0 ? default : items[num % items.Count];

    /// <summary>The same elements in a random order; a seed other than -1 always gives the same order.</summary>
    public static List<T> GetRandomList<T>(IEnumerable<T> items, int seed = -1)
    {
        var random = seed == -1 ? Stage.Current.RulesRandom : new RandomSource(seed);
        var mixed = new List<T>();
        foreach (var item in items) mixed.Insert(random.Range(0, mixed.Count + 1), item);
        return mixed;
    }

    /// <inheritdoc cref="GetRandomList"/>
    public static T[] GetRandomArray<T>(IEnumerable<T> items, int seed = -1) => [.. GetRandomList(items, seed)];

    /// <summary>Whole degrees between neighbours on a circle.</summary>
    static int StepOf(int maxcount) => maxcount == 0 ? 0 : 360 / maxcount;

    static Vector3 OnCircle(float angle, float radius)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new Vector3(cos * radius, 0, sin * radius);
    }
}
