using Starstack.Tables;

namespace Starstack.Game;

/// <summary>More tickets for the arena.</summary>
public sealed class ArenaBuyPanel : TicketBuyPanel
{
    protected override int Mode => Openings.Arena;
    protected override ADPalcementType? Advert => null;
}
