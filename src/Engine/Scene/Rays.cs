using System.Numerics;

namespace Starstack.Engine;

/// <summary>Finds objects in the world under a finger or along a line.</summary>
public sealed class Rays
{
    readonly List<BoxCollider> all = [];

    /// <summary>
    /// The object of the nearest shown collider on the way; of several at one place, the one that is drawn on top. A ray
    /// that starts inside a collider hits it; without a direction or length it tests the point.
    /// </summary>
    /// <param name="layers">The object layers to look at, a bit for each (<see cref="ObjectLayers"/>).</param>
    public SceneObject? Cast(Vector2 from, Vector2 direction, float length, int layers)
    {
        var way = direction == default ? default : Vector2.Normalize(direction) * length;
        SceneObject? best = null;
        float nearest = 0;
        foreach (var collider in all)
        {
            var node = collider.Object;
            if (!collider.Live || (layers & 1 << node.Layer) == 0 || collider.Enter(from, way) is not { } at) continue;
            if (best != null && (at > nearest || at == nearest && !IsAbove(node, best))) continue;
            (best, nearest) = (node, at);
        }
        return best;
    }

    internal void Add(BoxCollider collider) => all.Add(collider);

    internal void Remove(BoxCollider collider) => all.Remove(collider);

    static bool IsAbove(SceneObject node, SceneObject other)
    {
        int order = OrderOf(node) - OrderOf(other);
        return order != 0 ? order > 0 : IsLater(node, other);
    }

    static int OrderOf(SceneObject node) => node.GetInChildren<WorldVisual>()?.Order ?? 0;

    /// <summary>Whether a node comes after another one in the tree.</summary>
    static bool IsLater(SceneObject node, SceneObject other)
    {
        var (a, b) = (PathOf(node), PathOf(other));
        int same = 0;
        while (same < a.Count && same < b.Count && a[same] == b[same]) same++;
        return same == b.Count || same < a.Count && a[same] > b[same];
    }

    static List<int> PathOf(SceneObject node)
    {
        var path = new List<int>();
        for (; node.Parent != null; node = node.Parent) path.Add(node.Index);
        path.Reverse();
        return path;
    }
}
