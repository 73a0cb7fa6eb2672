using System.Numerics;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>The path of the expedition and its fights. A play tests the whole walk, with the server.</summary>
public sealed class ExpeditionTests : IDisposable
{
    const int StrongerSoup = 121, HealthySoup = 123, Mice = 760101;

    readonly BoardFixture board = new();
    readonly HorizontalLevelScene scene = HorizontalLevelManager.instance.lvlScene;
    readonly List<levelResult> results = [];
    readonly HorizontalLevelLogic referee;

    public ExpeditionTests()
    {
        foreach (int hero in (int[])[Ginger, Inky])
            Player.heroDatas[hero] = new() { heroBaseInfo = new() { id = hero, lv = 30, quality = 3 } };
        State.currentMapType = MapType.horizontal;
        Walk.SetInfo(new()
        {
            lv = 1, state = 2, round_id = 1, total_buff_list = [StrongerSoup],
            hero_position_obj_list = [new() { id = Ginger, position = 1, star = 2 }, new() { id = Inky, position = 2, star = 3 }],
        });
        scene.LoadSceneRes();
        Fight.Begin(referee = new HorizontalLevelLogic(scene), 1);
        State.SetWorldState(WorldState.Combine);
        EventName.HorizontalLvlRoundEnd.Hear(result => results.Add(result));
        scene.OnInitCats();
    }

    public void Dispose() => board.Dispose();

    static Entity Cat(int hero) => GameCatManager.instance.GetAllEntities().First(cat => cat.entityInfo.resConfigId == hero);

    static float Attack => Cat(Ginger).entityInfo.GetEntityAttribute(AttributesType.atk);

    [Fact]
    public void Heroes_keep_their_places_stars_and_soups_after_a_fight()
    {
        var (attack, place) = (Attack, Cat(Ginger).entityInfo.landId);
        scene.OnInitLvSceneMonster(Mice, isMoveEnter: false);
        Fight.Current.SetOut();
        for (int i = 0; results.Count == 0 && i < 100 * Fight.Rate; i++) board.Step();
        GameEnemyManager.instance.OnClearEntity();
        scene.OnInitCats();
        Assert.Equal([levelResult.CatWin], results);
        scene.ShowSoup();
        Assert.Equal((attack, place), (Attack, Cat(Ginger).entityInfo.landId));
        Assert.Equal(3, Cat(Inky).entityInfo.baseAtrribute.starLv);
        Assert.Equal(2, GameCatManager.instance.GetAllEntities().Count);
        Walk.allBuffList.Clear();
        scene.OnTriggerBuff();
        Assert.InRange(attack, Attack * 1.2f, Attack * 1.4f);
    }

    /// <summary>All soups are applied again with each new one and after every fight.</summary>
    [Fact]
    public void Only_new_soup_is_announced()
    {
        Walk.allBuffList.Add(HealthySoup);
        scene.OnTriggerBuff();
        Assert.Equal([AttributesType.maxHp], Cat(Ginger).entityInfo.ShowChangeAttributeTips().Select(tip => tip.Attribute));
    }

    [Fact]
    public void Debug_button_gives_soup()
    {
        float before = Attack;
        GameUIManager.Open(UIModule.GMPannel);
        board.Game.Run(1);
        board.Game.Tap(GameUIManager.Get<GMPannel>()!.FindGo("page/look/btnTest2"));
        Assert.True(Attack > before * 1.2f, $"{before} {Attack}");
    }

    [Fact]
    public void A_sweep_reaches_all_rows_of_the_path_once()
    {
        var king = GameCatManager.instance.Place(cat.Get(AwakeMajesty)!, 1, MapManager.Map.GetTileLandId(2, 1));
        Entity[] foes = [.. Enumerable.Range(0, 5)
            .Select(row => GameEnemyManager.instance.OnGenerate(MapManager.Map.GetTileLandId(row, 6), Scout, 1)!)];
        foreach (var unit in foes.Append(king))
        {
            unit.SetEntityCtrlState(EntityCtrlState.War);
            unit.entityInfo.isAutoPathFinding = false;
        }
        board.Game.Run(1); // all of them fall from the sky first
        int whole = (int)foes[0].entityInfo.baseAtrribute.hp;
        int blow = SkillProperty.GetSkillDamage(king.charSkillManager.curSkillData!.baseSkillInfo, king.entityInfo, foes[0].entityInfo)
            .damageValue;
        new FullScreenAtkEffect(king.charSkillManager.curSkillData!, king.entityInfo.GetFightConfig()!.Look(isSkill: true)).Play();
        board.Game.Run(3);
        Assert.All(foes, foe => Assert.InRange(whole - foe.entityInfo.baseAtrribute.hp, blow * 0.9f, Math.Min(whole, blow * 1.1f)));
    }

    [Fact]
    public void A_fight_is_decided_once_and_lost_when_both_sides_fall()
    {
        referee.OnStartFight();
        referee.UpdateLiveMonsterNum(0, isCheck: false);
        referee.UpdateLiveCatNum(0, isCheck: true);
        referee.UpdateLiveMonsterNum(0, isCheck: true);
        Assert.Equal([levelResult.EnemyWin], results);
    }

    [Theory]
    [InlineData(levelResult.CatWin, Expeditions.Yes)]
    [InlineData(levelResult.EnemyWin, Expeditions.No)]
    public void The_result_of_an_expedition_fight_is_reported_to_the_server(levelResult result, int answer)
    {
        EventName.HorizontalLvlRoundEnd.Raise(result);
        board.Game.Run(1.5);
        Assert.Equal([answer], Assert.Single(GameNetWork.instance.Notes.Pending<ExpeditionHandleEvent>()).event_args!);
    }

    [Theory]
    [InlineData(-1, ExpeditionState.ExploreReady)]
    [InlineData(0, ExpeditionState.ExploreStar)]
    public void Exploring_requires_cat_food(int left, ExpeditionState state)
    {
        Walk.catfood = gameplay_manage.Get(Openings.Expedition)!.ticket_cost + left;
        LevelExpeditionManage.instance.Explore();
        Assert.Equal(state, Walk.expeditionState);
    }

    /// <summary>The server's periods pass whether the screen is open or not.</summary>
    [Fact]
    public void Cat_food_timer_runs_while_its_screen_is_closed()
    {
        Walk.OnInit();
        int period = Walk.restore_catfood_timestamp;
        Walk.SetInfo(new()
        {
            lv = 1, state = 2, round_id = 1, catfood = 3,
            start_restore_catfood_timestamp = (int)GameHelp.GetCurrentTimeStamp() - 5 * period / 2,
        });
        GameUIManager.Open(UIModule.LevelExpeditionMainPannel);
        board.Game.Run(2);
        var clock = GameUIManager.Get<LevelExpeditionMainPannel>()!.FindTextMeshPro("down/content/textCatFoodTimer");
        Assert.InRange(TimeSpan.Parse(clock.Text).TotalSeconds, period / 2 - 5, period / 2);
    }

    [Fact]
    public void A_free_box_opens_on_arrival_but_after_a_refusal_only_when_the_player_goes_on()
    {
        static IEnumerable<ExpeditionHandleEvent> Asked() => GameNetWork.instance.Notes.Pending<ExpeditionHandleEvent>();
        Walk.event_id = expedition_event_content.All.First(row => row.type == Expeditions.Box).id;
        EventName.ExpeditionExplore.Raise();
        board.Game.Run(sundry.Number(343) / 100.0 + 0.1);
        Assert.Single(Asked());
        GameNetWork.instance.Notes.RefuseAll();
        board.Game.Run(10);
        Assert.Empty(Asked());
        EventName.ContinueExpedition.Raise();
        board.Game.Run(0.1);
        Assert.Single(Asked());
    }

    [Fact]
    public void The_way_to_the_next_event_restarts_after_a_pause()
    {
        int[] seconds = sundry.Get(316)!.parameter;
        Walk.catfood = 1;
        LevelExpeditionManage.instance.Explore();
        board.Game.Run(seconds[0] - 0.1);
        EventName.ContinueExpedition.Raise();
        board.Game.Run(seconds[0] - 0.1);
        Assert.Empty(GameNetWork.instance.Notes.Pending<object>());
        // Once the event is requested, another pause doesn't request it again.
        for (int i = 0; i < 2; i++)
        {
            board.Game.Run(seconds[1]);
            Assert.Single(GameNetWork.instance.Notes.Pending<object>());
            EventName.ContinueExpedition.Raise();
        }
    }

    [Fact]
    public void A_locked_box_opens_its_dialog_at_a_tap()
    {
        Walk.event_id = expedition_event_content.All.First(row => row.type == Expeditions.LockedBox).id;
        Walk.SetExpeditionState(ExpeditionState.ExploreEventStar);
        scene.CreateNode(Expeditions.LockedBox, isMoveEnter: false);
        var at = CameraManager.Instance.GetMainCamera()
            .WorldToScreen(State.BoxNode!.Find($"{Expeditions.LockedBox}")!.Position + Vector3.UnitY);
        board.Game.Stage.Input.Press(new(at.X, at.Y));
        board.Game.Stage.Input.Release(board.Game.Stage.Input.Position);
        board.Game.Run(0.1);
        Assert.True(GameUIManager.isVisible(UIModule.LevelExpeditionOpenBoxTipPannel));
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(LevelExpeditionParam.EventWaits, false)]
    public void A_waiting_event_does_not_walk_in_again(int state, bool comes)
    {
        Walk.SetInfo(new() { lv = 1, state = state, round_id = 1 });
        Assert.Equal(comes, Walk.IsMoveEnter);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    public void Soups_last_until_another_run_begins(int round, int soups)
    {
        Walk.SetInfo(new() { lv = 1, state = 2, round_id = round });
        Assert.Equal(soups, Walk.allBuffList.Count);
    }

    /// <summary>The connection breaks when "Again" has begun a run and the answer is on its way; then during the walk.</summary>
    [Fact]
    public void Walk_resumes_as_the_server_has_it_after_a_lost_connection()
    {
        Walk.SetInfo(new() { state = LevelExpeditionParam.NoRun });
        GameUIManager.Open(UIModule.LevelExpeditionSettlementPannel, new List<itemInfo>());
        Assert.Equal(ExpeditionState.Ready, Reconnect());
        Walk.SetExpeditionState(ExpeditionState.ExploreStar);
        Assert.Equal(ExpeditionState.ExploreStar, Reconnect());

        ExpeditionState Reconnect()
        {
            Walk.SetInfo(new() { lv = 1, state = 1, round_id = 1 });
            GameUIManager.OnCloseAll();
            EventName.onStartGame.Raise();
            board.Game.Run(2);
            Assert.True(GameUIManager.isVisible(UIModule.LevelExpeditionMainPannel));
            return Walk.expeditionState;
        }
    }

    [Fact]
    public void Rewards_of_a_run_add_up()
    {
        Walk.SetInfo(new() { lv = 1, state = 2, round_id = 1, total_reward_item_list = [new(Goods.Gold, 5)] });
        for (int i = 0; i < 2; i++)
            Walk.OnHandled(new ExpeditionHandleEvent([Expeditions.Yes]), new() { reward_item_list = [new(Goods.Gold, 3)] });
        Assert.Equal(11, Walk.GetAllItemInfos().Single().num);
    }

    /// <summary>Players may gain enough experience for the next trail before the walk ends.</summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(LevelExpeditionParam.NoRun, 3)]
    public void Levelling_up_on_a_walk_changes_the_trail_only_at_home(int state, int trail)
    {
        int events = expedition.Get(2)!.need_exp / sundry.Number(SundryRows.ExpeditionSteps);
        Walk.SetInfo(new()
        {
            lv = 3, state = state, round_id = events + 1,
            event_handle_log_obj_list = [.. Enumerable.Range(1, events)
                .Select(round => new event_handle_log_obj { round_id = round, event_args = [Expeditions.Yes] })],
        });
        Assert.Equal(trail, Walk.TrailAhead);
        Assert.EndsWith($"{Text(7103)}2", new WalkPlan(0).Title);
        Assert.Equal(expedition.Get(2)!.round_number, new WalkPlan(0).Progress.All);
    }

    [Fact]
    public void The_last_expedition_level_is_shown_as_such()
    {
        Walk.SetInfo(new() { lv = expedition.All[^1].id, exp = 40 });
        GameUIManager.Open(UIModule.LevelExpeditionMainPannel);
        Assert.Equal(LangageContent.GetLangage(3001),
            GameUIManager.Get<LevelExpeditionMainPannel>()!.FindTextMeshPro("top/exp/imageExp/text").Text);
    }

    [Theory]
    [InlineData(Expeditions.Yes, 1504)]
    [InlineData(Expeditions.No, 1505)]
    public void Losing_the_last_fight_shows_a_defeat(int answer, int title)
    {
        int fight = expedition_event_content.All.First(row => row.type == Expeditions.Fight).id;
        Walk.SetInfo(new()
        {
            lv = 1, state = LevelExpeditionParam.SettlementWaits, round_id = 1,
            event_handle_log_obj_list = [new() { round_id = 1, event_id = fight, event_args = [answer] }],
        });
        GameUIManager.Open(UIModule.LevelExpeditionSettlementPannel, new List<itemInfo>());
        Assert.Equal(Text(title), GameUIManager.Get<LevelExpeditionSettlementPannel>()!.FindTextMeshPro("title").Text);
    }

    [Fact]
    public void Cats_may_only_stand_on_stations()
    {
        var lands = MapManager.Map.All;
        Assert.Equal(5, lands.Count(referee.TakesCats));
        Assert.Equal(1, scene.StationOf(Cat(Ginger).entityInfo.landId));
    }

    /// <summary>After a refused move, heroes aren't where the server has them, and the answer to a move or a star can be lost.</summary>
    [Fact]
    public void Heroes_take_the_places_and_stars_the_server_has()
    {
        var (ginger, inky) = (Cat(Ginger), Cat(Inky));
        var (first, second) = (ginger.entityInfo.landId, inky.entityInfo.landId);
        Walk.OnMoved(1, 2);
        Walk.GetHeroPositionInfo(Ginger)!.star++;
        scene.ShowHeroes();
        Assert.Equal(3, ginger.Stars);
        Assert.Equal((second, first), (ginger.entityInfo.landId, inky.entityInfo.landId));
        Assert.Equal((inky, ginger), (GameCatManager.instance.GetByLandIdCat(first), GameCatManager.instance.GetByLandIdCat(second)));
        Assert.False(MapManager.Map.CheckReachable(first, ginger.entityInfo.id));
    }

    [Fact]
    public void Signing_in_as_another_player_leaves_the_expedition_path()
    {
        var walk = HorizontalLevelManager.instance;
        Player.playerInfo.role_id = 1;
        walk.OnEnterLevel(() => { });
        board.Game.Run(2);
        Assert.True(HorizontalLevelManager.IsThere);
        PlayerManager.instance.OnSignedIn(2);
        Assert.False(HorizontalLevelManager.IsThere);
        Assert.Equal(MapType.main, State.currentMapType);
    }
}
