using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>What letters, rankings and prices say, and which items the bag selects.</summary>
public sealed class TradeTests : IDisposable
{
    const int Card = 103002;

    readonly GameStage game = new();

    public TradeTests()
    {
        State.langType = langageType.en;
        Rows.Put(Text(1, "{1} for {0}"), Text(2, "Enjoy {1}!"), Text(3, "Month Card"), Text(4, "Reach {0}"), Text(5, "Pass {0}-{1}"),
            Text(6282, "{0} minutes of play"));
    }

    public void Dispose() => game.Dispose();

    static language Text(int id, string words) => new() { id = id, english = words };

    [Theory]
    [InlineData(1, "Month Card for Momo", "Enjoy Month Card!", "Momo", "103002")]
    [InlineData(1, " for Momo", "Enjoy !", "Momo", "103009")]
    [InlineData(1, " for Momo", "Enjoy !", "Momo", "y")]
    [InlineData(1, " for 103002", "Enjoy !", "103002")]
    [InlineData(2, "103002 for Momo", "Enjoy 103002!", "Momo", "103002")]
    [InlineData(9, "Hello", "{0}, it is me", "Momo")]
    public void Letters_fill_in_names_and_goods(int template, string title, string body, params string[] arguments)
    {
        Rows.Put(new mail { id = 1, name_langId = 1, des_langId = 2, var_parameter = [6010, 2] },
            new mail { id = 2, name_langId = 1, des_langId = 2 });
        Rows.Put(new privilege_card { id = Card, des_id = 3 });
        Assert.Equal((title, body),
            MailTexts.Of(new EmailInfo { cfg_id = template, title = "Hello", content = "{0}, it is me", content_args = [.. arguments] }));
    }

    [Theory]
    [InlineData(4, "Reach 1m", 1_000_000)]
    [InlineData(5, "Pass 3-10", 3, 10)]
    [InlineData(5, "Pass {0}-{1}", 1, 2, 3)]
    public void Goals_of_rankings_keep_numbers_short(int text, string told, params int[] numbers) =>
        Assert.Equal(told, RankTexts.Goal(new rank_object { des_id = text, des_variable = numbers }));

    [Theory]
    [InlineData(DeviceRegion.MainlandChina, "¥30", "¥60.00")]
    [InlineData(DeviceRegion.Taiwan, "NT$150", "NT$300.00")]
    [InlineData(DeviceRegion.Other, "$5", "$10.00")]
    public void Goods_sold_for_money_show_the_price_of_their_store_product(DeviceRegion region, string price, string full)
    {
        State.deviceRegion = region;
        Rows.Put(new recharge_goods { id = 101002, recharge_id = 2 }, new recharge_goods { id = Card, recharge_id = 2, discount = 5000 });
        Rows.Put(new recharge_price { id = 1, google_id = "one" },
            new recharge_price { id = 2, google_id = "two", price_cn = 3000, price_tw = 15000, price_en = 500 });
        Assert.Equal((price, price), (MoneyGoods.PriceText(101002), MoneyGoods.FullPriceText(101002)));
        Assert.Equal((price, full), (MoneyGoods.PriceText(Card), MoneyGoods.FullPriceText(Card)));
        SDKManager.Instance.AddProductDetails(new ProductDetails("two", 4_990_000, "4,99€", "EUR"));
        Assert.Equal(("4,99€", "9.98€"), (MoneyGoods.PriceText(Card), MoneyGoods.FullPriceText(Card)));
        Assert.Equal((2, null), (MoneyGoods.Price("two")?.id, MoneyGoods.Price("three")));
        Assert.Equal("", MoneyGoods.PriceText(7));
    }

    [Fact]
    public void Gifts_along_the_campaign_are_taken_together()
    {
        Rows.Put(Step(1, 1101), Step(2, 1102), Step(3, 1103));
        var town = Town;
        town.thousandDrawInfo.next_reward_id = 1;
        Take(passed: 1102, next: 3, more: true);
        Take(passed: 1102, next: 3, more: true);
        Take(passed: 1103, next: 4, more: false);

        static thousand_draw Step(int id, int level) => new() { id = id, level = level, reward = [[22004, 3]] };

        void Take(int passed, int next, bool more)
        {
            Levels.finishLevelId = passed;
            town.ThousandDrawsReciveReward();
            Assert.Equal((next, more), (town.thousandDrawInfo.next_reward_id, town.CanSeeThrousndDraw()));
        }
    }

    [Fact]
    public void A_playtime_gift_is_ready_only_after_its_time()
    {
        var row = new online_reward { id = 1, need_time = 1800 };
        var online = new OnlineRewardInfo();
        online.SetOnlineTime(1799, taken: []);
        Assert.Equal(("30 minutes of play", false), (OnlineRewardInfo.Title(row), online.IsReady(row)));
        online.SetOnlineTime(1800, taken: []);
        Assert.True(online.IsReady(row));
    }

    [Fact]
    public void Items_to_take_apart_are_chosen_by_quality_whatever_their_kind()
    {
        var bag = BagManger.Instance;
        bag.Bag = [Cell(2, "3221"), Cell(3, "3221"), Cell(3, "32504")];
        bag.FindQuality(3);
        Assert.Equal([false, true, true], bag.Bag.Select(cell => cell.isSelectDelete));
        bag.FindQuality(2);
        Assert.Equal([true, false, false], bag.Bag.Select(cell => cell.isSelectDelete));

        static BagData Cell(int quality, string label) => new(new item { quality = quality, label_langId = label }, 1);
    }
}
