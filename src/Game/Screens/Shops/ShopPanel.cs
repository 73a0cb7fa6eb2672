using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Shops, a tab each, and a daily gift. The server says what is on a shelf, and until when; the screen asks for one shop at a
/// time. Diamonds are sold for money and need no request.
/// </summary>
public sealed class ShopPanel : BasePannel
{
    /// <summary>The id of the shop to open; without one, the first opens.</summary>
    public sealed record OpenData(int Id);

    const int Market = 2, Temple = 3, Diamonds = 4, Ring = 5, NewGoods = 4114;

    /// <summary>Seconds to wait before asking again, even if the shelf's time is up.</summary>
    const int Patience = 5;

    /// <summary>The tray's height: down to the buttons for new goods or, without them, to the bottom of the window.</summary>
    const float WithButtons = 1034, WithoutButtons = 1212;

    readonly List<shop_type> shops =
        [.. shop_type.All.Where(row => row is { module: ShopOffers.TabOfShop, hide: 0 }).OrderBy(row => row.sort)];
    UICircularScrollView list = null!;
    List<shop_goods> shelf = [];

    /// <summary>The shop in view, and the one chosen last, which comes into view with the server's answer.</summary>
    shop_type shop = null!, chosen = null!;

    /// <summary>Seconds until a shelf may be asked for again, and the angle at which the gift rests.</summary>
    int askAgainIn;
    float rest;

    /// <summary>Seconds until the shop has more to buy: other goods, or new limits.</summary>
    int Left => Player.shopData.shop_id == shop.id ? (int)Math.Max(0, Player.ShopChangesAt - GameHelp.GetCurrentTimeStamp()) : 0;

    static itemInfo Gift => sundry.Goods(SundryRows.DailyGift)[0];

    protected override void OnCreated()
    {
        rest = FindGo("gift").LocalAngle;
        list = FindUICircularScrollView("things/propScrollView");
        list.Init<ShopPropItem>((cell, i) => cell.Show(shelf[i]));
        Press("closeBtn", OnClose);
        Press("gift", TakeGift);
        Press("things/btnRefresh", () => GameUIManager.Open(UIModule.RefreshShopNoticePanel, shop, layerName));
        Press("refresh/btnAd", () => ShopRefreshes.WatchAdvert(shop));
        Press("refresh/btnFree", () => ShopRefreshes.TakeFree(shop));
        Press("refresh/btnDiamond", () => ShopRefreshes.Pay(shop));
        Hear(EventName.RefreshShopGoodsEvent, ShowShelf);
        Hear([EventName.BuyShopPropEvent, EventName.PropChange, EventName.CoinChange, EventName.DiamondChange, EventName.PlayerLevelUp],
            Refresh);
        Hear([EventName.CollectedShopDailyReward, EventName.RefreshShopBaseData], ShowGift);
        // A new day may have begun: it brings free refreshes and new limits.
        Hear(EventName.RefreshShopBaseData, Ask);
        Every(1, CountDown);
        Every(4, Wobble);
    }

    public override void OnInitData(object? datas)
    {
        var shopPanelOpenData = datas as OpenData;
        chosen = shops.Find(row => row.id == shopPanelOpenData?.Id) ?? shops[0];
    }

    public override void OnEnable()
    {
        Enter();
        ShowShelf();
        Ask();
        ShowGift();
    }

    public override void SwitchLanguages() => Refresh();

    void ChooseByHand(shop_type next)
    {
        if (next.id == Diamonds) GameHelp.OpenFunctionPanelConfig(Openings.DiamondShop, () => Choose(next));
        else Choose(next);
    }

    void Choose(shop_type next)
    {
        chosen = next;
        if (next.id == Diamonds) Enter();
        else Ask();
    }

    void Enter()
    {
        shop = chosen;
        Find<Purse>("purse").Show(Goods.Gold, Goods.Diamonds,
            shop.id switch { Market or Ring => Goods.RingMedals, Temple => Goods.Iron, _ => Goods.Stamina });
        shelf = [];
        list.ResetContentRect();
        Refresh();
    }

    void Ask()
    {
        askAgainIn = Patience;
        if (chosen.id != Diamonds) Net.SendGetShopInfo(chosen.id);
    }

    void ShowShelf()
    {
        // The answer may belong to a tab that was left meanwhile.
        if (Player.shopData.shop_id != chosen.id) return;
        if (shop != chosen) Enter();
        shelf = [.. Player.shopData.goods_obj_list.Select(goods => shop_goods.Get(goods.goods_id)).OfType<shop_goods>()
            .OrderBy(row => row.sort)];
        Refresh();
    }

    void Refresh()
    {
        FindGo("tabs").ShowCells<ShopTabItem, shop_type>(shops, (tab, row) =>
        {
            tab.Chosen = ChooseByHand;
            tab.Show(row, row == shop);
        });
        bool changes = shop.paid_times > 0;
        FindRectTransform("tray").Height = changes ? WithButtons : WithoutButtons;
        list.Box.Height = (changes ? WithButtons : WithoutButtons) - 106;
        SetActive("things", shop.id != Diamonds);
        SetActive("diamondScrollView", shop.id == Diamonds);
        SetActive("things/btnRefresh", changes);
        SetActive("refresh", changes);
        list.ShowListKeepPosition(shelf.Count);
        SetText("things/across/txtTimeTip", Text(NewGoods, "").Trim());
        ShowTime();
        if (changes) ShowChanges();
    }

    void ShowChanges()
    {
        var (free, forAdverts, paid) = Player.shopData.shop_id == shop.id ? ShopOffers.Changes(shop, Player.shopData) : default;
        SetText("refresh/btnAd/price/txtAdNum", $"{forAdverts}/{shop.advertise_times}");
        FindButton("refresh/btnAd").Interactable = forAdverts > 0;
        SetActive("refresh/btnFree", free > 0);
        SetActive("refresh/btnDiamond", free == 0);
        SetText("refresh/btnFree/across/txtLeft", $"{free}/{shop.free_times}");
        SetText("refresh/btnDiamond/across/txtLeft", $"{paid}/{shop.paid_times}");
        FindButton("refresh/btnDiamond").Interactable =
            this.ShowPrice("refresh/btnDiamond/across/node/price", new itemInfo(shop.cost[0], shop.cost[1])) && paid > 0;
    }

    void CountDown()
    {
        askAgainIn--;
        ShowTime();
        if ((Left == 0 || shop != chosen) && askAgainIn <= 0) Ask();
    }

    void ShowTime() => SetText("things/across/txtTime", GameHelp.FormatCountdown(Left, showSeconds: true));

    void ShowGift()
    {
        var cell = Find<ItemCell>("gift");
        cell.Show(Gift.id, Gift.num);
        cell.Received = Player.shopBaseData.daily_reward_collected;
        cell.RedDot = !Player.shopBaseData.daily_reward_collected;
    }

    void TakeGift()
    {
        if (Player.shopBaseData.daily_reward_collected) GameHelp.ShowPropTip(Gift.id);
        else Net.SendShopCollectDailyReward();
    }

    /// <summary>Draws attention to a gift that waits.</summary>
    void Wobble()
    {
        const int swings = 4;
        if (Player.shopBaseData.daily_reward_collected) return;
        var gift = FindGo("gift");
        var wobble = gift.Stage.Tweens.Sequence(gift);
        for (int i = 0; i < swings; i++)
        {
            float angle = 15 * MathF.Pow(0.7f, i);
            wobble.Append(gift.TurnTo(rest + angle, 0.1).Ease(Ease.InOutSine)).Append(gift.TurnTo(rest - angle, 0.1).Ease(Ease.InOutSine));
        }
        wobble.Append(gift.TurnTo(rest, 0.1).Ease(Ease.OutSine));
    }
}
