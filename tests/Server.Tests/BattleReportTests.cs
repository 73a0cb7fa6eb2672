using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>Fights that the game reports from the side modes, and reports that come twice.</summary>
public sealed class BattleReportTests : VisitorTests
{
    protected override async Task Prepare() => await Command("open_function", "");

    [Fact]
    public async Task A_floor_costs_a_ticket_when_it_is_won_and_pays_more_the_first_time()
    {
        var floor = running.Settings.Tables.Get<tower>(1)!;

        int left = running.Settings.Tables.Get<gameplay_manage>(Openings.Tower)!.ticket_limit;
        Assert.Empty((await visitor.Ask(new TowerPass(1, 1, 0, 3))).Read<TowerPasslayerData>().item_list);

        var won = await visitor.Ask(new TowerPass(1, 1, 1, 3));
        Assert.Equal((floor.base_reward[0][0], floor.first_reward[0][0]),
            (won.Read<TowerPasslayerData>().item_list[0].id, won.Read<TowerPasslayerData>().first_pass_item_list[0].id));
        Assert.Equal(--left, won.Pushed<TowerUpdateTickets>(2012, 1510).Single().left_tickets);

        Assert.Empty((await visitor.Ask(new TowerPass(1, 1, 1, 3))).Read<TowerPasslayerData>().first_pass_item_list);
        Assert.Equal(Refusal.Locked, await Try(new TowerPass(3, 1, 1, 3)));
        for (left--; left > 0; left--) await visitor.Ask(new TowerPass(1, 1, 1, 3));
        Assert.Equal(Refusal.NotEnough, await Try(new TowerPass(2, 1, 1, 3)));
        Assert.Equal(1, (await visitor.Ask<TowerGetInfo>()).pass_highest_layer_id);
    }

    [Fact]
    public async Task Trials_open_in_order()
    {
        Assert.Equal(Refusal.Locked, await Try(new c2s_temple_trials_pass_level(102, 1, 5, 1, 9, true)));
        Assert.Empty((await visitor.Ask(new c2s_temple_trials_pass_level(101, 1, 2, 1, 9, false)))
            .Read<s2c_temple_trials_pass_level>().item_list);
        var won = (await visitor.Ask(new c2s_temple_trials_pass_level(101, 1, 4, 1, 9, true))).Read<s2c_temple_trials_pass_level>();
        Assert.Equal((101, 2), (won.pass_highest_level_id, won.first_pass_item_list.Count));
        Assert.Equal(Refusal.None, await Try(new c2s_temple_trials_pass_level(102, 1, 2, 1, 9, false)));
    }

    /// <summary>Even the lowest and highest scores that a game could send pay what the table allows.</summary>
    [Theory]
    [InlineData(-5, 100)]
    [InlineData(4, 120)]
    [InlineData(int.MaxValue, 200)]
    public async Task A_daily_copy_pays_by_score_and_costs_a_try_even_if_lost(int score, int percent)
    {
        var step = running.Settings.Tables.Get<daily_copy>(1001)!;
        var run = await visitor.Ask(new DailyCopyPassCopy(step.id, 0, 1, score));
        Assert.Equal(step.base_reward[0][1] * percent / 100, run.Read<DailyCopyPassed>().item_list.Single().num);
        Assert.Equal((0, 1), run.Pushed<DailyCopyGetInfoTicks>(2011, 1510)
            .Select(push => (push.type_obj.pass_highest_copy_id, push.type_obj.left_challenge_times)).Last());
    }

    [Fact]
    public async Task A_fight_is_recorded_once_however_often_it_is_reported()
    {
        long rival = (await visitor.Ask<NetArenaFightListInfo>()).fight_list[0].role_id;
        BattleReport[] fights =
            [new passLevel(1101, 3, 3, 1, 1), new DailyCopyPassCopy(1001, 1, 1, 3), new TowerPass(1, 1, 1, 3),
                new c2s_temple_trials_pass_level(101, 1, 4, 1, 9, true), new SendArenaChallenge(rival, "0", "0", true)];
        foreach (var report in fights)
        {
            var named = report with { battle = $"{report}" };
            var first = await visitor.Ask(named);
            Assert.NotEmpty(first.Pushes);
            var again = await visitor.Ask(named);
            Assert.Equal(first.Data.ToJsonString(), again.Data.ToJsonString());
            Assert.Empty(again.Pushes);
            Assert.NotEmpty((await visitor.Ask(report with { battle = "another" })).Pushes);
        }
    }

    /// <summary>The game would clear the fight itself a moment later, but may be closed before that.</summary>
    [Fact]
    public async Task Losing_a_level_clears_its_saved_fight()
    {
        await visitor.Ask(new c2s_kvstore_set_Info(KeptTexts.LevelCache, "a fight"));
        await visitor.Ask(new passLevel(1101, 0, 2, 1, 1) { battle = "lost" });
        Assert.Equal(KeptTexts.Nothing, (await visitor.Ask(new c2s_kvstore_get(KeptTexts.LevelCache))).Read<s2c_kvstore_get>().value);
    }
}
