namespace Starstack.Game;

/// <summary>
/// Counts of things that wait for the player, by paths such as "MainTask/Day". A count adds to all paths above it, so that
/// a button is lit while anything behind it waits.
/// </summary>
public sealed class RedDotManager : Singleton<RedDotManager>
{
    sealed class RedDotNode(RedDotNode? parent)
    {
        public readonly Dictionary<string, RedDotNode> Children = [];
        public int Count;

        /// <summary>Adds to this count and to all above; none falls below 0, and those above lose only what was there.</summary>
        public void UpdateCount(int delta)
        {
            int before = Count;
            Count = Math.Max(0, Count + delta);
            parent?.UpdateCount(Count - before);
        }
    }

    readonly RedDotNode _root = new(null);
    readonly Dictionary<string, RedDotNode> _pathCache = [];

    /// <summary>Raised after a count was changed, with its path.</summary>
    public event Action<string>? OnUpdate;

    public void Set(string path, int count)
    {
        var node = Node(path);
        if (count == node.Count) return;
        node.UpdateCount(count - node.Count);
        OnUpdate?.Invoke(path);
    }

    public void Set(string path, bool lit) => Set(path, lit ? 1 : 0);

    /// <summary>Resets all counts when another player has signed in.</summary>
    public void Clear()
    {
        foreach (var path in _pathCache.Keys.ToArray()) Set(path, 0);
    }

    public int GetCount(string path) => Node(path).Count;

    public override void Dispose() { }

    RedDotNode Node(string path) => _pathCache.TryGetValue(path, out var known) ? known : _pathCache[path] = CreateNode(path);

    RedDotNode CreateNode(string path)
    {
        var node = _root;
        foreach (var name in path.Split('/'))
        {
            if (!node.Children.TryGetValue(name, out var child)) node.Children[name] = child = new RedDotNode(node);
            node = child;
        }
        return node;
    }
}
