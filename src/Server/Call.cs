using System.Text.Json;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>A request as it came over the wire.</summary>
sealed record Call(int Id, int Module, int Operation, JsonElement Data)
{
    /// <summary>
    /// Only asks how things are, or signs in. That is the first operation of each module, except for the heartbeat, which tells
    /// what time has changed, and developers' commands.
    /// </summary>
    public bool Looks => Operation == 1010 && Module is not (Protocol.GameWay.proto_mod or Protocol.GM.proto_mod);

    public bool Is(int module, int operation) => Module == module && Operation == operation;
}
