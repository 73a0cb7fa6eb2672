using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>What comes through the doors, how often, and what it costs.</summary>
public sealed class DoorTests : VisitorTests
{
    const int Blue = 11, Red = 12, Wishing = 13, Ticket = 22004, FineTicket = 22005, Shush = 1301;

    /// <summary>The quality behind each published rarity, by the id of its name: green to red heroes, blue to orange treasures.</summary>
    static readonly Dictionary<int, int> Qualities =
        new() { [35101] = 2, [35102] = 3, [35103] = 4, [35104] = 5, [35105] = 6, [35111] = 3, [35112] = 4, [35113] = 5 };

    static readonly TableSet tables = TableSet.FromFolder(RunningServer.Assets);

    static bool IsPrize(recruit_reward reward) =>
        tables.Get<cat>(reward.reward[0]) != null || tables.Get<artifact>(reward.reward[0]) != null;
    static int Quality(recruit_reward reward) => IsPrize(reward) ? tables.Get<item>(reward.reward[0])!.quality : 0;

    [Theory]
    [InlineData(Blue)]
    [InlineData(Red)]
    [InlineData(Wishing)]
    [InlineData(21)]
    public void Draws_match_published_chances_and_promises(int id)
    {
        // About one seed in thirty strays by more than 0.3 points. This one doesn't.
        const int draws = 100_000;
        var (door, chance) = (tables.Get<recruit_type>(id)!, new DoorDraws(tables, new Random(1)));

        // Without the promise, since each draw begins a new count towards it.
        var qualities = Enumerable.Range(0, draws).Select(_ => Quality(chance.Next(door, new(), number: 2)))
            .CountBy(quality => quality).ToDictionary();
        foreach (var published in door.probability_show)
            Assert.InRange(100.0 * qualities.GetValueOrDefault(Qualities[published[0]]) / draws, published[1] / 100.0 - 0.3,
                published[1] / 100.0 + 0.3);

        // With it, good things come no less often, and never later than promised.
        var told = new RecruitInfo();
        int good = 0, waited = 0, longest = 0;
        for (int i = 0; i < draws; i++)
        {
            var drawn = chance.Next(door, told, number: 2);
            if (Quality(drawn) >= 4) good++;
            waited = door.guarantee_content.Any(group => group[0] == drawn.reward_group) ? 0 : waited + 1;
            longest = Math.Max(longest, waited);
        }
        Assert.True(100.0 * good / draws >= door.probability_show.Where(published => Qualities[published[0]] >= 4)
            .Sum(published => published[1]) / 100.0 - 0.3);
        if (door.guarantee_times > 0) Assert.Equal(door.guarantee_times - 1, longest);
    }

    [Fact]
    public async Task Ten_draws_bring_new_heroes_and_souls_for_owned_ones()
    {
        await Command("pass_level", "1103");
        await Command("add_item", $"{Ticket}_11");

        // The first draw always brings Shush.
        var first = await visitor.Ask(new RecruitDrawInfo(Blue, 2, 0));
        var only = Assert.Single(first.Read<RecruitDrawObjInfo>().reward_obj_list);
        Assert.Equal((Shush, 0), (only.source_item.id, only.converted_item_list.Count));
        Assert.Equal(Shush, first.Pushed<NetHeroBaseObjInfo>(1010, 1570).Single().hero_id);

        var ten = await visitor.Ask(new RecruitDrawInfo(Blue, 2, 1));
        var drawn = ten.Read<RecruitDrawObjInfo>().reward_obj_list;
        Assert.Equal(10, drawn.Count);
        var changes = ten.Pushed<ChangeNetBaseInfo>(9004, 1510).Where(push => push.source == 3050003)
            .SelectMany(push => push.change_item_list).ToList();
        Assert.Equal(-10, changes.Single(change => change.id == Ticket).num);
        // Souls on the cards are the souls that came.
        var souls = drawn.SelectMany(draw => draw.converted_item_list).GroupBy(soul => soul.id, soul => soul.num)
            .ToDictionary(soul => soul.Key, soul => soul.Sum());
        Assert.NotEmpty(souls);
        Assert.Equal(souls,
            changes.Where(change => change.id is > 31000 and < 32000).ToDictionary(change => change.id, change => change.num));
        var heroes = drawn.Where(draw => tables.Get<cat>(draw.source_item.id) != null && draw.converted_item_list.Count == 0)
            .Select(draw => draw.source_item.id);
        Assert.Equal(heroes.Order(), ten.Pushed<NetHeroBaseObjInfo>(1010, 1570).Select(push => push.hero_id).Order());
        Assert.Equal(11, ten.Pushed<RecruitTypeUpdateObj>(3050, 1510).Single().recruit_type_obj.daily_draw_times);
        Assert.Equal((3050, 1510), (ten.Pushes[^1].Module, ten.Pushes[^1].Operation));
    }

    [Fact]
    public async Task Free_draws_end_and_an_advert_brings_one_more()
    {
        await Command("pass_level", "1103");
        await Expect(new(Blue, 1, 0), 0, 0, Refusal.UsedUp);
        Assert.Equal(Refusal.None, await Try(new RecruitAdBuyInfo(Blue)));
        Assert.Equal(Refusal.UsedUp, await Try(new RecruitAdBuyInfo(Blue)));
        await Expect(new(Blue, 1, 0), 0, Refusal.UsedUp);

        await Expect(new(Red, 1, 0), Refusal.NotPossible);
        await Expect(new(Blue, 1, 1), Refusal.NotPossible);
        await Expect(new(Red, 2, 0), Refusal.NotEnough);
        await Expect(new(Wishing, 3, 0), Refusal.Locked);
        await Expect(new(22, 3, 0), Refusal.Locked);
        await Expect(new(99, 3, 0), Refusal.Unknown);

        async Task Expect(RecruitDrawInfo ask, params Refusal[] codes)
        {
            foreach (var code in codes) Assert.Equal(code, await Try(ask));
        }
    }

    [Fact]
    public async Task The_wishing_door_fulfils_a_wish_within_forty_draws()
    {
        const int inky = 13003, majesty = 13008, flurry = 13009;
        await Command("pass_level", "1308");
        await Command("add_item", $"{FineTicket}_9999");
        Assert.Equal(Refusal.NotPossible, await Try(new RecruitSetWishInfo(Wishing, [13007, majesty, flurry])));
        Assert.Equal(Refusal.Unknown, await Try(new RecruitSetWishInfo(Wishing, [12008])));
        // A wish for a common cat would use up the promise of a rare one.
        Assert.Equal(Refusal.Unknown, await Try(new RecruitSetWishInfo(Wishing, [inky])));
        Assert.Equal(Refusal.None, await Try(new RecruitSetWishInfo(Wishing, [flurry])));

        int waited = 0;
        for (int i = 0; i < 30; i++)
        {
            var ten = await visitor.Ask(new RecruitDrawInfo(Wishing, 2, 1));
            foreach (var draw in ten.Read<RecruitDrawObjInfo>().reward_obj_list) waited = draw.reward_id == flurry ? 0 : waited + 1;
            Assert.InRange(waited, 0, 39);
            Assert.Equal(waited, ten.Pushed<RecruitTypeUpdateObj>(3050, 1510).Single().recruit_type_obj.acc_draw_times);
        }
        // 300 a day
        Assert.Equal(Refusal.UsedUp, await Try(new RecruitDrawInfo(Wishing, 2, 0)));
        Assert.Equal(Refusal.None, await Try(new RecruitSetWishInfo(Wishing, [flurry, majesty])));
        Assert.Equal([flurry, majesty],
            (await visitor.Ask<RecruitGetInfo>()).type_obj_list.Single(door => door.recruit_type == Wishing).wish_reward_id_list);
    }
}
