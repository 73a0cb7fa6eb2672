namespace Starstack.Engine;

/// <summary>
/// What a control calls when it is used: in order, one call for each equal callback, so that a screen which binds its
/// buttons each time it opens still buys once. Changes made during a call count from the next one. A call that fails is
/// logged and keeps no other from its turn.
/// </summary>
public sealed class Listeners
{
    Action[] calls = [];

    public int Count => calls.Length;

    public void Add(Action call)
    {
        if (Array.IndexOf(calls, call) < 0) calls = [.. calls, call];
    }

    public void Remove(Action call) => calls = Array.FindAll(calls, c => c != call);

    public void Clear() => calls = [];

    public void Raise()
    {
        foreach (var call in calls) Stage.Current.Guard(call);
    }
}

/// <inheritdoc cref="Listeners"/>
public sealed class Listeners<T>
{
    Action<T>[] calls = [];

    public int Count => calls.Length;

    public void Add(Action<T> call)
    {
        if (Array.IndexOf(calls, call) < 0) calls = [.. calls, call];
    }

    public void Remove(Action<T> call) => calls = Array.FindAll(calls, c => c != call);

    public void Clear() => calls = [];

    public void Raise(T value)
    {
        foreach (var call in calls) Stage.Current.Guard(call, value);
    }
}
