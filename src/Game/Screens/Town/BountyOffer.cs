using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Base of the bounty hall's pop-ups: each sells one thing in two ways, the second of them for diamonds.</summary>
public abstract class BountyOffer : CommonTipBoxBuyPanel
{
    protected static TownBountyGetInfo Board => Town.townBountyGetInfo;

    protected override void OnCreated()
    {
        base.OnCreated();
        Press("Bg", OnClose);
        Hear([EventName.UpdataBountyHero, EventName.ReshBountyTickUI, EventName.CoinChange, EventName.DiamondChange,
            EventName.RequestRefused], OnEnable);
    }

    public sealed override void OnEnable()
    {
        LockButtons(false);
        UpdateUI();
    }

    protected abstract void UpdateUI();

    /// <summary>The price in a row of <see cref="sundry"/>.</summary>
    protected static itemInfo PriceOf(int row) =>
        (sundry.Get(row)?.parameter_3).Items().FirstOrDefault() ?? new itemInfo(Goods.Diamonds, 0);

    protected static string LeftOf(int left, int row) => TicketOffer.LeftOf(left, sundry.Number(row));

    /// <summary>Shows a price, red while the player has too little for it.</summary>
    protected static void ShowPrice(Label label, itemInfo price)
    {
        label.Text = price.num.ToFormattedString();
        label.Color = PriceTag.ColourOf(GameHelp.CanAfford(price));
    }

    /// <summary>Whether something can be had; if not, says why.</summary>
    /// <param name="left">How often it can still be had today.</param>
    protected static bool CanBuy(int left, itemInfo? price = null)
    {
        if (left <= 0) GameHelp.ShowTip(TicketOffer.NoneToBuy);
        else if (price == null || GameHelp.CanAfford(price)) return true;
        else GameHelp.ShowPropLanguageTip(price.id);
        return false;
    }

    protected void Ask(Action send)
    {
        LockButtons(true);
        send();
    }

    protected void WatchAndAsk(Action send) => SDKManager.Instance.WatchAd(ADPalcementType.BattleCountBuy, () => Ask(send));
}
