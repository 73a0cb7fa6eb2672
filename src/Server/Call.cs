using System.Text.Json;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>A request as it came over the wire.</summary>
sealed record Call(int Id, int Module, int Operation, JsonElement Data)
{
    /// <summary>
    /// Whether the request only reads state, or signs in. The first operation of each module does, except for developers' commands
    /// and the heartbeat, which pushes what time has changed. A few still give or take goods, see <see cref="Player.HasTraded"/>.
    /// </summary>
    public bool OnlyReads => Operation == 1010 && Module is not (Protocol.GameWay.proto_mod or Protocol.GM.proto_mod);

    public bool Is(int module, int operation) => Module == module && Operation == operation;
}
