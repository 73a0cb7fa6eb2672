using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Codes that the operator gives away: each brings its gifts once.</summary>
sealed class GiftCodes : Feature
{
    public List<string> used = [];

    [Handles(Protocol.CdKey.proto_mod, Protocol.CdKey.proto_Send_cdkey)]
    GetCdkeyExchangeInfo Redeem(CdkeyExchange ask)
    {
        var gift = Player.World.Settings.GiftCodes.FirstOrDefault(gift =>
            string.Equals(gift.Code, ask.cdkey?.Trim(), StringComparison.OrdinalIgnoreCase)).OrUnknown();
        Refuse.Unless(!used.Contains(gift.Code), Refusal.AlreadyTaken);
        used.Add(gift.Code);
        Player.Give(gift.Gifts, SourceType.GiftCode);
        return new() { item_list = [.. gift.Gifts] };
    }
}
