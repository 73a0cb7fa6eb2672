using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>What the player does around the fights of the side modes: more tries, stars and boxes of the tower, the cat gods.</summary>
public sealed class SideModeTests : VisitorTests
{
    const int Copies = Protocol.DailyCopy.proto_mod, Tower = Protocol.Towers.proto_mod, Trials = Protocol.TempleTrials.proto_mod,
        Temple = Protocol.Temple.proto_mod;

    protected override async Task Prepare() => await Command("open_function", "");

    [Theory]
    [InlineData(Copies, Openings.CoinCopy)]
    [InlineData(Tower, Openings.Tower)]
    [InlineData(Trials, Openings.Trials)]
    public async Task Extra_tries_have_a_daily_limit(int module, int mode)
    {
        var rules = running.Settings.Tables.Get<gameplay_manage>(mode)!;
        Assert.Equal(Refusal.NotPossible, await Buy(module, 3));
        await Command("add_item", $"{Goods.Diamonds}_{1000 - await visitor.Diamonds()}");
        for (int i = 0; i < rules.buy_times; i++) Assert.Equal(Refusal.None, await Buy(module, BuyWith.Diamonds));
        for (int i = 0; i < rules.ad_times; i++) Assert.Equal(Refusal.None, await Buy(module, BuyWith.Advert));
        Assert.Equal((Refusal.UsedUp, Refusal.UsedUp), (await Buy(module, BuyWith.Diamonds), await Buy(module, BuyWith.Advert)));
        Assert.Equal((rules.ticket_limit + rules.buy_times + rules.ad_times, 1000 - rules.buy_times * rules.purchase_cost[1]),
            (await Tries(module), await visitor.Diamonds()));
    }

    [Fact]
    public async Task Stars_of_a_floor_can_be_taken_back_and_last_until_it_is_won()
    {
        var floor = running.Settings.Tables.Get<tower>(1)!;
        for (int star = floor.start_cat; star < floor.star_max; star++) Assert.Equal(Refusal.None, await Raise(2));
        Assert.Equal(Refusal.UsedUp, await Raise(2));
        var state = await State();
        Assert.Equal((floor.star_number - floor.star_max + floor.start_cat, 2),
            (state.queue_starup_times, state.queue_starlv_list.Single().key));

        await visitor.Ask(Tower, 1050);
        Assert.Equal((floor.star_number, 0), await Stars());
        await Raise(1);
        await visitor.Ask(new TowerPass(1, 1, 0, 3));
        Assert.Equal((floor.star_number - 1, 1), await Stars());
        await visitor.Ask(new TowerPass(1, 1, floor.round_number, 3));
        Assert.Equal((running.Settings.Tables.Get<tower>(2)!.star_number, 0), await Stars());

        // The top floor is fought again with the stars that it was won with.
        var top = running.Settings.Tables.All<tower>()[^1];
        await Command("pass_tower", $"{top.id - 1}");
        await Command("add_item", "22121_2"); // its tickets
        await Raise(1);
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal(Refusal.None, await Try(new TowerPass(top.id, 1, top.round_number, 3)));
            Assert.Equal((top.star_number - 1, 1), await Stars());
        }
    }

    [Fact]
    public async Task A_box_pays_once_after_its_floor()
    {
        Assert.Equal(Refusal.Locked, await Try(new TowerRewardLayid(5)));
        await Command("pass_tower", "5");
        Assert.Equal(Refusal.Locked, await Try(new TowerRewardLayid(4)));
        int before = await visitor.Diamonds();
        Assert.Equal(Refusal.None, await Try(new TowerRewardLayid(5)));
        Assert.Equal(Refusal.AlreadyTaken, await Try(new TowerRewardLayid(5)));
        Assert.Equal((30, 5), (await visitor.Diamonds() - before, (await State()).collected_layer_list.Single()));
    }

    [Fact]
    public async Task Blessing_points_raise_gods_and_can_be_taken_back()
    {
        await Command("add_item", $"{Goods.BlessingPoints}_40");
        Assert.Equal(Refusal.None, await Try(new TempleLvUpInfo(1, 30)));
        Assert.Equal(Refusal.Locked, await Try(new TempleLvUpInfo(1, 1)));
        Assert.Equal(Refusal.NotEnough, await Try(new TempleLvUpInfo(2, 11)));
        Assert.Equal(Refusal.Unknown, await Try(new TempleLvUpInfo(2, -5)));
        Assert.Equal((10, 30), await Gods());
        await visitor.Ask(Temple, 1030);
        Assert.Equal((40, 0), await Gods());
        // There is nothing left to give back.
        Assert.Equal(Refusal.None, await Try(Temple, 1030));
        Assert.Equal((40, 0), await Gods());
    }

    Task<Refusal> Buy(int module, int paidWith) => Try(module switch
    {
        Copies => new DailyCopyBuyTime(1, paidWith),
        Tower => new TowerBuyTicket(paidWith),
        _ => new c2s_temple_trials_buy_ticket(paidWith),
    });

    async Task<int> Tries(int module) => module switch
    {
        Copies => (await visitor.Ask<DailyCopyGetInfo>()).copy_type_list[0].left_challenge_times,
        Tower => (await visitor.Ask<TowerGetInfo>()).left_tickets,
        _ => (await visitor.Ask<s2c_temple_trials_get_info>()).tickets,
    };

    Task<Refusal> Raise(int place) => Try(new TowerStarupQueue(place));

    Task<TowerGetInfo> State() => visitor.Ask<TowerGetInfo>();

    async Task<(int Left, int Given)> Stars()
    {
        var state = await State();
        return (state.queue_starup_times, state.queue_starlv_list.Sum(star => star.value));
    }

    async Task<(int Points, int Levels)> Gods()
    {
        var temple = await visitor.Ask<TempleGetInfo>();
        return (temple.bless_point, temple.catgod_lv_list.Sum(god => god.value));
    }
}
