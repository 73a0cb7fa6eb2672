using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

// Goods for money. The game orders them here and pays in the store; the platform then settles the order.
sealed partial class Shops
{
    /// <summary>Beyond this many, the oldest order is forgotten.</summary>
    const int MostOrders = 200;

    public sealed class Order
    {
        public long id;
        public int goods;
        public bool settled;
    }

    public NewbieGiftGetInfo starterPack = new();

    /// <summary>How often diamonds were bought.</summary>
    public List<RechargeShopGoodsObj> bought = [];

    public List<Order> orders = [];

    int StarterPackGoods => Tables.Number(SundryRows.StarterPack);

    [Handles(Recharge.proto_mod, Recharge.proto_rechage_new_order_id)]
    s2c_rechage_new_order_id TakeOrder(c2s_rechage_new_order_id ask)
    {
        var goods = Tables.Get<recharge_goods>(ask.goods_id).OrUnknown();
        Refuse.Unless(!IsOwned(goods), Refusal.AlreadyTaken);
        if (orders.Count >= MostOrders) orders.RemoveAt(0);
        var order = new Order { id = Math.Max(Now * 1000, orders.LastOrDefault()?.id + 1 ?? 0), goods = goods.id };
        orders.Add(order);
        return new() { order_id = order.id };
    }

    /// <summary>Hands out the goods of a paid order. A payment may be reported again; the goods come only once.</summary>
    public void Settle(long id, string product)
    {
        var order = orders.Find(order => order.id == id).OrUnknown();
        var goods = Tables.Get<recharge_goods>(order.goods).OrUnknown();
        Refuse.Unless(Tables.Get<recharge_price>(goods.recharge_id)?.google_id == product, Refusal.NotPossible);
        if (order.settled) return;
        order.settled = true;
        bool isOnce = goods.id == StarterPackGoods || goods.id == PrivilegeCards.NoAdverts;
        Hand(isOnce && IsOwned(goods) ? AsDiamonds(goods) : goods);
    }

    bool IsOwned(recharge_goods goods) => goods.id == StarterPackGoods ? starterPack.is_buyed : Player.Get<Perks>().Has(goods.id);

    /// <summary>Finds the diamonds for the same price. They replace one-time goods that a player has paid for twice.</summary>
    recharge_goods AsDiamonds(recharge_goods goods) =>
        Tables.All<recharge_shop>().Select(offer => Tables.Get<recharge_goods>(offer.id).OrUnknown())
        .FirstOrDefault(offer => offer.recharge_id == goods.recharge_id).OrUnknown();

    public void Hand(recharge_goods goods)
    {
        if (Tables.Get<recharge_shop>(goods.id) is { } diamonds) HandDiamonds(diamonds);
        else if (Tables.Get<privilege_card>(goods.id) is { } card) Player.Get<Perks>().Begin(card);
        else if (goods.id == StarterPackGoods)
        {
            starterPack.is_buyed = true;
            Player.Push(NewbieGift.proto_mod, NewbieGift.proto_newbie_gift_get_info, starterPack);
        }
    }

    void HandDiamonds(recharge_shop row)
    {
        var record = bought.Find(goods => goods.goods_id == row.id);
        if (record == null) bought.Add(record = new() { goods_id = row.id });
        Player.Push(RechargeShop.proto_mod, RechargeShop.proto_recharge_shop_update_goods_obj,
            new RechargeShopObjInfo { goods_obj = record });
        Player.Give(Goods.Of([.. row.gain, .. record.buyed_times++ == 0 ? row.first_welfa : []]), SourceType.NormalRechargeShopReward);
    }

    [Handles(RechargeShop.proto_mod, RechargeShop.proto_recharge_shop_get_info)]
    RechargeShopInfo ForMoney() => new() { goods_obj_list = bought };

    [Handles(NewbieGift.proto_mod, NewbieGift.proto_newbie_gift_get_info)]
    NewbieGiftGetInfo StarterPack() => starterPack;

    /// <summary>
    /// Hands out one day's part of the starter pack. It was bought, so its part of the game needn't be open. An owned hero comes
    /// as souls.
    /// </summary>
    [Handles(NewbieGift.proto_mod, NewbieGift.proto_newbie_gift_collect, Part = Openings.Always)]
    NewbieGiftCollectInfo Collect(SendNewbieGiftCollect ask)
    {
        var gift = Tables.Get<new_gift>(ask.id).OrUnknown();
        Refuse.Unless(starterPack.is_buyed && gift.id <= starterPack.logined_days, Refusal.Locked);
        Refuse.Unless(!starterPack.collected_id_list.Contains(gift.id), Refusal.AlreadyTaken);
        starterPack.collected_id_list.Add(gift.id);
        // A hero that comes as souls is left out of the reply: the game hears of it by a push, and shows it then.
        List<itemInfo> reward = Goods.Of(gift.reward),
            told = reward.FindAll(entry => Tables.Get<cat>(entry.id) == null || Player.Owned(entry.id) == 0);
        Player.Give(reward, SourceType.StarterPackReward);
        return new() { reward_item_list = told };
    }
}
