using System.Text.Json.Nodes;
using Starstack.Tables;

namespace Starstack.Game.Tests;

/// <summary>Server messages, delivered without a server.</summary>
static class Wire
{
    /// <summary>Delivers an answer to a request, or a push if the request is 0.</summary>
    public static void Deliver(string key, object data, int request = 0)
    {
        var tree = (JsonObject)Json.ToNode(data)!;
        tree["reqId"] = request;
        EventManager.Dispatch(key, tree);
        GameNetWork.instance.Notes.Drop(request);
    }
}
