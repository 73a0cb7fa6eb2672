namespace Starstack.Game;

/// <summary>
/// The game's event bus, below the events of <see cref="EventName"/>. Server messages come over it
/// as well, under module and operation number written one after the other.
/// </summary>
public sealed class EventManager : MonoSingleton<EventManager>
{
    readonly EventDispatcher<string> dispatcher = new();

    public static void AddListener(string name, Action<object?> callback) => Instance.dispatcher.AddListener(name, callback);

    public static void RemoveListener(string name, Action<object?> callback)
    {
        // At the game's end listeners may go after the bus.
        if (Exists) Instance.dispatcher.RemoveListener(name, callback);
    }

    public static bool IsHeard(string name) => Instance.dispatcher.IsHeard(name);

    public static void Dispatch(string name, object? payload = null) => Instance.dispatcher.Dispatch(name, payload);
}
