using Starstack.Tables;

namespace Starstack.Game;

/// <summary>More tries of a side mode: how often they can still be had today, for an advert and for diamonds.</summary>
/// <param name="Buy">Asks the server for one more try, given what it is paid with.</param>
public sealed record TicketOffer(gameplay_manage Rules, int AdvertsLeft, int PurchasesLeft, Action<int> Buy)
{
    /// <summary>Says that there are no more today.</summary>
    public const int NoneToBuy = 7013;

    public bool IsOpen => AdvertsLeft + PurchasesLeft > 0;

    /// <summary>What a purchase costs without an advert.</summary>
    public itemInfo Price => new(Rules.purchase_cost.At(0), Rules.purchase_cost.At(1));

    /// <summary>"2/5"; red when nothing is left.</summary>
    public static string LeftOf(int left, int most) => left > 0 ? $"{left}/{most}" : $"{left}/{most}".InRed();

    /// <summary>Opens the dialog that sells tries of a mode, above the asking screen, unless there are no more today.</summary>
    public static bool OpenShop(int mode)
    {
        if (!Of(mode).IsOpen) return false;
        var place = campaign_ui.All.First(row => row.function_id == mode);
        var shop = mode switch
        {
            Openings.Trials => UIModule.TempleBuyPannel,
            Openings.Expedition => UIModule.LevelExpeditionBuyPannel,
            Openings.Arena => UIModule.ArenaBuyPanel,
            _ => UIModule.BuyPanel,
        };
        GameUIManager.Open(shop, place, UIManager.instance.InFront(shop.Layer));
        if (mode is Openings.CoinCopy or Openings.ExperienceCopy) EventName.CopyShopEvent.Raise(place.level_type);
        return true;
    }

    /// <summary>Opens that dialog for players who ask for more, or says that there are no more.</summary>
    public static void Ask(int mode)
    {
        if (!OpenShop(mode)) GameHelp.ShowTip(NoneToBuy);
    }

    /// <summary>What a mode still offers today.</summary>
    public static TicketOffer Of(int mode)
    {
        var rules = gameplay_manage.Get(mode)!;
        switch (mode)
        {
            case Openings.Tower:
                var tower = TowerData.Instance.TowerMainData;
                return new(rules, tower.left_ad_buy_times, tower.left_diamond_buy_times, Net.SendBuyTicket);
            case Openings.Trials:
                var trials = Player.templeTrialsInfo;
                return new(rules, trials.left_ad_buy_times, trials.left_diamond_buy_times, Net.SendTempleTrialsBuyTicket);
            case Openings.Expedition:
                var walk = Walk;
                return new(rules, walk.left_ad_buy_times, walk.left_diamond_buy_times, Net.SnedExpeditionBuyCatfood);
            case Openings.Arena:
                var arena = Arena.NetArenaInfo;
                return new(rules, arena.left_ad_buy_times, arena.left_pay_buy_times, PvpManager.instance.pvpNet.SendArenaBuyTickets);
            default:
                int kind = CopySteps.Kind(mode);
                var copy = State.addChallenge[kind].FirstOrDefault() ?? new();
                return new(rules, copy.left_ad_buy_times, copy.left_diamond_buy_times, paidWith =>
                    Net.SendDaiyCopyBuytimes(kind, paidWith));
        }
    }
}
