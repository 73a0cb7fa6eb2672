namespace Starstack.Game;

/// <summary>An event that says all by happening.</summary>
public sealed class Event(string name) : GameEvent(name)
{
    public void Raise() => EventManager.Dispatch(Name);
}

/// <summary>An event that brings something along.</summary>
public sealed class Event<T>(string name) : GameEvent(name)
{
    public void Raise(T what)
    {
        // Most are heard by nobody, and fights raise many: then numbers aren't boxed.
        if (EventManager.IsHeard(Name)) EventManager.Dispatch(Name, what);
    }

    /// <inheritdoc cref="GameEvent.Hear"/>
    public void Hear(Action<T> act) => EventManager.Hear(Name, act, what => act((T)what!));
}
