using System.Text.Json.Nodes;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The requests that wait for answers. Answers don't repeat what was asked: listeners find their request here by the id
/// that every answer carries.
/// </summary>
public sealed class RequestNotes
{
    readonly Dictionary<int, SendBaseNetInfo> requests = [];

    public void Keep(SendBaseNetInfo request) => requests[request.req_id] = request;

    /// <summary>The request that an answer belongs to; nothing for what the server sends unasked.</summary>
    public T? Of<T>(JsonObject answer) where T : class => requests.GetValueOrDefault((int?)answer["reqId"] ?? 0)?.proto_data as T;

    /// <summary>All pending requests of a kind.</summary>
    public IEnumerable<T> Pending<T>() where T : class => requests.OrderBy(r => r.Key).Select(r => r.Value.proto_data).OfType<T>();

    /// <summary>Forgets a request that has been answered.</summary>
    public void Drop(int reqId) => requests.Remove(reqId);

    /// <summary>
    /// Reports to the sender of a request, in the next frame, that it has failed, or that its result will never be known.
    /// </summary>
    public void Refuse(int reqId)
    {
        if (requests.Remove(reqId, out var request)) Stage.Current.Post(() => EventName.RequestRefused.Raise(request));
    }

    public void RefuseAll()
    {
        foreach (int id in requests.Keys.ToArray()) Refuse(id);
    }
}
