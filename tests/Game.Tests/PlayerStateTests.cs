using System.Text.Json.Nodes;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Wire;

namespace Starstack.Game.Tests;

/// <summary>The player's state on small tables, fed as the network feeds it.</summary>
public sealed class PlayerStateTests : IDisposable
{
    readonly GameStage game = new();

    public PlayerStateTests() => PlayerManager.instance.OnInit();

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_answer_finds_its_request_whatever_was_refused_before()
    {
        var notes = GameNetWork.instance.Notes;
        Player.GetShopChangeInfo(new ShopChangeInfo { shop_obj = new ShopInfo { goods_obj_list = [Goods(1), Goods(2)] } });
        notes.Keep(new(11, 0, 0, new ShopBuyGoods(1, 1, 1)));
        notes.Keep(new(12, 0, 0, new ShopBuyGoods(2, 1, 2)));
        notes.Refuse(11);
        Deliver(Protocol.Shop.GetShopBuyGoodsInfo(), new EmptyRequest(), 12);
        Assert.Equal([5, 3], Player.shopData.goods_obj_list.Select(goods => goods.left_buy_times));

        static ShopGoodsInfo Goods(int id) => new() { goods_id = id, left_buy_times = 5 };
    }

    [Fact]
    public void A_refused_request_gives_back_what_it_took()
    {
        var notes = GameNetWork.instance.Notes;
        Levels.sweetTimes = 4;
        notes.Keep(new(11, 0, 0, new levelQuickPassLevel(1, 1, 1)));
        notes.Refuse(11);
        notes.Keep(new(12, 0, 0, new SevenloginCollect(1)));
        notes.Refuse(12);
        game.Run(0.1);
        Assert.Equal(5, Levels.sweetTimes);
        Assert.NotEmpty(notes.Pending<EmptyRequest>()); // asks the server which gifts are taken
    }

    [Fact]
    public void Equal_pieces_of_a_full_bag_keep_their_order()
    {
        var pieces = Enumerable.Range(0, 60).Select(i => new EquipmentObj { uid = i, lv = i % 2 }).ToList();
        Assert.Equal(pieces.Where(p => p.lv == 1).Concat(pieces.Where(p => p.lv == 0)), GameHelp.SortEquip(pieces));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_game_begins_after_the_last_sign_in_answer_unless_the_player_is_banned(bool banned)
    {
        int begun = 0;
        EventName.LoginComplete.Hear(() => begun++);
        Deliver(Protocol.User.ToLoginId(), new NetPlayerInfo { role_id = 5, is_ban = banned });
        // A push that comes meanwhile is no answer.
        Deliver(Protocol.Towers.TowerUpdateTickets(), new TowerUpdateTickets());
        foreach (var kind in State.LoginReqList.ToArray())
        {
            Assert.Equal(0, begun);
            SignInCourse.Answered(kind);
        }
        Assert.Equal(banned ? 0 : 1, begun);
        Assert.Equal(banned, GameUIManager.isVisible(UIModule.NetworkErrorPanel));
    }

    [Fact]
    public void A_new_piece_takes_the_slot_and_frees_the_old_one()
    {
        Player.GetEquipmentInfo(new EquipmentInfo
        {
            equipment_obj_list = [new() { uid = 1, id = 41, lv = 1 }, new() { uid = 2, id = 41, lv = 1 }],
        });
        void Wear(int hero, long uid)
        {
            GameNetWork.instance.Notes.Keep(new(5, 0, 0, new SendEquipmentEquipInfo(hero, 1, uid)));
            Deliver(Protocol.HeroEquip.GetEquipmentEquipInfo(), new EmptyRequest(), 5);
        }
        Wear(7, 1);
        Wear(7, 2);
        Assert.Equal((0, 7), (Player.equipmentInfo.equipment_obj_list[1].hero_id, Player.equipmentInfo.equipment_obj_list[2].hero_id));
        Assert.Equal(2, GameHelp.GetHeroEquipmentUid(7, 1));
        // A push never changes who wears a piece.
        Deliver(Protocol.HeroEquip.GetEquipmentUpdateInfo(),
            new EquipmentUpdateInfo { equipment_obj = new() { uid = 2, id = 41, lv = 3, hero_id = 12 } });
        Assert.Equal((7, 3), (Player.equipmentInfo.equipment_obj_list[2].hero_id, Player.equipmentInfo.equipment_obj_list[2].lv));
    }

    /// <summary>The account was played elsewhere, and a server may leave out a list that is empty.</summary>
    [Fact]
    public void A_new_sign_in_clears_outdated_treasures()
    {
        Deliver(Protocol.Artifact.GetArtifactGetInfo(), new ArtifactInfo { artifact_obj_list = [new() { uid = 1 }] });
        EventManager.Dispatch(Protocol.Artifact.GetArtifactGetInfo(),
            JsonNode.Parse("""{"artifact_obj_list":null,"artifact_formation_list":null}"""));
        Assert.Empty(Player.artifactInfo.artifact_obj_list);
        Assert.Empty(Player.artifactInfo.artifact_formation_list);
    }

    [Fact]
    public void The_stamina_countdown_ends_with_its_account()
    {
        Rows.Put(new sundry { id = 401, parameter = [360] });
        Rows.Put(new team_lvup { id = 1, stamina_toplimit = 60 });
        foreach (var (since, left) in new[] { (game.Stage.Clock.UnixSeconds - 100, 261), (0, 0) })
        {
            Deliver(Protocol.Role.ToRoleInfoId(),
                new NetRoleBaseInfo { name = "cat", lv = 1, start_restore_stamina_timestamp = (int)since });
            Assert.Equal(left, StaminaSystem.Instance.waitTime);
        }
        game.Run(2);
        Assert.Equal(0, StaminaSystem.Instance.waitTime);
    }

    [Fact]
    public void Experience_beyond_the_top_level_is_kept()
    {
        Rows.Put(new team_lvup { id = 1, exp = 10 }, new team_lvup { id = 2, exp = 20 }, new team_lvup { id = 3, exp = 30 });
        Player.playerExp.Lv = 1;
        Player.UpdatePlayerInfo(new NetRoleUpdateInfo
        {
            update_list = [new() { key = "gold", value = 500 }, new() { key = "exp", value = 12 }],
        });
        Assert.Equal((500, 2, 2L), (Player.roleInfo.gold, Player.playerExp.Lv, Player.playerExp.TeamExperience));
        Player.AddTeamExperience(100, add: true);
        Assert.Equal((3, 82L), (Player.playerExp.Lv, Player.playerExp.TeamExperience));
        Player.AddTeamExperience(100, add: true);
        Assert.Equal(3, Player.playerExp.Lv);
    }

    [Theory]
    [InlineData(100, 201, true)]
    [InlineData(300, 0, false)]
    [InlineData(301, 0, false)]
    public void The_stamina_countdown_follows_the_server(int since, int seconds, bool counts)
    {
        Rows.Put(new sundry { id = 401, parameter = [300] });
        Rows.Put(new team_lvup { id = 1, exp = 10, stamina_toplimit = 60 });
        Rows.Put(new stamina { id = 1, daily_times = 3 }, new stamina { id = 2, daily_times = 5 });
        Player.playerExp.Lv = 1;
        Player.roleInfo = new NetRoleBaseInfo
        {
            lv = 1, stamina = 10, start_restore_stamina_timestamp = (int)GameHelp.GetCurrentTimeStamp() - since,
            stamina_buy_times_map = [new iikv(2, 1)],
        };
        var system = StaminaSystem.Instance;
        system.OnInit();
        Assert.Equal((seconds, 5, 5), (system.waitTime, system.adEnergLimitCount, system.diamondEnergLimitCount));
        // A new value below the cap starts a whole period, unless the countdown that began at the sign-in still runs.
        system.IsOpenStamin();
        Assert.Equal(counts ? seconds : 300, system.waitTime);
        game.Run(2);
        Assert.Equal((counts ? seconds : 300) - 2, system.waitTime);
        Player.roleInfo.stamina = 60;
        system.IsOpenStamin();
        game.Run(2);
        Assert.Equal(0, system.waitTime);
    }

    /// <summary>With full stamina there is no countdown.</summary>
    [Theory]
    [InlineData(59, 4, 1)]
    [InlineData(60, 0, 0)]
    public void Stamina_is_requested_from_the_server_when_its_countdown_ends(int stamina, int wait, int asked)
    {
        Rows.Put(new sundry { id = 401, parameter = [3] });
        Rows.Put(new team_lvup { id = 1, stamina_toplimit = 60 });
        Player.roleInfo =
            new NetRoleBaseInfo { lv = 1, stamina = stamina, start_restore_stamina_timestamp = (int)GameHelp.GetCurrentTimeStamp() };
        StaminaSystem.Instance.OnInit();
        Assert.Equal(wait, StaminaSystem.Instance.waitTime);
        var notes = GameNetWork.instance.Notes;
        int before = notes.Pending<EmptyRequest>().Count();
        game.Run(4.5);
        Assert.Equal(asked, notes.Pending<EmptyRequest>().Count() - before);
    }

    [Theory]
    [InlineData(60, true, true)]
    [InlineData(59, true, false)]
    [InlineData(60, false, false)]
    public void Full_stamina_is_announced_if_the_setting_is_on(int stamina, bool likes, bool hears)
    {
        Rows.Put(new team_lvup { id = 1, stamina_toplimit = 60 });
        Player.roleInfo = new NetRoleBaseInfo { lv = 1, stamina = 59 };
        StaminaSystem.Instance.OnInit();
        SetUpManger.instance.isShowMaxEnerg = likes;
        Deliver(Protocol.Role.ToRoleInfoUpdate(), new NetRoleUpdateInfo { update_list = [new() { key = "stamina", value = stamina }] });
        Deliver(Protocol.Role.ToRefresh_stamina(), new EmptyRequest());
        Assert.Equal(hears, GameUIManager.isVisible(UIModule.ShowTextPanel));
    }

    [Fact]
    public void Idle_rewards_can_be_taken_once_a_minute_unless_refused()
    {
        Rows.Put(new sundry { id = 322, parameter = [7200] }, new sundry { id = 327, parameter = [30] });
        var idle = OfflineRewardManager.Instance;
        Assert.Equal((true, false), (Collect(), Collect()));
        GameNetWork.instance.Notes.RefuseAll();
        game.Run(0.1);
        Assert.Equal((true, false), (Collect(), Collect()));
        game.Run(61);
        Assert.True(Collect());

        bool Collect()
        {
            idle.afkGetinfo.reward_list = [new(Goods.Gold, 5)];
            return idle.Collect();
        }
    }

    [Fact]
    public void Each_arena_tier_pays_once_and_the_season_counts_down()
    {
        var arena = PvpManager.instance.param;
        arena.receivedAt = GameHelp.GetCurrentTimeStamp();
        arena.NetArenaInfo = new() { points = 100, season_left_time = 10, collected_tie_reward_id_list = [1] };
        Assert.Equal([false, true, false],
            new[] { 0, 100, 101 }.Select((points, place) => arena.IsClaimable(new arena_tier { id = place + 1, integral = points })));
        game.Run(4);
        Assert.Equal(6, arena.SeasonLeft);
        game.Run(10);
        Assert.Equal(0, arena.SeasonLeft);
    }

    [Fact]
    public void Server_countdowns_go_on_while_the_machine_sleeps()
    {
        var arena = PvpManager.instance.param;
        Deliver(Protocol.ArenaInfo.GetArenaInfo(), new NetArenaInfo { season_left_time = 5000 });
        Player.SetMainCityTechData(1, 0, 0);
        Deliver(Protocol.TownInstituteInfo.GetTownInstituteScienceUpgrade(),
            new NetRepeatTownInstituteScienceUpgradeInfo { science_id = 1, left_time = 4000 });
        long then = Player.ServerTime;
        game.Stage.Clock.Miss(3600);
        Assert.Equal((1400, 400, 3600), (arena.SeasonLeft, Player.GetTechTimeLeft(1), Player.ServerTime - then));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void A_match_needs_its_tickets(int tickets, bool begins)
    {
        Rows.Put(new gameplay_manage { id = Openings.Arena, ticket_cost = 2 });
        State.fightCatIds.Add(1101);
        PvpManager.instance.param.NetArenaInfo.tickets = tickets;
        Assert.Equal(begins, PvpManager.CanPay());
    }

    [Theory]
    [InlineData("5-100-1", 7, true)]
    [InlineData("5-100-1", 6, false)]
    [InlineData("6-100-1", 9, false)]
    public void The_later_save_of_a_level_counts_unless_another_player_made_it(string battle, long changes, bool isLater) =>
        Assert.Equal(isLater,
            new LevelCacheBaseInfo { battle = battle, changes = changes }.IsLaterThan(new() { battle = "5-90-1", changes = 7 }));

    [Theory]
    [InlineData(new[] { 1 }, true)]
    [InlineData(new[] { 1, 2 }, false)]
    public void A_bought_pack_can_be_claimed_for_each_day_so_far(int[] taken, bool calls)
    {
        Rows.Put([.. Enumerable.Range(1, 3).Select(day => new new_gift { id = day })]);
        var pack = Player.newbieGiftGetInfo;
        (pack.is_buyed, pack.logined_days, pack.collected_id_list) = (true, 2, [.. taken]);
        Assert.Equal(calls, GameHelp.CanClaimStarterPackReward());
    }

    [Fact]
    public void The_bag_fills_stacks_and_empties_the_last_ones_first()
    {
        Rows.Put(new item { id = 1, max_stack = 10 }, new item { id = 2, max_stack = 1 },
            new item { id = 3, max_stack = 99, bag_paging = 11, synthetize_type = 1, synthetize_num = 10 });
        var bag = BagManger.Instance;
        bag.OnInit();
        void Change(int id, int by) =>
            Deliver(Protocol.Bag.ToChangeItemId(), new ChangeNetBagBaseInfo { change_item_list = [new iikv(by, id)] });
        IEnumerable<int> Counts(int id) => bag.propBag.Where(cell => cell.item.id == id).Select(cell => cell.count);
        Deliver(Protocol.Bag.TobagBaseInfoId(), new NetBagBaseInfo { item_list = [new iikv(25, 1), new iikv(0, 2), new iikv(8, 3)] });
        Assert.Equal([10, 10, 5], Counts(1));
        Change(1, 7);
        Assert.Equal([10, 10, 10, 2], Counts(1));
        Change(1, -15);
        Assert.Equal([10, 7], Counts(1));
        Change(2, 3);
        Change(2, -2);
        Assert.Equal([1], Counts(2));
        Change(3, 5);
        Change(3, 1);
        Assert.Equal((1, 14), (bag.suiPianRedCount, GameHelp.GetPropNum(3)));
        // After a reconnect the whole bag is sent again.
        Deliver(Protocol.Bag.TobagBaseInfoId(), new NetBagBaseInfo { item_list = [new iikv(14, 3)] });
        Assert.Equal((1, 14), (bag.suiPianRedCount, GameHelp.GetPropNum(3)));
        Change(3, -10);
        Assert.Equal((0, 4), (bag.suiPianRedCount, GameHelp.GetPropNum(3)));
    }

    [Fact]
    public void The_town_updates_its_stone_only_after_the_bag_has_it()
    {
        Rows.Put(new item { id = Goods.Stone, max_stack = 99 });
        _ = BagManger.Instance;
        int shown = 0;
        EventName.BuildingNumAdd.Hear(() => shown = GameHelp.GetPropNum(Goods.Stone));
        Deliver(Protocol.Bag.ToChangeItemId(), new ChangeNetBagBaseInfo { change_item_list = [new iikv(5, Goods.Stone)] });
        Assert.Equal(5, shown);
    }

    [Fact]
    public void Idle_time_counts_up_to_its_cap()
    {
        Rows.Put(new sundry { id = 322, parameter = [7200] }, new sundry { id = 327, parameter = [30] });
        var idle = OfflineRewardManager.Instance;
        idle.afkGetinfo.last_collected_reward_timestamp = (int)GameHelp.GetCurrentTimeStamp() - 2000;
        idle.CalculateOfflineRewards();
        Assert.Equal("00:33:20", GameHelp.SecondsToTimeFormat((int)idle.currentTime));
        Assert.Equal(1, RedDotManager.instance.GetCount(RedConfig.CollectOfflineRedPointPath));
        idle.afkGetinfo.last_collected_reward_timestamp -= 36000;
        idle.CalculateOfflineRewards();
        Assert.Equal(7200, idle.currentTime);
    }

    [Fact]
    public void Time_that_makes_no_whole_cycle_counts_towards_the_next()
    {
        var gold = new OfflineRewardItem { intervalSec = 30, rewardPerCycle = 5 };
        gold.CalculateRewardCycles(80);
        Assert.Equal(10, gold.totalRewardPerCycle);
        gold.isReciveReward();
        Assert.False(gold.isCanReciveReward());
        gold.CalculateRewardCycles(10);
        Assert.Equal(5, gold.totalRewardPerCycle);
    }

    [Fact]
    public void Daily_stamina_purchases_run_out()
    {
        var system = StaminaSystem.Instance;
        (system.adEnergLimitCount, system.diamondEnergLimitCount) = (1, 2);
        Assert.Equal((false, true), (system.IslimitAdCount(), system.IslimitAdCount()));
        Assert.Equal((0, 2), (system.adEnergLimitCount, system.diamondEnergLimitCount));
        Assert.False(system.IslimitDiamondEnergCount());
        Assert.Equal(1, system.diamondEnergLimitCount);
    }

    [Fact]
    public void Task_states_follow_the_server()
    {
        Rows.Put(
        [
            .. Enumerable.Range(1, 4)
                .Select(step => new task { id = 300 + step, module_type = 3, task_group = 30, group_sort = step, condition = step * 10 }),
            new task { id = 101, module_type = 1, task_group = 1, condition = 1, task_point = 20 },
            new task { id = 501, module_type = 5, next_id = 502 }, new task { id = 502, module_type = 5, next_id = 503 },
            new task { id = 503, module_type = 5 },
        ]);
        Rows.Put(new task_progress { id = 1, module_type = 1, point = 20 });
        Player.SetDailyTask(new DailyTaskGetInfo
        {
            finish_task_id_list = [301, 302, 101], task_list = [new iikv(30, 303), new iikv(5, 101), new iikv(0, 501)],
            task_progress_list = [new iikv(20, 1), new iikv(5, 7)],
        });
        var ladder = Player.taskGroups[30];
        Assert.Equal((2, 3), (ladder.CompleteTaskLv, ladder.ExecuteTaskLv));
        Assert.Equal(Collection.IsHaveCollection, TowerData.Instance.Tab(TaskTabType.DayTaskTab).Rows.Single().CollectionType);
        Assert.Equal(Collection.IsCanCollection, TowerData.Instance.Tab(TaskTabType.ArriveTaskTab).Rows.Single().CollectionType);
        Assert.Equal(1, TowerData.Instance.Tab(TaskTabType.DayTaskTab).ClaimableBoxes);
        Player.UpdateTask(new UpdateTaskInfo { task = new iikv(3, 502) });
        Assert.Equal(502, Player.curMainTaskData.key);
        // The last row only ends the chain.
        Player.UpdateTask(new UpdateTaskInfo { task = new iikv(0, 503) });
        Assert.Equal(0, Player.curMainTaskData.key);
    }

    [Fact]
    public void Tower_boxes_above_the_highest_floor_won_stay_locked()
    {
        TowerData.Instance.TowerMainData = new() { pass_highest_layer_id = 10, collected_layer_list = [5, 15] };
        Assert.Equal([Collection.IsHaveCollection, Collection.IsCanCollection, Collection.NoCanCollection],
            new[] { 5, 10, 15 }.Select(id => TowerData.Instance.BoxState(new tower { id = id, progress_reward = [[21001, 30]] })));
    }

    [Fact]
    public void Research_effects_add_up_but_each_counts_only_once()
    {
        Rows.Put(new effect_type { id = 1, type_effect = 1, effect_parameter = [1], variable_format = 2 });
        Rows.Put(new town_institute_science { id = 11, effect_type = 1, level_value_per = 100 },
            new town_institute_science { id = 12, effect_type = 1, level_value_per = 250 });
        float Told(params ScienceObj[] sciences)
        {
            Player.GetTownInstituteInfo(new NetRepeatTownInstituteInfo { science_obj_list = [.. sciences] });
            return Player.mainCityTechAttributes[1].Value;
        }
        Assert.Equal(0.055f, Told(new() { id = 11, lv = 3 }, new() { id = 12, lv = 1 }), 5);
        Assert.Equal(0.065f, Told(new() { id = 11, lv = 4 }, new() { id = 12, lv = 1 }), 5);
        Player.OnResearched(12);
        Assert.Equal(0.09f, Player.mainCityTechAttributes[1].Value, 5);
    }

    [Theory]
    [InlineData("$9.99", "$19.98")]
    [InlineData("9,99€", "19.98€")]
    [InlineData("1.234,50 €", "2469.00€")]
    [InlineData("$1,234.50", "$2469.00")]
    [InlineData("free", "free")]
    public void The_price_before_a_discount_keeps_its_currency(string price, string before) =>
        Assert.Equal(before, TownDataManger.ProcessPrice(price, 0.5f));
}
