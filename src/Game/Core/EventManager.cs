namespace Starstack.Game;

/// <summary>
/// The game's event bus, which carries the events of <see cref="EventName"/>. Server messages use it as well, each named by
/// its module number followed by its operation number.
/// </summary>
public sealed class EventManager : MonoSingleton<EventManager>
{
    readonly EventDispatcher<string> dispatcher = new();
    readonly HashSet<(string, Delegate)> hearing = [];

    public static void AddListener(string name, Action<object?> callback) => Instance.dispatcher.AddListener(name, callback);

    /// <summary>Adds a method for good, but only once. Its callback is new each time, so the method itself is remembered.</summary>
    public static void Hear(string name, Delegate method, Action<object?> callback)
    {
        if (Instance.hearing.Add((name, method))) AddListener(name, callback);
    }

    public static void RemoveListener(string name, Action<object?> callback)
    {
        // At the game's end the bus may go before its listeners.
        if (Exists) Instance.dispatcher.RemoveListener(name, callback);
    }

    public static bool IsHeard(string name) => Instance.dispatcher.IsHeard(name);

    public static void Dispatch(string name, object? payload = null) => Instance.dispatcher.Dispatch(name, payload);
}
