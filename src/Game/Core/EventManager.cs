namespace Starstack.Game;

/// <summary>
/// The game's event bus, below the events of <see cref="EventName"/>. Server messages come over it
/// as well, under module and operation number written one after the other.
/// </summary>
public sealed class EventManager : MonoSingleton<EventManager>
{
    readonly EventDispatcher<string> dispatcher = new();
    readonly HashSet<(string, Delegate)> hearing = [];

    public static void AddListener(string name, Action<object?> callback) => Instance.dispatcher.AddListener(name, callback);

    /// <summary>Has a method called for good by way of a callback. That is made anew each time, so the method itself says whether it hears already.</summary>
    public static void Hear(string name, Delegate method, Action<object?> callback)
    {
        if (Instance.hearing.Add((name, method))) AddListener(name, callback);
    }

    public static void RemoveListener(string name, Action<object?> callback)
    {
        // At the game's end listeners may go after the bus.
        if (Exists) Instance.dispatcher.RemoveListener(name, callback);
    }

    public static bool IsHeard(string name) => Instance.dispatcher.IsHeard(name);

    public static void Dispatch(string name, object? payload = null) => Instance.dispatcher.Dispatch(name, payload);
}
