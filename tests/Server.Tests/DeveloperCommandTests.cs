using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

public sealed class DeveloperCommandTests
{
    [Fact]
    public async Task Developer_commands_skip_ahead_and_reset_progress()
    {
        await using var running = await RunningServer.Start();
        await using var visitor = await running.Visit();
        foreach (var order in (string[])
            ["pass_level 1205", "pass_tower 3", "add_item 22041_3", "lvup_hero_max", "qualityup_hero_max", "town_set_building 11_3",
                "town_institut_open_all 2011", "add_online_time 200", "set_period_begin 14400", "ban"])
            await Order(order);
        Assert.Equal((1205, 3), (await Level(), await Floor()));
        Assert.All((await visitor.Ask<NetHeroListInfo>()).hero_base_obj_list, hero => Assert.Equal(17, hero.quality));
        Assert.Equal(3, (await visitor.Ask<TownGetInfo>()).building_obj_list.Single().lv);
        Assert.InRange((await visitor.Ask<s2c_online_reward_get_info>()).onlined_time, 200, 210);

        foreach (var order in (string[])["reset_level", "reset_tower", "reset_bp", "reset_task", "reinit Town", "unban"])
            await Order(order);
        Assert.Equal((0, 0), (await Level(), await Floor()));
        Assert.Empty((await visitor.Ask<NetBagBaseInfo>()).item_list);
        Assert.Equal((int)Refusal.Unknown, (await visitor.Command("reinit", "Nothing")).Code);

        // week_reset skips to the next Monday, month_reset to the first of the next month.
        await Order("add_task_times 52002_5");
        Assert.Equal(5, await Weekly());
        await Order("week_reset");
        Assert.Equal(0, await Weekly());
        await Order("month_reset");
        await Order("close_socket", answered: false);

        async Task Order(string order, bool answered = true)
        {
            var words = order.Split(' ');
            await visitor.Send(new ItemGmCmd(words[0], words.ElementAtOrDefault(1) ?? ""));
            if (answered) Assert.True((await visitor.Hear()).Code == 0, order);
            else await Assert.ThrowsAsync<EndOfStreamException>(visitor.Hear);
        }

        async Task<int> Level() => (await visitor.Ask<NetLevelInfo>()).pass_highest_level_id;
        async Task<int> Floor() => (await visitor.Ask<TowerGetInfo>()).pass_highest_layer_id;
        async Task<int> Weekly() => (await visitor.Ask<DailyTaskGetInfo>()).task_list.Single(task => task.key == 52002).value;
    }
}
