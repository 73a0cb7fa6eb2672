using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>What shops sell, how often, and what purchases for money bring day by day.</summary>
public sealed class ShopTests : VisitorTests
{
    const int Day = 24 * 3600, Groceries = 1, Market = 2, Ring = 5, Ticket = 1003, MonthCard = 103002, StarterPack = 104001, Sunny = 1502;

    [Fact]
    public async Task Goods_have_a_price_and_a_daily_limit()
    {
        Assert.Equal(Refusal.Locked, await Try(new ShopGetInfo(Groceries)));
        await Command("pass_level", "1105");
        await Command("add_item", $"{Goods.Diamonds}_1000");
        int before = await visitor.Diamonds();

        Assert.Equal((2, 2), await Left(Groceries, Ticket));
        // Two presses before the first answer.
        await visitor.Send(new ShopBuyGoods(Ticket, Groceries, 1));
        await visitor.Send(new ShopBuyGoods(Ticket, Groceries, 1));
        for (int i = 0; i < 2; i++)
        {
            var bought = await visitor.Hear();
            Assert.Equal(0, bought.Code);
            Assert.Contains(bought.Pushed<ChangeNetBaseInfo>(9004, 1510), push =>
                push.source == 3010003 && push.change_item_list[0].num == 1);
        }
        Assert.Equal(before - 2 * 105, await visitor.Diamonds());
        Assert.Equal((0, 2), await Left(Groceries, Ticket));
        Assert.Equal(Refusal.UsedUp, await Buy(Ticket, Groceries, 1));
        Assert.Equal(Refusal.NotPossible, await Buy(Ticket, Groceries, -1));
        Assert.Equal(Refusal.NotPossible, await Buy(5001, Groceries, 1)); // another shop's
        Assert.Equal(Refusal.NotEnough, await Buy(5001, Ring, 1));
        running.Clock.Move(Day);
        Assert.Equal((2, 2), await Left(Groceries, Ticket));
        // Two at once cost twice as much.
        before = await visitor.Diamonds();
        Assert.Equal(Refusal.None, await Buy(Ticket, Groceries, 2));
        Assert.Equal((before - 2 * 105, (0, 2)), (await visitor.Diamonds(), await Left(Groceries, Ticket)));

        // Some can need a higher team level; currently none do.
        running.Clock.Move(Day);
        var row = running.Settings.Tables.Get<shop_goods>(Ticket)!;
        (row.buy_condition, row.condition) = (1, [99]);
        Assert.Equal(Refusal.Locked, await Buy(Ticket, Groceries, 1));

        Task<Refusal> Buy(int goods, int shop, int times) => Try(new ShopBuyGoods(goods, shop, times));
        async Task<(int, int)> Left(int shop, int goods)
        {
            var told = (await Shelf(shop)).goods_obj_list.Single(entry => entry.goods_id == goods);
            return (told.left_buy_times, told.max_buy_times);
        }
    }

    [Fact]
    public async Task A_shop_that_never_changes_has_its_goods_from_the_start()
    {
        running.Settings.Tables.Get<shop_type>(Ring)!.show_number = 2;
        await Command("pass_level", "1105");
        var goods = (await Shelf(Ring)).goods_obj_list.Select(entry => entry.goods_id).ToList();
        Assert.Equal(2, goods.Count);
        Assert.Equal(goods, (await Shelf(Ring)).goods_obj_list.Select(entry => entry.goods_id));
    }

    [Fact]
    public async Task Market_goods_change_over_time_and_on_request()
    {
        await Command("pass_level", "1105");
        await Command("add_item", $"{Goods.Diamonds}_1000");
        var first = await Shelf(Market);
        Assert.Equal((9, 6 * 3600), (first.goods_obj_list.Count, first.left_refresh_time));
        running.Clock.Move(3600);
        var later = await Shelf(Market);
        Assert.Equal(Ids(first), Ids(later));
        Assert.Equal(5 * 3600, later.left_refresh_time);
        running.Clock.Move(5 * 3600);
        Assert.NotEqual(Ids(first), Ids(await Shelf(Market)));

        // All goods change, as the screen says, and don't just alternate between two sets.
        int before = await visitor.Diamonds();
        var last = Ids(first);
        foreach (var (way, times) in ((int, int)[])[(MoreFor.Nothing, 1), (MoreFor.Advert, 1), (MoreFor.Diamonds, 3)])
        {
            for (int i = 0; i < times; i++)
            {
                var old = Ids(await Shelf(Market));
                Assert.Equal(Refusal.None, await Refresh(Market, way));
                var fresh = Ids(await Shelf(Market));
                Assert.Empty(old.Intersect(fresh));
                Assert.NotEmpty(fresh.Except(last));
                last = old;
            }
            Assert.Equal(Refusal.UsedUp, await Refresh(Market, way));
        }
        Assert.Equal(before - 3 * 20, await visitor.Diamonds());
        Assert.Equal(Refusal.UsedUp, await Refresh(Groceries, MoreFor.Diamonds));

        Task<Refusal> Refresh(int shop, int way) => Try(new ShopRefresh(way, shop));
        static IEnumerable<int> Ids(ShopInfo shop) => shop.goods_obj_list.Select(goods => goods.goods_id);
    }

    [Fact]
    public async Task Packs_and_cards_pay_once_a_day()
    {
        Assert.Equal(Refusal.Locked, await Collect(1));
        await Command("recharge", $"{StarterPack}");
        await Command("recharge", $"{MonthCard}");
        Assert.Equal(Refusal.AlreadyTaken, await Try(new c2s_rechage_new_order_id(StarterPack, 0)));

        var reward = (await visitor.Ask(new SendNewbieGiftCollect(1))).Read<NewbieGiftCollectInfo>().reward_item_list;
        Assert.Contains(reward, item => item.id == Sunny);
        for (int day = 2; day <= 4; day++)
        {
            Assert.Equal(Refusal.None, await Card());
            Assert.Equal(Refusal.AlreadyTaken, await Card());
            Assert.Equal(Refusal.AlreadyTaken, await Collect(day - 1));
            Assert.Equal(day <= 3 ? Refusal.Locked : Refusal.Unknown, await Collect(day));
            running.Clock.Move(Day);
            if (day <= 3) Assert.Equal(Refusal.None, await Collect(day));
        }
        var held = (await visitor.Ask<PrivilegeCardGetInfo>()).privilege_card_obj_list.Single();
        Assert.Equal((MonthCard, 27 * Day, false), (held.id, held.left_time, held.daily_reward_collected));
        running.Clock.Move(27 * Day);
        Assert.Equal(Refusal.Locked, await Card());
        Assert.Empty((await visitor.Ask<PrivilegeCardGetInfo>()).privilege_card_obj_list);
        // A second card adds its days.
        for (int i = 0; i < 2; i++) await Command("recharge", $"{MonthCard}");
        Assert.Equal(2 * 30 * Day, (await visitor.Ask<PrivilegeCardGetInfo>()).privilege_card_obj_list.Single().left_time);

        Task<Refusal> Collect(int day) => Try(new SendNewbieGiftCollect(day));
        Task<Refusal> Card() => Try(new PrivilegeCardCollectID(MonthCard));
    }

    async Task<ShopInfo> Shelf(int shop) => (await visitor.Ask(new ShopGetInfo(shop))).Read<ShopChangeInfo>().shop_obj;
}
