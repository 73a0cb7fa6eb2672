namespace Starstack.Game;

/// <summary>
/// Callbacks by name, called at once and in the order in which they were added. A chain never changes while it runs:
/// what a callback adds or removes takes effect at the next dispatch.
/// </summary>
public class EventDispatcher<TName> where TName : notnull
{
    readonly Dictionary<TName, Action<object?>?> events = [];
    List<(Action<object?>? Chain, object?[] Args)> queue = [];

    /// <summary>
    /// Adds a callback at the end. It is only refused if it is the name's single callback already; if there are others, it is
    /// added, and called, once more.
    /// </summary>
    public void AddListener(TName name, Action<object?> action)
    {
        var chain = events.GetValueOrDefault(name);
        if (!action.Equals(chain)) events[name] = chain + action;
    }

    /// <summary>Removes the callback's last occurrence.</summary>
    public void RemoveListener(TName name, Action<object?> action)
    {
        if (events.TryGetValue(name, out var chain)) events[name] = chain - action;
    }

    public bool IsHeard(TName name) => events.GetValueOrDefault(name) != null;

    /// <summary>Calls all callbacks of a name. One that throws ends the dispatch, and the error reaches the caller.</summary>
    public void Dispatch(TName name, object? payload)
    {
        if (events.TryGetValue(name, out var chain)) chain?.Invoke(payload);
    }

    /// <summary>
    /// Has the name's current callbacks called by the next <see cref="LocalUpdate"/>. They get name and payload, in an array.
    /// </summary>
    public void DispatchLate(TName name, object? payload)
    {
        if (events.TryGetValue(name, out var chain)) queue.Add((chain, [name, payload]));
    }

    /// <summary>Calls what is queued, in order; what is queued meanwhile waits for the next time.</summary>
    public virtual void LocalUpdate()
    {
        if (queue.Count == 0) return;
        var due = queue;
        queue = [];
        foreach (var (chain, args) in due) chain?.Invoke(args);
    }

    public void RemoveAllListener()
    {
        queue.Clear();
        events.Clear();
    }
}
