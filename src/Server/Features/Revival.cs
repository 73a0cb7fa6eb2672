using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Sells second chances in fights.</summary>
sealed class Revival : Feature
{
    [Handles(Protocol.Subdrys.proto_mod, Protocol.Subdrys.proto_subdry_revive)]
    void Revive() => Player.Pay([new(Goods.Diamonds, Tables.Number(SundryRows.RevivalPrice))], SourceType.Revival);
}
