using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Sells a note for one more mission.</summary>
public sealed class BountyBuyTicket : BountyOffer
{
    const int OneMore = 7012;

    protected override void UpdateUI()
    {
        var name = titleText.Text = GameHelp.GetItemName(Bounties.Paper);
        desText.Text = Text(OneMore, name);
        adButtonText.Text = AdvertButton.Word;
        adNumText.Text = TicketOffer.LeftOf(Board.left_ad_buy_times, TownDataManger.AdvertsOfAVisit);
        costNumText.Text = LeftOf(Board.left_diamond_buy_times, Bounties.PurchaseLimit);
        ShowPrice(costButtonText, PriceOf(Bounties.PaperPrice));
    }

    public override void OnAd()
    {
        if (CanBuy(Board.left_ad_buy_times)) WatchAndAsk(() => Net.SendTownBountyBuyType(BuyWith.Advert));
    }

    public override void OnCost()
    {
        if (CanBuy(Board.left_diamond_buy_times, PriceOf(Bounties.PaperPrice))) Ask(() => Net.SendTownBountyBuyType(BuyWith.Diamonds));
    }
}
