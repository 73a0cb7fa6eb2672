namespace Starstack.Engine;

/// <summary>
/// The callbacks of a control, called in order. Equal ones are added only once, so a screen that binds its buttons each
/// time it opens still buys once. Changes made during a call take effect from the next one. A callback that fails is
/// logged, and the rest still run.
/// </summary>
public abstract class ListenerList<TCall> where TCall : Delegate
{
    private protected TCall[] Calls { get; private set; } = [];

    public void Add(TCall call)
    {
        if (Array.IndexOf(Calls, call) < 0) Calls = [.. Calls, call];
    }

    public void Remove(TCall call) => Calls = Array.FindAll(Calls, c => c != call);

    public void Clear() => Calls = [];
}

/// <inheritdoc/>
public sealed class Listeners : ListenerList<Action>
{
    public void Raise()
    {
        foreach (var call in Calls) Stage.Current.Guard(call);
    }
}

/// <inheritdoc/>
public sealed class Listeners<T> : ListenerList<Action<T>>
{
    public void Raise(T value)
    {
        foreach (var call in Calls) Stage.Current.Guard(call, value);
    }
}
