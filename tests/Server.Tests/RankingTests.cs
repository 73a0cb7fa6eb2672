using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>The player among others, who progress as well.</summary>
public sealed class RankingTests : VisitorTests
{
    const int Day = 24 * 3600, ByPower = 1, ByLevel = 2, Me = 100001;

    [Fact]
    public async Task Progress_raises_the_rank_until_others_catch_up()
    {
        var first = await Board(ByLevel);
        Assert.Equal((21, 21), (first.ranking, first.rank_role_info_list.Count));
        Assert.Equal(Enumerable.Range(1, 21), first.rank_role_info_list.Select(row => row.ranking));

        await Command("pass_level", "1202");
        var ahead = await Board(ByLevel);
        Assert.Equal((1, 1202, Me), (ahead.ranking, ahead.score, ahead.rank_role_info_list[0].role_base_info.role_id));
        running.Clock.Move(7 * Day);
        Assert.InRange((await Board(ByLevel)).ranking, 5, 20);

        var best = (await Board(ByPower)).rank_role_info_list[0].role_base_info;
        var profile = (await visitor.Ask(new SendMirrorRoleInfo(best.role_id))).Read<NetMirrorRoleInfo>();
        Assert.Equal((best.name, best.head_id), (profile.name, profile.head_id));
        Assert.Equal([1, 2, 3, 4, 5], profile.hero_queue_obj_list.Single().hero_pos_list.Select(place => place.value));
        Assert.Equal(Refusal.Unknown, await Try(new SendMirrorRoleInfo(7)));

        async Task<NetRankInfo> Board(int board) => (await visitor.Ask(new SendGetRankInfo(board, 1, 50))).Read<NetRankInfo>();
    }

    [Fact]
    public async Task The_strongest_line_up_counts_whichever_it_is()
    {
        await Command("add_item", $"{Goods.TeamExperience}_10000"); // the second line-up opens with the team level
        await visitor.Ask(new NetHeroListInfo_Up_Queue(1, 1, 1101));
        int one = await Power();
        await visitor.Ask(new NetHeroListInfo_Up_Queue(2, 1, 1101));
        await visitor.Ask(new NetHeroListInfo_Up_Queue(2, 2, 1201));
        Assert.InRange(await Power(), one + 1, int.MaxValue);

        async Task<int> Power() => (await visitor.Ask(new SendGetRankInfo(ByPower, 1, 50))).Read<NetRankInfo>().score;
    }

    /// <summary>The player is told at once, and stays listed as the first to reach the goal.</summary>
    [Fact]
    public async Task A_ranking_goal_pays_once_when_reached()
    {
        Assert.Equal([201, 202], (await Goals()).Select(goal => goal.reward_id)); // the other players reach these on their first day
        Assert.Equal(Refusal.Locked, await Collect(203));

        var told = await Command("pass_level", "1205");
        Assert.Equal((203, Me), told.Pushed<NetUpdateRankRewardInfo>(3070, 1510).Select(push => push.rank_target_reward_info)
            .Where(goal => goal.reward_id > 200).Select(goal => (goal.reward_id, goal.role_base_info_list[0].role_id)).Single());
        Assert.Equal(Refusal.None, await Collect(203));
        Assert.Equal(Refusal.AlreadyTaken, await Collect(203));
        running.Clock.Move(7 * Day);
        Assert.Equal([(201, false), (202, false), (203, true), (204, false)],
            (await Goals()).Select(goal => (goal.reward_id, goal.is_collected)));
        Assert.Equal(Me, (await Goals())[2].role_base_info_list.Single().role_id);

        async Task<List<SendRankRewardInfo>> Goals() =>
            (await visitor.Ask(new SendGetRankRewardInfo(ByLevel))).Read<NetRankRewardInfo>().rank_target_reward_info_list;
        Task<Refusal> Collect(int goal) => Try(new SendCollectRankRewardInfo(goal));
    }
}
