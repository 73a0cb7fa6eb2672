using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>Missions for cats. Each costs the player a note.</summary>
public sealed class BountyTests : VisitorTests
{
    const int Ginger = 1101, Hour = 3600;

    protected override async Task Prepare()
    {
        await Command("pass_level", "1202");
        foreach (int cat in new[] { 1201, 1301 }) await Command("add_item", $"{cat}_1");
        await Command("add_item", $"{Goods.Diamonds}_1000");
    }

    [Fact]
    public async Task Missions_cost_a_note_and_pay_when_cats_return()
    {
        var offered = (await Board()).mission_obj_list;
        Assert.Equal(5, offered.DistinctBy(mission => mission.mission_id).Count());
        var first = offered[0];
        Assert.Equal(Refusal.None, await Start(first.index, Ginger, 1201));
        Assert.Equal((Refusal.AlreadyTaken, Refusal.NotPossible, Refusal.Unknown),
            (await Start(first.index, 1301), await Start(offered[1].index, Ginger), await Start(offered[1].index, 1402)));
        // Mission 0 is always on offer, and gets a number of its own when it starts.
        Assert.Equal((Refusal.None, Refusal.Locked), (await Start(0, 1301), (await Finish(first.index)).Code));
        var board = await Board();
        Assert.Equal((8, 6, 3), (board.survey_paper, board.mission_obj_list.Count, board.hero_list.Count));
        Assert.Equal([first.mission_id, Bounties.Always], board.mission_obj_list.Take(2).Select(mission => mission.mission_id));

        var row = running.Settings.Tables.Get<town_bounty_mission>(first.mission_id)!;
        running.Clock.Move(-Hour); // doesn't keep the cats away for longer
        Assert.Equal(Refusal.Locked, (await Finish(first.index)).Code);
        await Board();
        running.Clock.Move(row.need_time + 1);
        var (code, reward) = await Finish(first.index);
        Assert.Equal(Refusal.None, code);
        Assert.InRange(reward[0].num, row.reward[0][1] * 1.1, row.reward[0][1] * 1.3);
        Assert.Equal(Refusal.Unknown, (await Finish(first.index)).Code);
        Assert.Equal([Bounties.Always],
            (await Board()).mission_obj_list.Where(mission => mission.finish_timestamp != 0).Select(mission => mission.mission_id));
    }

    [Fact]
    public async Task Ending_a_mission_early_costs_by_the_time_left()
    {
        await Board();
        await Start(0, Ginger);
        running.Clock.Move(3 * Hour); // of four
        int before = await visitor.Diamonds();
        Assert.Equal(Refusal.None, (await Finish(6, BuyWith.Diamonds)).Code);
        Assert.Equal(10, before - await visitor.Diamonds());
    }

    [Fact]
    public async Task Each_day_brings_notes_and_missions_and_limits_buying_more()
    {
        var first = await Board();
        for (int i = 0; i < 5; i++)
            Assert.Equal(Refusal.None, await Try(new TownBountyBuyType(i == 0 ? BuyWith.Advert : BuyWith.Diamonds)));
        Assert.Equal(Refusal.UsedUp, await Try(new TownBountyBuyType(BuyWith.Advert)));
        var board = await Board();
        Assert.Equal((15, 0), (board.survey_paper, board.left_diamond_buy_times));

        await Start(first.mission_obj_list[0].index, Ginger);
        for (int i = 0; i < 3; i++)
        {
            var old = Waiting(await Board());
            Assert.Equal(Refusal.None, await Change(BuyWith.Gold));
            Assert.Equal((5, 0), (Waiting(await Board()).Count(), old.Intersect(Waiting(await Board())).Count()));
        }
        Assert.Equal((Refusal.UsedUp, Refusal.None), (await Change(BuyWith.Gold), await Change(BuyWith.Diamonds)));
        Assert.Equal([first.mission_obj_list[0].index],
            (await Board()).mission_obj_list.Select(mission => mission.index)
                .Intersect(first.mission_obj_list.Select(mission => mission.index)));

        running.Clock.Move(24 * Hour);
        board = await Board();
        Assert.Equal((14, 5, 3, 6),
            (board.survey_paper, board.left_diamond_buy_times, board.left_coin_refresh_times, board.mission_obj_list.Count));

        Task<Refusal> Change(int paidWith) => Try(new TownBountyRefreshType(paidWith));
        static IEnumerable<int> Waiting(TownBountyGetInfo board) =>
            board.mission_obj_list.Where(mission => !mission.IsUnderWay).Select(mission => mission.mission_id);
    }

    [Fact]
    public async Task Daily_notes_add_to_notes_bought_before_them()
    {
        const int Groceries = 1, NoteOnShelf = 1010;
        await Board();
        await Command("reduce_item", $"{Bounties.Paper}_{Bounties.PapersOfADay}");
        running.Clock.Move(24 * Hour);
        await visitor.SendHeartbeat();
        Assert.Equal((Refusal.None, Refusal.None),
            (await Try(new TownBountyBuyType(BuyWith.Diamonds)), await Try(new ShopBuyGoods(NoteOnShelf, Groceries, 1))));
        Assert.Equal(Bounties.PapersOfADay + 2, (await Board()).survey_paper);
    }

    Task<TownBountyGetInfo> Board() => visitor.Ask<TownBountyGetInfo>();

    Task<Refusal> Start(int mission, params int[] cats) => Try(new TownBountyStartMission(mission, [.. cats]));

    async Task<(Refusal Code, List<itemInfo> Reward)> Finish(int mission, int paidWith = BuyWith.Nothing)
    {
        var answer = await visitor.Ask(new TownBountyFinishMission(paidWith, mission));
        return ((Refusal)answer.Code, answer.Code == 0 ? answer.Read<TownBountyRewardInfo>().item_list : []);
    }
}
