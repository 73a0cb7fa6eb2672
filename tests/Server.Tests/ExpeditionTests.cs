using Starstack.Tables;
using Xunit;
using static Starstack.Tables.Protocol.Expedition;

namespace Starstack.Server.Tests;

/// <summary>Runs of the expedition, from raising the cats to the settlement, and how cat food refills.</summary>
public sealed class ExpeditionTests : VisitorTests
{
    const int CatFood = 22122, Lunchbox = 22042, DriedFish = 22101, Soul = Goods.UniversalSoul, Shard = 22021;

    static readonly int[] cats = [1101, 1201, 1401, 1501, 1601];

    protected override async Task Prepare()
    {
        await Command("open_function", "");
        foreach (var (place, cat) in cats.Index()) await visitor.Ask(new NetHeroListInfo_Up_Queue(1, place + 1, cat));
    }

    /// <summary>Two runs: the first must not hinder the second.</summary>
    [Fact]
    public async Task Runs_go_from_event_to_event_and_pay_at_once()
    {
        await Give(CatFood, 100);
        await Give(Lunchbox, 100);
        await Give(DriedFish, 100);
        await Give(Goods.Diamonds, 1000);
        await Give(Goods.Gold, 100000);
        for (int run = 0; run < 2; run++)
        {
            Assert.Equal(Refusal.NotPossible, await Try(proto_mod, proto_expedition_ready));
            var began = await visitor.Ask(new ExpeditionStar(1));
            Assert.Equal(Refusal.None, await Try(proto_mod, proto_expedition_ready));
            var info = Pushed<S2cExpeditionGetInfo>(began, proto_expedition_getnfo);
            Assert.Equal((1, 1, 5, 5), (info.state, info.round_id, info.hero_position_obj_list.Count, info.left_hero_star_up_times));
            Assert.Empty(info.event_handle_log_obj_list);
            Assert.Equal(Refusal.NotPossible, await Try(new ExpeditionStar(1)));
            foreach (var hero in info.hero_position_obj_list) Assert.Equal(Refusal.None, await Try(new ExpeditionLvupHero(hero.id)));
            Assert.Equal(Refusal.UsedUp, await Try(new ExpeditionLvupHero(info.hero_position_obj_list[0].id)));

            var kinds = new List<int>();
            int rounds = running.Settings.Tables.Get<expedition>(info.lv)!.round_number;
            for (int round = 1; round <= rounds; round++)
            {
                kinds.Add(await Meet());
                Assert.Equal(Refusal.NotPossible, await Try(proto_mod, proto_expedition_explore));
                var before = await Bag();
                var answer = await visitor.Ask(new ExpeditionHandleEvent([Expeditions.Yes]));
                var outcome = answer.Read<S2cExpeditionHandleEvent>();
                Assert.Equal(round < rounds ? (2, round + 1) : (4, round),
                    (Pushed<S2cExpeditionUpdateState>(answer, proto_expedition_update_state).state, outcome.round_id));
                Assert.Equal(kinds[^1] == Expeditions.Gambler, outcome.event_handled_args is [1 or 2 or 3]);
                Assert.Equal(kinds[^1] == Expeditions.Witch, outcome.buff_list.Count == 1);
                // Neither of these two is ever spent on the way.
                var after = await Bag();
                Assert.All((int[])[Soul, Shard], id => Assert.Equal(
                    outcome.reward_item_list.Where(item => item.id == id).Sum(item => item.num),
                    after.GetValueOrDefault(id) - before.GetValueOrDefault(id)));
                Assert.Equal(Refusal.NotPossible, await Try(new ExpeditionHandleEvent([Expeditions.Yes])));
                // Levelling up on the way doesn't lengthen the walk.
                await visitor.Ask<S2cExpeditionLvup>();
            }
            Assert.Equal([1, 2, 3, 4, 5, 6], kinds.Distinct().Order());
            Assert.Equal(Expeditions.Fight, kinds[^1]);

            var found = Pairs((await Info()).total_reward_item_list);
            var end = await visitor.Ask(proto_mod, proto_expedition_settlement);
            Assert.Equal(found, Pairs(end.Read<S2cExpeditionSettlement>().total_reward_item_list));
            Assert.Equal(0, Pushed<S2cExpeditionUpdateState>(end, proto_expedition_update_state).state);
        }

        // Twenty events are worth three levels, which may be asked for twice, and two chests.
        for (int i = 0; i < 2; i++)
        {
            var risen = await visitor.Ask<S2cExpeditionLvup>();
            Assert.Equal((4, 20), (risen.new_lv, risen.new_exp));
        }
        for (int i = 0; i < 2; i++) Assert.NotEmpty((await visitor.Ask<BackpackDecomposition_item>()).item_list);
        Assert.Equal(Refusal.Locked, await Try(proto_mod, proto_expedition_collect_progress_chest));
    }

    [Fact]
    public async Task Declining_an_event_costs_and_pays_nothing()
    {
        await Give(CatFood, 100);
        await Try(new ExpeditionStar(1));
        for (int round = 1; round < 10; round++)
        {
            int kind = await Meet();
            int food = (await Info()).catfood;
            var outcome = (await visitor.Ask(new ExpeditionHandleEvent([Expeditions.No]))).Read<S2cExpeditionHandleEvent>();
            Assert.True(outcome.reward_item_list.Count + outcome.buff_list.Count + outcome.event_handled_args.Count == 0, $"kind {kind}");
            Assert.Equal(food, (await Info()).catfood);
        }
    }

    [Fact]
    public async Task Cats_rise_up_to_the_star_limit_and_change_places()
    {
        // Only the first two stay, and there's room for four stars.
        foreach (int place in (int[])[3, 4, 5]) await visitor.Ask(new NetHeroListInfo_Down_Queue(1, place));
        Assert.Equal(Refusal.NotPossible, await Try(new ExpeditionStar(2)));
        await Try(new ExpeditionStar(1));
        foreach (int cat in (int[])[cats[0], cats[1], cats[0], cats[1]]) Assert.Equal(Refusal.None, await Try(new ExpeditionLvupHero(cat)));
        Assert.Equal((Refusal.UsedUp, Refusal.Unknown), (await Try(new ExpeditionLvupHero(cats[0])), await Try(new ExpeditionLvupHero(1))));

        await Try(new ExpeditionMoveHero(1, 2));
        await Try(new ExpeditionMoveHero(1, 5));
        Assert.Equal((Refusal.Unknown, Refusal.Unknown),
            (await Try(new ExpeditionMoveHero(2, 99)), await Try(new ExpeditionMoveHero(3, 1))));
        await RestartServer();
        Assert.Equal([(cats[0], 2, 3), (cats[1], 5, 3)],
            (await Info()).hero_position_obj_list.Select(hero => (hero.id, hero.position, hero.star)));
    }

    [Fact]
    public async Task Cat_food_refills_over_time_and_the_game_is_told()
    {
        const int Period = 14400;
        running.Clock.Move(Period / 2);
        await Try(new ExpeditionStar(1));
        await Meet();
        // The period begins with the first bite, not with the account.
        running.Clock.Move(Period - 1);
        Assert.Equal((9, 0), ((await Info()).catfood, (await Beat()).Count));
        running.Clock.Move(1);
        Assert.Equal([10], await Beat());
        running.Clock.Move(5 * Period);
        Assert.Equal((10, 0), ((await Info()).catfood, (await Beat()).Count));

        // Bought food comes on top; a clock that was set back brings none.
        await Give(Goods.Diamonds, 100);
        var bought = await visitor.Ask(new ExpeditionBuyCatfood(BuyWith.Diamonds));
        Assert.Equal(11, Pushed<S2cExpeditionUpdateCatfood>(bought, proto_expedition_update_catfood).catfood);
        running.Clock.Move(-20 * Period);
        Assert.Equal(11, (await visitor.Ask<S2cExpeditionRefreshCatfood>()).catfood);

        async Task<List<int>> Beat() => [.. (await visitor.SendHeartbeat())
            .Pushed<S2cExpeditionUpdateCatfood>(proto_mod, proto_expedition_update_catfood).Select(told => told.catfood)];
    }

    /// <summary>Walks on to the next event; returns its kind.</summary>
    async Task<int> Meet() =>
        running.Settings.Tables.Get<expedition_event_content>((await visitor.Ask<S2cExpeditionExplore>()).event_id)!.type;

    Task<S2cExpeditionGetInfo> Info() => visitor.Ask<S2cExpeditionGetInfo>();

    async Task<Dictionary<int, int>> Bag() =>
        (await visitor.Ask<NetBagBaseInfo>()).item_list.ToDictionary(item => item.key, item => item.value);

    static IEnumerable<(int, int)> Pairs(List<itemInfo> items) => items.Select(item => (item.id, item.num));

    Task Give(int item, int count) => Command("add_item", $"{item}_{count}");

    static T Pushed<T>(Answer answer, int operation) => answer.Pushed<T>(proto_mod, operation).Single();
}
