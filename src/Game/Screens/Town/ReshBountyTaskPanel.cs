using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Sells new missions, for gold or diamonds, in place of those that nobody has taken.</summary>
public sealed class ReshBountyTaskPanel : BountyOffer
{
    const int Title = 7460, WhatChanges = 7466;

    protected override void UpdateUI()
    {
        titleText.Text = Text(Title);
        desText.Text = Text(WhatChanges);
        adNumText.Text = LeftOf(Board.left_coin_refresh_times, Bounties.GoldLimit);
        costNumText.Text = "";
        ShowPrice(adButtonText, PriceOf(Bounties.NewForGold));
        adButtonText.Text = "<sprite=gold> " + adButtonText.Text;
        ShowPrice(costButtonText, PriceOf(Bounties.NewForDiamonds));
    }

    public override void OnAd() => Change(Board.left_coin_refresh_times, Bounties.NewForGold, BuyWith.Gold);

    public override void OnCost() => Change(1, Bounties.NewForDiamonds, BuyWith.Diamonds);

    /// <summary>Asks for new missions, unless some are on their way: players don't pay to replace those they haven't seen.</summary>
    void Change(int left, int price, int paidWith)
    {
        if (!CanBuy(left, PriceOf(price))) return;
        if (!Answers.Awaits<TownBountyRefreshType>()) Ask(() => Net.SendTownBountyRefreshType(paidWith));
        OnClose();
    }
}
