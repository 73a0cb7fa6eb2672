using Xunit;

namespace Starstack.Tables.Tests;

/// <summary>Shops, draws, cards, gifts along the campaign, chests for points, and idle earnings.</summary>
public sealed class TradeRuleTests
{
    const int Diamonds = 21001, Ticket = 22005;

    static readonly recruit_type door = new()
    {
        id = 12, one_item = [[Ticket, 1]], one_spend = [[Diamonds, 150]], several_spend = [[Diamonds, 1350]], limit_day = 50,
        guarantee_times = 30, free_type = 1,
    };

    [Theory]
    [InlineData(100, 2500, 75, "25%")]
    [InlineData(10, 3333, 7, "33%")]
    [InlineData(150, 2500, 113, "25%")]
    [InlineData(150, 8500, 23, "85%")]
    [InlineData(100, 0, 100, "")]
    [InlineData(20_000_001, 0, 20_000_001, "")]
    public void A_discount_lowers_the_price(int full, int discount, int price, string badge)
    {
        var goods = new shop_goods { price = [[Diamonds, full]], discount = discount };
        Assert.Equal((Diamonds, price, badge), (ShopOffers.Price(goods).id, ShopOffers.Price(goods).num, ShopOffers.Badge(goods)));
    }

    [Theory]
    [InlineData(0, 99, 1, true)]
    [InlineData(1, 30, 29, false)]
    [InlineData(1, 30, 30, true)]
    [InlineData(2, 0, 99, false)]
    public void Some_goods_need_a_team_level(int condition, int value, int teamLevel, bool open) =>
        Assert.Equal(open, ShopOffers.IsOpen(condition, value, teamLevel));

    [Theory]
    [InlineData(0, 99, 0, false, 6)]
    [InlineData(3, 1, 2, false, 2)]
    [InlineData(9, 0, 9, false, 6)]
    [InlineData(3, 3, 0, true, 0)]
    public void Limits_and_money_cap_a_purchase(int limit, int bought, int left, bool soldOut, int most)
    {
        var goods = new shop_goods { price = [[Diamonds, 20]], discount = 2500, limit_number = limit };
        Assert.Equal((soldOut, most), (ShopOffers.IsSoldOut(goods, bought), ShopOffers.Most(goods, owned: 104, left)));
    }

    [Fact]
    public void A_shop_changes_its_goods_as_often_as_its_row_allows()
    {
        var told = new ShopInfo { left_free_refresh_times = 7, left_ad_refresh_times = -1, left_pay_refresh_times = 2 };
        Assert.Equal((1, 0, 2), ShopOffers.Changes(new() { free_times = 1, advertise_times = 2, paid_times = 3 }, told));
        Assert.Equal((0, 0, 0), ShopOffers.Changes(new() { free_times = 1 }, told));
    }

    [Theory]
    [InlineData(false, 1, 99, DrawPayment.Free, 0, 0)]
    [InlineData(true, 1, 10, DrawPayment.Tickets, Ticket, 10)]
    [InlineData(true, 1, 9, DrawPayment.Currency, Diamonds, 1350)]
    [InlineData(false, 0, 1, DrawPayment.Tickets, Ticket, 1)]
    [InlineData(false, 0, 0, DrawPayment.Currency, Diamonds, 150)]
    public void Free_draws_come_before_tickets_and_tickets_before_diamonds(bool several, int free, int tickets,
        DrawPayment by, int item, int count)
    {
        var (paidBy, price) = Draws.Price(door, new() { left_free_times = free }, several, tickets);
        Assert.Equal((by, item, count), (paidBy, price?.id ?? 0, price?.num ?? 0));
    }

    /// <summary>Only a door's own row grants free draws.</summary>
    [Fact]
    public void The_server_cannot_add_free_draws()
    {
        var costly = new recruit_type { one_item = door.one_item };
        var told = new RecruitInfo { left_free_times = 1, left_ad_free_times = 1 };
        Assert.Equal(DrawPayment.Tickets, Draws.Price(costly, told, several: false, tickets: 1).By);
        Assert.Equal((false, true, true),
            (Draws.DeservesBadge(costly, told, 9), Draws.DeservesBadge(costly, told, 10), Draws.DeservesBadge(door, told, 0)));
    }

    [Theory]
    [InlineData(40, true, true)]
    [InlineData(41, true, false)]
    [InlineData(49, false, true)]
    [InlineData(50, false, false)]
    public void Draws_have_a_daily_limit(int drawn, bool several, bool room) =>
        Assert.Equal(room, Draws.HasRoom(door, new() { daily_draw_times = drawn }, several));

    [Fact]
    public void A_door_counts_the_draws_left_until_its_guaranteed_reward()
    {
        var told = new RecruitInfo { acc_draw_times = 12 };
        Assert.Equal(18, Draws.UntilPromise(door, told));
        Assert.Null(Draws.UntilPromise(new() { id = 11, guarantee_times = 30 }, told));
    }

    [Theory]
    [InlineData(150, "1.5%")]
    [InlineData(2425, "24.3%")]
    [InlineData(7425, "74.3%")]
    [InlineData(5, "0.1%")]
    [InlineData(1, "0.0%")]
    [InlineData(10000, "100.0%")]
    public void Chances_are_shown_in_tenths_of_a_percent(int rate, string told) => Assert.Equal(told, Rates.Percent(rate));

    [Fact]
    public void Cards_add_numbers_or_fractions_while_they_last()
    {
        Assert.Equal((0.15f, 3600),
            (PrivilegeCards.Value(new() { variable_format = 2, parameter = 1500 }),
                PrivilegeCards.Value(new() { variable_format = 1, parameter = 3600 })));
        Assert.Equal([true, true, false], new PrivilegeCardObj[]
        {
            new() { id = PrivilegeCards.NoAdverts }, new() { id = PrivilegeCards.Month, left_time = 1 }, new() { id = PrivilegeCards.Town },
        }.Select(PrivilegeCards.IsActive));
    }

    [Theory]
    [InlineData(1, 1100, 0, 0, 0)]
    [InlineData(1, 1102, 2, 30, 3)]
    [InlineData(2, 1103, 2, 25, 4)]
    [InlineData(3, 1102, 0, 0, 0)]
    [InlineData(4, 1103, 0, 0, 0)]
    public void All_campaign_gifts_that_are_due_come_together(int next, int passed, int steps, int sum, int after)
    {
        thousand_draw[] ladder = [new() { id = 1, level = 1101, reward = [[7, 10]] }, new() { id = 2, level = 1102, reward = [[7, 20]] },
            new() { id = 3, level = 1103, reward = [[7, 5]] }];
        var due = CampaignGifts.Due(ladder, next, passed);
        Assert.Equal(steps, due.Count);
        if (steps > 0)
            Assert.Equal((7, sum, after), (CampaignGifts.Sum(due).id, CampaignGifts.Sum(due).num, CampaignGifts.Next(ladder, due)));
    }

    [Theory]
    [InlineData(0, 60, 31, "60/100")]
    [InlineData(1, 180, 32, "80/150")]
    [InlineData(3, 470, 33, "220/200")]
    public void Achievements_open_chest_after_chest(int taken, int points, int chest, string progress)
    {
        task_progress[] levels = [new() { id = 31, level = 1, point = 100 }, new() { id = 32, level = 2, point = 250 },
            new() { id = 33, level = 3, point = 450 }];
        var current = TaskChests.Current(levels, levels.Take(taken).Select(level => level.id).ToHashSet())!;
        var (made, needed) = TaskChests.Progress(levels, current, points);
        Assert.Equal((chest, progress), (current.id, $"{made}/{needed}"));
    }

    [Theory]
    [InlineData(10, 0, 0, 30)]
    [InlineData(30, 0, 0, 10)]
    [InlineData(60, 0.1f, 0, 6)]
    [InlineData(60, 0.1f, 2, 8)]
    [InlineData(45, 0.1f, 0, 0)]
    public void Earnings_are_shown_per_minute(int period, float card, float research, int told) =>
        Assert.Equal(told, IdleRewards.PerMinute(5, period, card, research));

    [Theory]
    [InlineData(1700, 17, 80, 3)]
    [InlineData(3333, 0, 1, 2)]
    public void A_published_chance_is_a_share_of_all_weights(int chance, int group, int first, int last) =>
        Assert.Equal(group, new recruit_type { reward_group_weight = [[80, first], [17, 17], [3, last]] }.GroupDrawnAt(chance));
}
