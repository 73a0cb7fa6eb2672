using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Sells more tries of a side mode. The server's answer shows what was bought.</summary>
public abstract class TicketBuyPanel : CommonTipBoxBuyPanel
{
    const int Title = 7011, OneMore = 7012, Free = 3612, NoMoreToday = 1515;

    /// <summary>The side mode (<see cref="gameplay_manage"/>) whose tries are sold.</summary>
    protected abstract int Mode { get; }

    /// <summary>The advert to watch for one more; null if none has to be watched.</summary>
    protected virtual ADPalcementType? Advert => ADPalcementType.BattleCountBuy;

    /// <summary>Whether to say which of the two ways to buy is used up.</summary>
    protected virtual bool NamesWhatIsUsedUp => false;

    protected virtual string Explain(gameplay_manage rules) => Text(OneMore, GameHelp.GetItemName(rules.ticket));

    TicketOffer Offer => TicketOffer.Of(Mode);

    protected override void OnCreated()
    {
        base.OnCreated();
        Hear([EventName.ReshCampaignPanel, EventName.DiamondChange, EventName.RequestRefused], Refresh);
    }

    public override void OnEnable() => Refresh();

    public override void SwitchLanguages() => Refresh();

    void Refresh()
    {
        var offer = Offer;
        var (rules, price) = (offer.Rules, offer.Price);
        titleText.Text = Text(Title);
        desText.Text = Explain(rules);
        adButtonText.Text = Advert == null ? Text(Free) : AdvertButton.Word;
        costButtonText.Text = $"{price.num}";
        costButtonText.Color = PriceTag.ColourOf(GameHelp.CanAfford(price));
        adNumText.Text = TicketOffer.LeftOf(offer.AdvertsLeft, rules.ad_times);
        costNumText.Text = TicketOffer.LeftOf(offer.PurchasesLeft, rules.buy_times);
        LockButtons(false);
    }

    public override void OnAd()
    {
        if (!IsLeft(Offer.AdvertsLeft, adButtonText.Text)) return;
        if (Advert is { } placement) SDKManager.Instance.WatchAd(placement, () => Buy(BuyWith.Advert));
        else Buy(BuyWith.Advert);
    }

    public override void OnCost()
    {
        var price = Offer.Price;
        if (!IsLeft(Offer.PurchasesLeft, GameHelp.GetItemName(price.id))) return;
        if (GameHelp.CanAfford(price)) Buy(BuyWith.Diamonds);
        else GameHelp.OpenPropWherePanel(price.id);
    }

    bool IsLeft(int times, string what)
    {
        if (times <= 0) GameHelp.ShowTip(NamesWhatIsUsedUp ? LangageContent.Named(what, Text(NoMoreToday)) : Text(NoMoreToday));
        return times > 0;
    }

    void Buy(int paidWith)
    {
        LockButtons(true);
        Offer.Buy(paidWith);
    }
}
