using System.Text.Json.Nodes;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Listens to the server. Its answers and pushes come over the event bus as JSON; here they arrive as records, with the
/// request that they belong to.
/// </summary>
public static class Answers
{
    public static void On<T>(string key, Action<T> handle) => Listen(key, data => handle(Json.Read<T>(data)));

    /// <summary>Handles an answer or a push that says nothing but "done".</summary>
    public static void On(string key, Action handle) => Listen(key, _ => handle());

    /// <summary>Handles the answer to a request of ours. Most say nothing but "done": the request tells what has changed.</summary>
    public static void To<TRequest>(string key, Action<TRequest> handle) where TRequest : class => Listen(key, data =>
    {
        if (GameNetWork.instance.Notes.Of<TRequest>(data) is { } asked) handle(asked);
    });

    public static void To<TRequest, T>(string key, Action<TRequest, T> handle) where TRequest : class => Listen(key, data =>
    {
        if (GameNetWork.instance.Notes.Of<TRequest>(data) is { } asked) handle(asked, Json.Read<T>(data));
    });

    /// <summary>Whether a request of a kind is still unanswered. Callers don't send another one meanwhile.</summary>
    public static bool Awaits<TRequest>() where TRequest : class => GameNetWork.instance.Notes.Pending<TRequest>().Any();

    /// <summary>
    /// Handles the failure of a request of ours: the server refused it, and the player reads why, or the connection broke
    /// before the answer. Undo here what was done ahead of the answer.
    /// </summary>
    public static void Refused<TRequest>(Action<TRequest> handle) => EventManager.AddListener(EventName.RequestRefused, IfRefused(handle));

    /// <summary>Does the same for a request without a record of its own, by the key of its answer.</summary>
    public static void Refused(string key, Action handle) => EventManager.AddListener(EventName.RequestRefused, IfRefused(key, handle));

    internal static Action<object?> IfRefused<TRequest>(Action<TRequest> handle) => request =>
    {
        if (((SendBaseNetInfo)request!).proto_data is TRequest asked) handle(asked);
    };

    internal static Action<object?> IfRefused(string key, Action handle) => request =>
    {
        if (request is SendBaseNetInfo asked && Protocol.Key(asked.proto_mod, asked.proto_id) == key) handle();
    };

    static void Listen(string key, Action<JsonObject> handle) => EventManager.AddListener(key, data => handle((JsonObject)data!));
}
