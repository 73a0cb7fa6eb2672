using System.Text.Json;

namespace Starstack.Server;

/// <summary>A request as it came over the wire.</summary>
sealed record Call(int Id, int Module, int Operation, JsonElement Data)
{
    public bool Is(int module, int operation) => Module == module && Operation == operation;
}
