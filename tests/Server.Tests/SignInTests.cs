using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

public sealed class SignInTests
{
    [Fact]
    public async Task A_new_player_gets_all_data_that_the_game_needs()
    {
        await using var running = await RunningServer.Start();
        await using var visitor = await running.Visit();
        var tables = running.Settings.Tables;
        await ServerBench.MeasureBurst(visitor);

        var role = await visitor.Ask<NetRoleBaseInfo>();
        Assert.Equal(("", 1, 60, 1101), (role.name, role.lv, role.stamina, role.head_id));
        Assert.Equal(running.Clock.Time.ToUnixTimeSeconds(), role.start_restore_stamina_timestamp);
        var named = await visitor.Ask(new RoleInitNamePrefix("喵"));
        var name = named.Read<RoleInitName>().name;
        Assert.StartsWith("喵1", name);
        // Keeping the same name costs nothing.
        int diamonds = await visitor.Diamonds();
        await visitor.Ask(new RoleInitName(name));
        Assert.Equal(diamonds, await visitor.Diamonds());

        var heroes = await visitor.Ask<NetHeroListInfo>();
        Assert.Equal(tables.Get<sundry>(SundryRows.FirstHeroes)!.parameter, heroes.hero_base_obj_list.Select(hero => hero.id));
        Assert.Equal([1, 2, 3], heroes.hero_queue_list.Select(queue => queue.queue_id)); // a fourth would count as bought
        Assert.Empty(heroes.hero_queue_list[0].hero_pos_list); // so that the game fills it

        var levels = await visitor.Ask<NetLevelInfo>();
        Assert.Equal(tables.All<level>().Count * 3, levels.level_obj_list.Count);
        Assert.Equal(tables.All<recruit_type>().Count, (await visitor.Ask<RecruitGetInfo>()).type_obj_list.Count);
        Assert.Contains((await visitor.Ask<DailyTaskGetInfo>()).task_list, task => task is { key: 50001, value: 0 });
    }

    [Fact]
    public async Task Saved_data_survives_a_restart_for_its_player_only()
    {
        await using var running = await RunningServer.Start();
        var long_ = new string('+', 100_000) + "喵\"\\";
        await using (var visitor = await running.Visit("one"))
        {
            await visitor.Ask(new c2s_kvstore_set_Info("levelCache", long_));
            await visitor.Ask(new SettingSet(450, 201));
            await visitor.Ask(9003, 1020, new OpenFunctionEntity(1010));
            await visitor.Ask(new SaveGuideInfo(running.Settings.Tables.All<guide>()[0].guide_group, []));
            var line = running.Settings.Tables.All<plot_content>()[0];
            await visitor.Ask(new SendPlotGroupInfo(line.des_grpup, [line.id]));
        }
        await running.Restart();

        await using var again = await running.Visit("one");
        Assert.Equal(long_, (await again.Ask<s2c_kvstore_get_info>()).kv_list.Single().value);
        Assert.Equal(long_, (await again.Ask(new c2s_kvstore_get("levelCache"))).Read<s2c_kvstore_get>().value);
        Assert.Equal(new SettingSet(450, 201), (await again.Ask<SettingGetInfo>()).setting_list.Single());
        Assert.Equal([1010], (await again.Ask<OpenFunctionInfo>()).opened_id_list);
        Assert.Single((await again.Ask<GuideInfo>()).guide_group_obj_list);
        Assert.Single((await again.Ask<PlotInfo>()).plot_group_obj_list.Single().content_id_list);

        await using var other = await running.Visit("two");
        Assert.Empty((await other.Ask<s2c_kvstore_get_info>()).kv_list);
    }

    /// <summary>Answers may have been lost with the connection.</summary>
    [Fact]
    public async Task A_reconnecting_game_is_told_what_its_player_owns()
    {
        await using var running = await RunningServer.Start();
        await using (var visitor = await running.Visit())
        {
            Assert.Empty((await visitor.Ask(1003, 1010)).Pushes);
            Assert.Empty((await visitor.Ask(5031, 1010)).Pushes);
            await visitor.Command("open_function", "");
            await visitor.Command("add_item", "22001_7");
            await visitor.Ask(3010, 1040);
        }
        await using var again = await running.Visit();
        await again.SendHeartbeat();
        await again.Ask(5026, 1010); // a countdown on some screen has ended, and its request comes first
        var told = await again.Ask(5031, 1010);
        Assert.Contains(told.Pushed<NetBagBaseInfo>(3030, 1010).Single().item_list, item => item is { key: 22001, value: 7 });
        Assert.Single(told.Pushed<NetRoleBaseInfo>(1003, 1010));
        Assert.Single(told.Pushed<NetHeroListInfo>(1010, 1010));
        Assert.True(told.Pushed<ShopBaseInfo>(3010, 1010).Single().daily_reward_collected);
        Assert.Empty((await again.Ask(5031, 1010)).Pushes);
    }

    [Fact]
    public async Task Requests_before_the_sign_in_wait_for_it()
    {
        await using var running = await RunningServer.Start();
        await using var visitor = await Visitor.Connect(running.Server.GameAddress);
        await visitor.Send(new c2s_kvstore_set_Info("userData", "{}"));
        Assert.Equal(running.Clock.Time.ToUnixTimeSeconds(), (long)(await visitor.SendHeartbeat()).Data["server_timestamp"]!);

        await visitor.Send(9001, 1010, new SendLoginInfo("late"));
        Assert.Equal(100001, (await visitor.Hear()).Read<NetPlayerInfo>().role_id);
        Assert.Equal(0, (await visitor.Hear()).Code);
        Assert.Single((await visitor.Ask<s2c_kvstore_get_info>()).kv_list);
    }

    [Fact]
    public async Task A_second_sign_in_disconnects_the_first()
    {
        await using var running = await RunningServer.Start();
        await using var first = await running.Visit();
        await using var second = await running.Visit();
        var told = await first.Receive();
        Assert.Equal((9000, 1510, 3), ((int)told!["proto_mod"]!, (int)told["proto_id"]!, (int)told["proto_data"]!["type"]!));
        Assert.Null(await first.Receive());
        Assert.Equal(0, (await second.Ask(1003, 1010)).Code);
    }

    [Fact]
    public async Task Only_developers_can_sign_in_by_name()
    {
        await using var running = await RunningServer.Start(settings => settings with { Developer = false });
        await using var visitor = await Visitor.Connect(running.Server.GameAddress);
        Assert.Equal((int)Refusal.SignInWrong, (await visitor.Ask(9001, 1010, new SendLoginInfo("boss"))).Code);
        Assert.Equal((int)Refusal.SignInExpired, (await visitor.Ask(new c2s_user_login(1, "made-up", "1.2.2"))).Code);
        Assert.Equal((int)Refusal.SignInExpired, (await visitor.Ask(9001, 1010, new EmptyRequest())).Code);
    }
}
