using System.Text.Json.Nodes;

namespace Starstack.Game;

/// <summary>
/// The requests whose answers are awaited. Answers don't repeat what was asked: a listener finds its request here by the
/// id that every answer carries, so that a refusal in between shifts nothing.
/// </summary>
public sealed class RequestNotes
{
    readonly Dictionary<int, object> requests = [];

    public void Keep(int reqId, object request) => requests[reqId] = request;

    /// <summary>The request that an answer belongs to; nothing for what the server sends unasked.</summary>
    public T? Of<T>(JsonObject answer) where T : class => requests.GetValueOrDefault((int?)answer["reqId"] ?? 0) as T;

    /// <summary>All awaited requests of a kind.</summary>
    public IEnumerable<T> Pending<T>() where T : class => requests.OrderBy(r => r.Key).Select(r => r.Value).OfType<T>();

    public void Drop(int reqId) => requests.Remove(reqId);

    public void Clear() => requests.Clear();
}
