using Starstack.Tables;

namespace Starstack.Game;

/// <summary>More cat food for the expedition.</summary>
public sealed class LevelExpeditionBuyPannel : TicketBuyPanel
{
    const int ManyMore = 7195;

    protected override int Mode => Openings.Expedition;

    protected override ADPalcementType? Advert => ADPalcementType.ExpeditionCatfood;

    protected override string Explain(gameplay_manage rules) => Text(ManyMore, rules.buy_number, GameHelp.GetItemName(rules.ticket));
}
