namespace Starstack.Game;

/// <summary>Hands out the least element first, as ordered by a comparison.</summary>
public sealed class PriorityQueue<T>(Comparison<T> comparison)
{
    readonly List<T> _data = [];

    public int Count => _data.Count;

    public void Clear() => _data.Clear();

    public void Enqueue(T item)
    {
        _data.Add(item);
        int i = _data.Count - 1;
        for (int parent; i > 0 && comparison(_data[parent = (i - 1) / 2], _data[i]) > 0; i = parent) Swap(i, parent);
    }

    public bool TryDequeue(out T item)
    {
        item = default!;
        if (_data.Count == 0) return false;
        item = _data[0];
        _data[0] = _data[^1];
        _data.RemoveAt(_data.Count - 1);
        for (int i = 0, first = 0; ; i = first)
        {
            for (int child = 2 * i + 1; child <= 2 * i + 2 && child < _data.Count; child++)
                if (comparison(_data[child], _data[first]) < 0) first = child;
            if (first == i) return true;
            Swap(i, first);
        }
    }

    void Swap(int i, int j) => (_data[i], _data[j]) = (_data[j], _data[i]);
}
