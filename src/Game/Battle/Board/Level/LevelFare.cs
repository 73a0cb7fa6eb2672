using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What another fight of a kind costs: stamina in the campaign, a ticket everywhere else.</summary>
/// <param name="Mode">The side mode whose ticket it is; 0 for the campaign.</param>
public sealed record LevelFare(int Item, int Price, int Mode = 0)
{
    const int NotEnough = 1011, Tries = 2047;

    public int Left => Mode == 0 ? StaminaSystem.Free : GameHelp.GetPropNum(Item);

    /// <summary>A ticket of a side mode.</summary>
    public static LevelFare Ticket(int mode) =>
        gameplay_manage.Get(mode) is { } rules ? new(rules.ticket, rules.ticket_cost, mode) : new(0, 0);

    /// <summary>Whether the player has enough. If not, they are offered more, or told so if there is no more today.</summary>
    public bool CanPay()
    {
        if (Left >= Price) return true;
        if (!OpenShop()) GameHelp.ShowTip(NotEnough, Text(Tries));
        return false;
    }

    bool OpenShop()
    {
        if (Mode != 0) return TicketOffer.OpenShop(Mode);
        var stamina = StaminaSystem.Instance;
        if (stamina.adEnergLimitCount + stamina.diamondEnergLimitCount <= 0) return false;
        GameUIManager.Open(UIModule.EnergUI);
        return true;
    }
}
