namespace Starstack.Game;

/// <summary>An event without data.</summary>
public sealed class Event(string name) : GameEvent(name)
{
    public void Raise() => EventManager.Dispatch(Name);
}

/// <summary>An event with data.</summary>
public sealed class Event<T>(string name) : GameEvent(name)
{
    public void Raise(T what)
    {
        // Fights raise many events without listeners: this saves boxing their numbers.
        if (EventManager.IsHeard(Name)) EventManager.Dispatch(Name, what);
    }

    /// <inheritdoc cref="GameEvent.Hear"/>
    public void Hear(Action<T> act) => EventManager.Hear(Name, act, what => act((T)what!));
}
