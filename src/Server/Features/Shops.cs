using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>Shops: a daily gift, and shelves of goods whose limits and refreshes start over each day or week.</summary>
sealed partial class Shops : Feature
{
    const int ByDay = 1, ByWeek = 3, Hour = 3600;

    /// <summary>What is in a shop, until when, and how often it was changed today.</summary>
    public sealed class Shelf
    {
        public int free, adverts, paid;
        public long until;
        public List<int> goods = [];
    }

    public bool giftTaken;
    public Dictionary<int, Shelf> shelves = [];

    /// <summary>How much of each limited good was bought since its limit began.</summary>
    public Dictionary<int, int> taken = [];

    protected override void NewDay()
    {
        giftTaken = false;
        starterPack.logined_days++;
        foreach (var shelf in shelves.Values) (shelf.free, shelf.adverts, shelf.paid) = (0, 0, 0);
        foreach (int id in taken.Keys.ToList())
            if (Tables.Get<shop_goods>(id) is not { } row || row.limit_cycle == ByDay || row.limit_cycle == ByWeek && IsNewWeek)
                taken.Remove(id);
    }

    public override void PushState()
    {
        Player.Push(Shop.proto_mod, Shop.proto_shop_base_info, Info());
        Player.Push(NewbieGift.proto_mod, NewbieGift.proto_newbie_gift_get_info, starterPack);
    }

    public override void PushMissed()
    {
        PushState();
        Player.Push(RechargeShop.proto_mod, RechargeShop.proto_recharge_shop_get_info, ForMoney());
    }

    [Handles(Shop.proto_mod, Shop.proto_shop_base_info)]
    ShopBaseInfo Info() => new() { daily_reward_collected = giftTaken };

    [Handles(Shop.proto_mod, Shop.proto_shop_collect_daily_reward)]
    void TakeGift()
    {
        Refuse.Unless(!giftTaken, Refusal.AlreadyTaken);
        giftTaken = true;
        Player.Give(Tables.Goods(SundryRows.DailyGift), SourceType.DailyRewardClaim);
    }

    [Handles(Shop.proto_mod, Shop.proto_shop_get_info)]
    ShopChangeInfo Look(ShopGetInfo ask)
    {
        var (row, shelf) = Open(ask.shop_id);
        return new() { shop_obj = InfoOf(row, shelf) };
    }

    [Handles(Shop.proto_mod, Shop.proto_shop_refresh_shop)]
    ShopChangeInfo Refresh(ShopRefresh ask)
    {
        var (row, shelf) = Open(ask.shop_id);
        var (free, forAdverts, paid) = ShopOffers.Changes(row, InfoOf(row, shelf));
        Refuse.Unless(ask.refresh_type switch
        {
            MoreFor.Nothing => free,
            MoreFor.Advert => forAdverts,
            MoreFor.Diamonds => paid,
            _ => 0,
        } > 0, Refusal.UsedUp);
        switch (ask.refresh_type)
        {
            case MoreFor.Nothing: shelf.free++; break;
            case MoreFor.Advert: shelf.adverts++; break;
            case MoreFor.Diamonds:
                Player.Pay([new(row.cost[0], row.cost[1])], SourceType.ShopRefresh);
                shelf.paid++;
                break;
        }
        Fill(row, shelf);
        return new() { shop_obj = InfoOf(row, shelf) };
    }

    [Handles(Shop.proto_mod, Shop.proto_shop_buy_goods)]
    void Buy(ShopBuyGoods ask)
    {
        var (_, shelf) = Open(ask.shop_id);
        Refuse.Unless(ask.times > 0 && shelf.goods.Contains(ask.goods_id), Refusal.NotPossible);
        var row = Tables.Get<shop_goods>(ask.goods_id).OrUnknown();
        Refuse.Unless(ShopOffers.IsOpen(row.buy_condition, row.condition.FirstOrDefault(), Player.Get<Role>().lv), Refusal.Locked);
        if (row.limit_number > 0)
        {
            Refuse.Unless(ask.times <= row.limit_number - taken.GetValueOrDefault(row.id), Refusal.UsedUp);
            taken[row.id] = taken.GetValueOrDefault(row.id) + ask.times;
        }
        var price = ShopOffers.Price(row);
        Player.Pay([new(price.id, Goods.Capped((long)price.num * ask.times))], SourceType.ShopPurchaseAcquired);
        Player.Give(Goods.Of(row.goods_content, ask.times), SourceType.ShopPurchaseAcquired);
    }

    /// <summary>Finds a shop and its shelf, which is refilled if its time is up.</summary>
    (shop_type Row, Shelf Shelf) Open(int id)
    {
        var row = Tables.Get<shop_type>(id).OrUnknown();
        RefuseUnlessOpen(Openings.Shop);
        Refuse.Unless(row is { module: ShopOffers.TabOfShop, hide: 0 }, Refusal.Locked);
        if (!shelves.TryGetValue(id, out var shelf)) shelves[id] = shelf = new();
        bool over = row.auto_refresh > 0 && (Now >= shelf.until || Now < shelf.until - Period(row)); // the clock may have been set back
        if (over || row.show_number == 0 || shelf.goods.Count == 0) Fill(row, shelf);
        return (row, shelf);
    }

    /// <summary>
    /// Fills the shelf by chance. Goods that aren't sold out come first, and among them those that weren't on the shelf before. A
    /// shop whose show_number is 0 shows all.
    /// </summary>
    void Fill(shop_type row, Shelf shelf)
    {
        var goods = Tables.All<shop_goods>().Where(goods => goods.shop_id == row.id && goods.hide == 0).ToArray();
        if (row.show_number > 0)
        {
            Player.World.Random.Shuffle(goods);
            goods = [.. goods.OrderBy(IsSoldOut).ThenBy(goods => shelf.goods.Contains(goods.id)).Take(row.show_number)];
        }
        shelf.goods = [.. goods.Select(goods => goods.id)];
        if (row.auto_refresh > 0) shelf.until = Now + Period(row);
    }

    static int Period(shop_type row) => row.auto_refresh_parameter * Hour;

    bool IsSoldOut(shop_goods row) => ShopOffers.IsSoldOut(row, taken.GetValueOrDefault(row.id));

    ShopInfo InfoOf(shop_type row, Shelf shelf)
    {
        var goods = shelf.goods.Select(id => Tables.Get<shop_goods>(id)).OfType<shop_goods>().ToList();
        return new()
        {
            shop_id = row.id, left_free_refresh_times = row.free_times - shelf.free,
            left_ad_refresh_times = row.advertise_times - shelf.adverts,
            left_pay_refresh_times = row.paid_times - shelf.paid, left_refresh_time = Left(row, shelf, goods),
            goods_obj_list = [.. goods.Select(goods => new ShopGoodsInfo
            {
                goods_id = goods.id, limit_type = goods.limit_cycle, max_buy_times = goods.limit_number,
                left_buy_times = Math.Max(0, goods.limit_number - taken.GetValueOrDefault(goods.id)),
            })],
        };
    }

    /// <summary>Seconds until there is more to buy: other goods, or new limits.</summary>
    int Left(shop_type row, Shelf shelf, List<shop_goods> goods)
    {
        const int least = 2; // seconds; after them, the game asks again
        long left = row.auto_refresh > 0 ? shelf.until - Now
            : goods.Exists(goods => goods.limit_cycle == ByDay) ? Calendar.UntilTomorrow : Calendar.UntilNextWeek;
        return Math.Max(least, (int)left);
    }
}
