using System.Text.Json.Nodes;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Listening to the server. Its answers and pushes come over the event bus as the tree of their data; here they arrive as
/// records, and with the request that they belong to.
/// </summary>
public static class Answers
{
    public static void On<T>(string key, Action<T> handle) => Listen(key, data => handle(Json.Read<T>(data)));

    /// <summary>One that says nothing but "done".</summary>
    public static void On(string key, Action handle) => Listen(key, _ => handle());

    /// <summary>The answer to a request of ours. Most say nothing but "done": what was asked for tells what has changed.</summary>
    public static void To<TRequest>(string key, Action<TRequest> handle) where TRequest : class => Listen(key, data =>
    {
        if (GameNetWork.instance.Notes.Of<TRequest>(data) is { } asked) handle(asked);
    });

    public static void To<TRequest, T>(string key, Action<TRequest, T> handle) where TRequest : class => Listen(key, data =>
    {
        if (GameNetWork.instance.Notes.Of<TRequest>(data) is { } asked) handle(asked, Json.Read<T>(data));
    });

    static void Listen(string key, Action<JsonObject> handle) => EventManager.AddListener(key, data => handle((JsonObject)data!));
}
