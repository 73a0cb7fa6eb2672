using System.Text.Json.Nodes;
using Starstack.Tables;

namespace Starstack.Server.Tests;

/// <summary>What came back for a request: the reply, and all that was pushed before it.</summary>
public sealed record Answer(int Code, JsonObject Data, List<(int Module, int Operation, JsonObject Data)> Pushes)
{
    public T Read<T>() => Json.Read<T>(Data);

    public IEnumerable<T> Pushed<T>(int module, int operation) =>
        Pushes.Where(push => push.Module == module && push.Operation == operation).Select(push => Json.Read<T>(push.Data));
}
