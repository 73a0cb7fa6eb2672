using System.Text.Json.Nodes;
using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>The first evening of a player, and how the server tells of it: state first, then the reply.</summary>
public sealed class PlayTests : VisitorTests
{
    const int Gold = Goods.Gold, Diamonds = Goods.Diamonds, Experience = Goods.HeroExperience, FirstLevel = 1101;

    [Fact]
    public async Task A_won_level_pays_and_opens_the_next()
    {
        await visitor.Ask(new NetHeroListInfo_Up_Queue(1, 2, 1201));

        var lost = await visitor.Ask(new passLevel(FirstLevel, 2, 2, 1, 1));
        Assert.Empty(lost.Pushes);
        Assert.Equal((0, 0),
            (lost.Read<RecruitDrawItemInfo>().item_list.Count, lost.Read<RecruitDrawItemInfo>().first_pass_item_list.Count));

        var won = await visitor.Ask(new passLevel(FirstLevel, 3, 3, 1, 0));
        var row = running.Settings.Tables.Get<level_reward>(11011)!;
        var (gold, first) = (row.base_reward[0][1], row.first_reward[0][1]);
        Assert.Equal([gold, gold + first], Totals(won, "gold"));
        Assert.Equal([54], Totals(won, "stamina"));
        Assert.Equal(first, won.Read<RecruitDrawItemInfo>().first_pass_item_list.Single(item => item.id == Gold).num);
        Assert.Equal((1201, row.cat_exp_number),
            won.Pushed<NetHeroBaseObjInfo>(1010, 1570).Select(hero => (hero.hero_id, hero.hero_base_obj.exp)).Single());
        Assert.Contains(won.Pushed<UpdateTaskInfo>(3040, 1510), push => push.task is { key: 50001, value: 1 });

        var again = await visitor.Ask(new passLevel(FirstLevel, 3, 2, 1, 1));
        Assert.Empty(again.Read<RecruitDrawItemInfo>().first_pass_item_list);
        var levels = await visitor.Ask<NetLevelInfo>();
        Assert.Equal((FirstLevel, 3),
            (levels.pass_highest_level_id, levels.level_obj_list.Single(level => level is { level_id: FirstLevel, difficulty: 1 }).star));
        Assert.Equal(Refusal.None, await Try(new passLevel(1102, 4, 3, 1, 1)));

        var task = await visitor.Ask(new FinishTask(50001));
        Assert.Equal(50002, task.Pushed<UpdateTaskInfo>(3040, 1510).Single().task.key);
        Assert.Equal(Refusal.AlreadyTaken, await Try(new FinishTask(50001)));
    }

    /// <summary>The whole campaign, with chests and harder levels, on the stamina that time brings.</summary>
    [Fact]
    public async Task The_campaign_can_be_won_from_end_to_end()
    {
        var tables = running.Settings.Tables;
        for (int difficulty = 1; difficulty <= 3; difficulty++)
            foreach (var level in tables.All<level>())
            {
                running.Clock.Move(3600);
                var won = await visitor.Ask(new passLevel(level.id, level.round_number, 3, 1, difficulty));
                Assert.True(won.Code == 0, $"{level.id} at {difficulty}: {(Refusal)won.Code}");
            }
        foreach (var chest in tables.All<level_chapter_box>())
            Assert.Equal(Refusal.None, await Try(new ChapterTreasureBox(chest.id)));
        Assert.Equal(Refusal.None, await Try(new levelQuickPassLevel(FirstLevel, 1, 3)));
    }

    [Fact]
    public async Task Heroes_grow_with_experience_then_stones()
    {
        await Command("open_function", "");
        await Command("add_item", $"{Gold}_1000000");
        await Command("add_item", $"{Experience}_1000000");
        await Command("add_item", "22002_5");
        await Command("add_item", "31501_10");

        for (int level = 1; level <= 9; level++)
        {
            if (running.Settings.Tables.Get<cat_lvup>(level)!.exp_number is > 0 and var needed)
                Assert.Equal(Refusal.None, await Try(new HeroExpConvert(1501, needed)));
            var up = await visitor.Ask(new Hero_lv_up(1501));
            Assert.Equal((0, level + 1), (up.Code, up.Pushed<NetHeroBaseObjInfo>(1010, 1570).Single().hero_base_obj.lv));
        }
        Assert.Equal(Refusal.Locked, await Try(new Hero_lv_up(1501))); // the team is at level 1 and allows 10

        var better = await visitor.Ask(new Hero_quality_up(1501));
        Assert.Equal(2, better.Pushed<NetHeroBaseObjInfo>(1010, 1570).Single().hero_base_obj.quality);
        Assert.DoesNotContain((await visitor.Ask<NetBagBaseInfo>()).item_list, item => item.key is 22002 or 31501);
    }

    /// <summary>Main tasks come one after the other, so one whose event didn't count would hold up all that follow.</summary>
    [Fact]
    public async Task Every_event_counts_for_tasks()
    {
        const int Inky = 1501, Club = 41002, Blue = 11;
        await Command("open_function", "");
        foreach (int goods in (int[])[Gold, Experience, Goods.Wood, 22002, 22004, 31501]) await Command("add_item", $"{goods}_100000");
        long club = (await Command("add_item", $"{Club}_1")).Pushed<EquipmentUpdateInfo>(1040, 1510).First().equipment_obj.uid;
        long rival = (await visitor.Ask<NetArenaFightListInfo>()).fight_list[0].role_id;
        running.Clock.Move(60);
        foreach (var act in (object[])
        [
            new passLevel(FirstLevel, 3, 3, 1, 1), new passLevel(FirstLevel, 3, 3, 1, 2), new DailyCopyPassCopy(1001, 1, 1, 3),
            new TowerPass(1, 1, 1, 3), new SendArenaChallenge(rival, "0", "0", true), new RecruitDrawInfo(Blue, 2, 0),
            new HeroExpConvert(Inky, 90000), .. Enumerable.Repeat(new Hero_lv_up(Inky), 9), new Hero_quality_up(Inky),
            new SendEquipmentEquipInfo(Inky, 1, club),
        ])
            Assert.Equal((act, Refusal.None), (act, await Try(act)));
        Assert.Equal(Refusal.None, await Try(5026, 1020)); // the idle chest
        Assert.Equal(Refusal.None, await Try(Protocol.GetTownInfo.proto_mod, Protocol.GetTownInfo.proto_town_unlock_building,
            new TownUnlockBuilding(TownBuildings.CastleId)));

        var counts = new Dictionary<string, int>();
        await visitor.DisposeAsync();
        await running.Restart(() =>
        {
            using var store = new Store(running.Settings.StoreFile);
            counts = Json.Read<Dictionary<string, int>>(JsonNode.Parse(store.Features(100001)["Tasks"])!["counts"]);
        });
        Assert.All(Enum.GetValues<TaskEvent>(), what => Assert.Contains(counts.Keys, key => key.StartsWith($"{(int)what}:")));
        Assert.Equal(10, counts[$"{(int)TaskEvent.HeroLevel}:0"]);
    }

    /// <summary>
    /// The game raises the team level by itself, then reports it. The next total must not count the same experience twice.
    /// </summary>
    [Fact]
    public async Task Team_levels_are_reported_one_by_one()
    {
        await Command("add_item", $"{Goods.TeamExperience}_50"); // level 2 takes 20, level 3 takes 28
        // New experience, before the game has reported a level, is added to what was left after two level-ups.
        Assert.Equal([5], Totals(await Command("add_item", $"{Goods.TeamExperience}_3"), "exp"));
        for (int i = 0; i < 2; i++) Assert.Equal(Refusal.None, await Try(1003, 1020));
        Assert.Equal(Refusal.NotPossible, await Try(1003, 1020));
        var role = await visitor.Ask<NetRoleBaseInfo>();
        Assert.Equal((3, 5, 100), (role.lv, role.exp, role.stamina));
    }

    [Fact]
    public async Task Time_brings_stamina_and_fills_the_chest()
    {
        await Command("open_function", "");
        await visitor.Ask(new passLevel(FirstLevel, 3, 3, 1, 1));
        long start = running.Clock.Time.ToUnixTimeSeconds();

        running.Clock.Move(2 * 360 + 100);
        Assert.Equal([56], Totals(await visitor.Ask(1003, 1030), "stamina"));
        Assert.Equal(start + 720, (await visitor.Ask<NetRoleBaseInfo>()).start_restore_stamina_timestamp);
        // A game that asks too early learns when the period began.
        Assert.Equal(start + 720,
            (await visitor.Ask(1003, 1030)).Pushed<NetRoleBaseInfo>(1003, 1010).Single().start_restore_stamina_timestamp);
        Assert.Equal([(Gold, 13 * 20), (Experience, 13 * 2)], Items((await visitor.Ask<AfkGetinfo>()).reward_list));

        var chest = await visitor.Ask(5026, 1020);
        Assert.Equal([(Gold, 13 * 20), (Experience, 13 * 2)], Items(chest.Read<AfkReward>().reward_list));
        Assert.Equal(Refusal.AlreadyTaken, await Try(5026, 1020));
        running.Clock.Move(20); // with the 40 seconds left over, a minute
        Assert.Equal(Refusal.None, await Try(5026, 1020));

        running.Clock.Move(100 * 3600);
        Assert.Equal([60], Totals(await visitor.Ask(1003, 1030), "stamina"));
        Assert.Equal(720 * 20, (await visitor.Ask<AfkGetinfo>()).reward_list[0].num);
    }

    /// <summary>Setting the clock back, and right again, fills neither the chest nor the stamina.</summary>
    [Theory]
    [InlineData(3600)]
    [InlineData(400 * 24 * 3600)]
    public async Task Setting_the_clock_back_and_forth_earns_nothing(int back)
    {
        await Command("open_function", "");
        await visitor.Ask(new passLevel(FirstLevel, 3, 3, 1, 1));
        var before = await Have();
        for (int i = 0; i < 3; i++)
        {
            running.Clock.Move(-back);
            await Have();
            running.Clock.Move(back);
            Assert.Equal(before, await Have());
        }

        async Task<(int, int)> Have() =>
            ((await visitor.Ask<NetRoleBaseInfo>()).stamina, (await visitor.Ask<AfkGetinfo>()).reward_list.Count);
    }

    /// <summary>The game doesn't ask for these gifts before the features open, but a modified one could.</summary>
    [Fact]
    public async Task Features_that_are_not_open_yet_pay_nothing()
    {
        var before = (await visitor.Ask(1003, 1010)).Data.ToJsonString();
        (int Module, int Operation, object? Body)[] gifts =
        [
            (2015, Protocol.ArenaInfo.proto_arena_collect_tier_reward, new SendArenaCollectTierReward(1)),
            (3010, Protocol.Shop.proto_shop_collect_daily_reward, null),
            (3044, Protocol.TownBounty.proto_town_bounty_buy_survey_paper, new TownBountyBuyType(BuyWith.Advert)),
            (5010, Protocol.Sevenlogin.seven_collect, new SevenloginCollect(1)),
            (6010, Protocol.PrivilegeCard.proto_privilege_card_collect_daily_reward, null),
        ];
        foreach (var (module, operation, body) in gifts)
            Assert.Equal((module, Refusal.Locked), (module, await Try(module, operation, body)));
        Assert.Equal(before, (await visitor.Ask(1003, 1010)).Data.ToJsonString());
    }

    [Fact]
    public async Task A_new_day_renews_daily_limits_and_the_game_is_told()
    {
        await Command("open_function", "");
        await visitor.Ask(new passLevel(FirstLevel, 3, 3, 1, 1));
        Assert.Equal(Refusal.None, await Try(5026, 1030));
        Assert.Equal(Refusal.UsedUp, await Try(5026, 1030));
        Assert.Empty((await visitor.SendHeartbeat()).Pushes);

        await Command("day_reset", "");
        var told = await visitor.SendHeartbeat();
        Assert.Equal(1, told.Pushed<AfkGetinfo>(5026, 1010).Single().quick_times);
        Assert.Equal(2, told.Pushed<SevenloginGetInfo>(5010, 1010).Single().logined_days);
        Assert.Equal([(11, 2)], told.Pushed<RecruitGetInfo>(3050, 1010).Single().type_obj_list
            .Where(door => door.left_free_times > 0).Select(door => (door.recruit_type, door.left_free_times)));
        Assert.Empty((await visitor.SendHeartbeat()).Pushes);
    }

    /// <summary>Research and stamina have gone on meanwhile.</summary>
    [Fact]
    public async Task A_game_is_told_what_changed_while_it_slept()
    {
        running.Clock.Move(60);
        Assert.Empty((await visitor.SendHeartbeat()).Pushes);
        running.Clock.Move(3600);
        var told = await visitor.SendHeartbeat();
        Assert.Single(told.Pushed<NetRoleBaseInfo>(1003, 1010));
        Assert.Single(told.Pushed<NetRepeatTownInstituteInfo>(4015, 1010));
        Assert.Empty((await visitor.SendHeartbeat()).Pushes);
        // Countdowns would be too long once the clock is set back.
        running.Clock.Move(-3600);
        Assert.Single((await visitor.SendHeartbeat()).Pushed<NetRepeatTownInstituteInfo>(4015, 1010));
    }

    [Fact]
    public async Task Playtime_gifts_are_paid_once()
    {
        await Command("open_function", "");
        for (int i = 0; i < 30; i++)
        {
            running.Clock.Move(6);
            await visitor.SendHeartbeat();
        }
        Assert.Equal(180, (await visitor.Ask<s2c_online_reward_get_info>()).onlined_time);
        Assert.Equal(Refusal.Locked, await Try(new c2s_online_reward_collect_reward([1, 2])));
        Assert.Equal([72], Totals(await visitor.Ask(new c2s_online_reward_collect_reward([1])), "stamina"));
        Assert.Equal(Refusal.AlreadyTaken, await Try(new c2s_online_reward_collect_reward([1])));
        // A long silence counts as away.
        running.Clock.Move(1000);
        Assert.Equal(180, (await visitor.Ask<s2c_online_reward_get_info>()).onlined_time);
    }

    [Fact]
    public async Task Each_kind_of_goods_goes_where_it_belongs()
    {
        await Command("open_function", "");
        await Command("pass_level", "1101_1_3_3");

        var hero = await Command("add_item", "1301_2"); // a new cat, and the same again
        Assert.Equal(1301, hero.Pushed<NetHeroBaseObjInfo>(1010, 1570).Single().hero_id);
        Assert.Equal([(31301, 10)], Items(hero.Pushed<NetRepeatHeroInfo>(1010, 1580).Single().item_list));
        Assert.Equal(1301, hero.Pushed<ChangeICon>(1003, 1520).Single().head_id);

        List<long> clubs = [.. (await Command("add_item", "41002_2")).Pushed<EquipmentUpdateInfo>(1040, 1510)
            .Select(push => push.equipment_obj.uid).Distinct()];
        Assert.Equal(2, clubs.Count);
        var scrolls = await visitor.Ask(new Equipmentdecomposition(clubs));
        Assert.Equal([(22011, 2)], Items(scrolls.Read<EquipmentDecompositionItems>().item_list));
        Assert.Equal(clubs, scrolls.Pushed<EquipmentRemoveInfo>(1040, 1520).Single().equipment_uid_list);
        Assert.Equal(Refusal.Unknown, await Try(new Equipmentdecomposition(clubs)));
        Assert.Equal(running.Settings.Tables.Get<gameplay_manage>(Openings.Tower)!.ticket_limit + 1,
            (await Command("add_item", "22121_1")).Pushed<TowerUpdateTickets>(2012, 1510).Single().left_tickets);

        await Command("add_item", "22041_3");
        // A game that has counted one too many is told to take it away.
        Assert.Equal([(22041, -1)], (await visitor.Ask(new decomposition_item(new() { [22041] = 4 })))
            .Read<ChangeNetBagBaseInfo>().change_item_list.Select(change => (change.key, change.value)));
        var used = await visitor.Ask(3030, 1020, new backpack_use_item(22041, 2)); // two hours of gold
        Assert.Equal([(Gold, 120 * 20)], Items(used.Read<backpack_use_item_Return>().item_list));
        Assert.Equal(-2, used.Pushed<ChangeNetBagBaseInfo>(3030, 1540).Single().change_item_list.Single().value);
    }

    [Fact]
    public async Task Dried_fish_can_be_eaten_before_the_bag_opens()
    {
        const int fish = 22101;
        await Command("add_item", $"{fish}_1");
        Assert.Equal([(Goods.Stamina, 60)],
            Items((await visitor.Ask(3030, 1020, new backpack_use_item(fish, 1))).Read<backpack_use_item_Return>().item_list));
    }

    /// <summary>The current tables make nothing from pieces; this test's do.</summary>
    [Fact]
    public async Task Making_two_items_costs_twice_the_pieces()
    {
        const int piece = 22041;
        var row = running.Settings.Tables.Get<item>(piece)!;
        (row.synthetize_type, row.synthetize_num, row.synthetize_get) = (1, 10, [[Diamonds, 1]]);
        await Command("open_function", "");
        await Command("add_item", $"{piece}_29");
        int before = await visitor.Diamonds();
        Assert.Equal(Refusal.NotEnough, await PutTogether(3));
        Assert.Equal(Refusal.None, await PutTogether(2));
        Assert.Equal((before + 2, 9),
            (await visitor.Diamonds(), (await visitor.Ask<NetBagBaseInfo>()).item_list.Single(held => held.key == piece).value));

        Task<Refusal> PutTogether(int count) =>
            Try(Protocol.Bag.proto_mod, Protocol.Bag.proto_backpack_synthetize_item, new backpack_use_item(piece, count));
    }

    /// <summary>Each is refused for its own reason, and everything that the game can ask for stays as it was.</summary>
    [Fact]
    public async Task Wrong_requests_are_refused_and_change_nothing()
    {
        await Command("pass_level", "1101_1_3_3");
        await visitor.Ask(new passLevel(FirstLevel, 3, 2, 1, 1));
        await Command("reduce_item", $"{Diamonds}_{int.MaxValue}");
        await Command("add_item", $"{Experience}_50");
        var before = await visitor.Everything();
        await ExpectRefusals(
        [
            (new NetHeroBuyStamin(2), Refusal.NotEnough),
            (new NetHeroBuyStamin(-1), Refusal.Unknown),
            (new RoleHead(1302), Refusal.Unknown),
            (new RoleInitName("Cat"), Refusal.NotEnough),
            (new RoleInitName("一二三四五六"), Refusal.NotPossible),
            (new RoleInitName("xAdminx"), Refusal.NotPossible),
            (new Hero_lv_up(1101), Refusal.NotEnough),
            (new Hero_lv_up(1302), Refusal.Unknown),
            (new Hero_quality_up(1101), Refusal.Locked),
            (new NetHeroListInfo_Up_Queue(1, 6, 1101), Refusal.NotPossible),
            (new NetHeroListInfo_Up_Queue(2, 1, 1101), Refusal.Locked),
            (new NetHeroListInfo_Up_Queue(4, 1, 1101), Refusal.Locked),
            (new NetHeroListInfo_Up_Queue(1, 1, 1302), Refusal.Unknown),
            (new HeroExpConvert(1101, -5), Refusal.NotPossible),
            (new HeroExpConvert(1101, int.MaxValue), Refusal.NotEnough),
            (new NetHeroSendOpenQueue(5), Refusal.Locked),
            (new passLevel(1103, 99, 3, 1, 1), Refusal.Locked),
            (new passLevel(FirstLevel, 99, 3, 1, 2), Refusal.Locked),
            (new passLevel(7, 99, 3, 1, 1), Refusal.Unknown),
            (new ChapterTreasureBox(111), Refusal.Locked),
            (new DailyCopyPassCopy(1001, 1, 1, 3), Refusal.Locked), // the side modes haven't opened
            (new TowerPass(1, 1, 1, 3), Refusal.Locked),
            (new c2s_temple_trials_pass_level(101, 1, 4, 1, 9, true), Refusal.Locked),
            (new SendArenaPassFight(1001, "0", "0"), Refusal.Locked),
            (new Backpack_decomposition_item([new(41002, 1)]), Refusal.NotEnough),
            (new Backpack_decomposition_item(null), Refusal.NotPossible),
            (new decomposition_item(new() { [Gold] = 1000 }), Refusal.NotPossible),
            (new FinishTask(50003), Refusal.Unknown),
            (new TaskProgressReward(101), Refusal.NotPossible),
            (new SettingSet(1, 999), Refusal.Unknown),
            (new SendPlotGroupInfo(7, []), Refusal.Unknown),
            (new AfkBuyQuickTimes(1), Refusal.NotEnough),
            (new c2s_kvstore_set_Info(null!, "a"), Refusal.NotPossible),
        ]);
        Assert.Equal(Refusal.NotEnough, await Try(Protocol.level.proto_mod, Protocol.level.proto_level_buy_quick_pass_times));
        Assert.Equal(Refusal.NotEnough, await Try(3030, 1020, new backpack_use_item(22041, 1)));
        Assert.Equal(Refusal.NotPossible, await Try(3030, 1020, new backpack_use_item(22041, -1)));
        Assert.Equal(Refusal.NotPossible, await Try(3030, 1020, new backpack_use_item(Experience, 1)));
        Assert.Equal(Refusal.NotEnough, await Try(9005, 1010)); // a revival
        Assert.Equal(Refusal.NotPossible, await Try(2020, 1020, new { level_id = 99999999999, round = "x" }));
        Assert.Equal(before, await visitor.Everything());
        Assert.DoesNotContain(running.Log, line => line.StartsWith("fault"));
    }

    /// <summary>The totals of a currency that were pushed, in their order.</summary>
    static IEnumerable<int> Totals(Answer answer, string currency) =>
        answer.Pushed<NetRoleUpdateInfo>(1003, 1510).SelectMany(push => push.update_list).Where(total => total.key == currency)
            .Select(total => total.value);

    static IEnumerable<(int, int)> Items(List<itemInfo> items) => items.Select(item => (item.id, item.num));
}
