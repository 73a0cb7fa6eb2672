namespace Starstack.Game;

/// <summary>Keeps plain objects for reuse, first in, first out.</summary>
public sealed class PoolObject<T> where T : new()
{
    const int maxCount = 100;

    readonly Queue<T> queue = new();

    public T Get() => queue.TryDequeue(out var known) ? known : new T();

    /// <summary>Takes an object back; beyond the limit it is dropped.</summary>
    public void Set(T item)
    {
        if (queue.Count <= maxCount) queue.Enqueue(item);
    }

    public void Clear() => queue.Clear();
}
