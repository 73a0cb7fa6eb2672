using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.BoardFixture;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>The rounds of a level, from the first one to a victory or the last heart.</summary>
public sealed class LevelTests : LevelFixture
{
    [Fact]
    public void A_won_round_leads_to_the_next_and_a_lost_one_is_repeated()
    {
        Enter(Quiet);
        Play(levelResult.CatWin);
        // The last monster falls in the frame in which the last cat does.
        Logic.Decide(levelResult.EnemyWin);
        Ready();
        Assert.Equal((1, 1, 3), (Logic.Rounds.Index, Level.finishRoundId, Level.liveWallCount));
        Play(levelResult.EnemyWin);
        Ready();
        Assert.Equal((1, 1, 2), (Logic.Rounds.Index, Level.finishRoundId, Level.liveWallCount));
        // Resuming the level now would repeat the round, too.
        Assert.Equal(0, Logic.Rounds.LastFinished);
        Assert.NotEmpty(GameEnemyManager.instance.GetEnemyList());
    }

    /// <summary>The last cat falls while monsters are being summoned, or when they have arrived and are about to set out.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void No_monster_is_summoned_into_a_finished_round(int called)
    {
        Enter(Quiet);
        var caller = GameEnemyManager.instance.OnGenerate(MapManager.Map.GetTileLandId(8, 3), Admiral, 1)!;
        int monsters = GameEnemyManager.instance.GetEnemyList().Count;
        Fight();
        caller.entityInfo.SetMp(100);
        online.Until(() => caller.entityInfo.baseAtrribute.mp < 100 && GameEnemyManager.instance.GetEnemyList().Count == monsters + called);
        Logic.Decide(levelResult.EnemyWin);
        var before = Places();
        online.Game.Run(1);
        Assert.Equal(before, Places());

        static Vector3[] Places() => [.. GameEnemyManager.instance.GetEnemyList().Select(monster => monster.At)];
    }

    [Fact]
    public void A_level_without_hearts_is_lost()
    {
        int ends = 0;
        EventName.OnLevelFail.Hear(() => ends++);
        Enter(Quiet);
        for (int hearts = 3; hearts > 0; hearts--)
        {
            Play(levelResult.EnemyWin);
            if (hearts > 1) Ready();
        }
        // The player ignores the offer to revive.
        online.Game.Run(15);
        Assert.Equal((1, 0), (ends, GameEnemyManager.instance.GetEnemyList().Count));
    }

    [Fact]
    public void A_blessing_adds_coins_every_fifth_round_and_offers_come_only_once()
    {
        const int Blessing = 7;
        AttributeManager.AddBless(BlessType.EliteRoundCatCoins, Blessing);
        (State.isJumpRound, State.jumpRoundId) = (true, 4);
        Enter(BossLevel);
        online.Until(() => !Logic.Rounds.HasOffer);
        // A lost round brings the monsters' coins as well, even if none of them has fallen.
        foreach (var (result, gift) in ((levelResult, int)[])[(levelResult.EnemyWin, 0), (levelResult.CatWin, Blessing),
            (levelResult.CatWin, 0)])
        {
            int expected = Coins + Logic.Rounds.GetNextLvlReward() + gift;
            Play(result);
            Ready();
            Assert.Equal(expected, Coins);
            if (result == levelResult.EnemyWin) Assert.False(Logic.Rounds.HasOffer);
        }
    }

    [Fact]
    public void A_revival_gives_one_heart_and_is_offered_only_once()
    {
        int offers = 0;
        EventName.ResurrectionEnd.Hear(_ => offers++);
        Enter(Quiet);
        Play(levelResult.CatWin);
        Ready();
        for (int hearts = 3; hearts > 0; hearts--)
        {
            Play(levelResult.EnemyWin);
            if (hearts > 1) Ready();
        }
        online.Until(() => offers > 0);
        Logic.Revive();
        online.Game.Run(3);
        Ready();
        Assert.Equal((1, 1), (Logic.Rounds.Index, Level.liveWallCount));
        Play(levelResult.EnemyWin);
        online.Until(() => Level.isGameOver);
        Assert.Equal(1, offers);
    }

    [Fact]
    public void A_missing_level_cannot_be_won()
    {
        const int Nowhere = 9999;
        LevelManager.Instance.EnterLevel(LevelType.level, Nowhere);
        online.Until(() => Level.isGameOver);
        online.Game.Run(1);
        Assert.Equal((1103, true), (Level.finishLevelId, GameUIManager.isVisible(UIModule.MainlevelsUI)));
    }

    /// <summary>The board's screens open a moment after the board is in view, and the line-up is shown after them.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Board_screens_do_not_open_after_the_level_is_left(bool isLater, bool signsInAgain)
    {
        LevelManager.Instance.EnterLevel(LevelType.level, Quiet);
        online.Until(() => State.worldState == WorldState.Combine);
        if (isLater) Ready();
        if (signsInAgain)
        {
            SignInCourse.OpenNetworkErrorPanel(LoginStateType.Token, isOnline: false);
            online.Game.Run(0.5);
            online.Game.Tap(GameUIManager.Get<NetworkErrorPanel>()!.FindGo("btnParent/loginAgain/btnLoginAgain"));
        }
        else Game.Fight.Current.Referee.GiveUp();
        online.Game.Run(2);
        Assert.Equal((!signsInAgain, false, false),
            (IsShown(UIModule.FailEndUI), IsShown(UIModule.LevelUIPannel), IsShown(UIModule.FireHeroShowPanel)));

        static bool IsShown(ScreenName screen) => GameUIManager.isVisible(screen);
    }

    [Fact]
    public void Holding_the_call_button_knocks_until_the_coins_run_out()
    {
        const int Guests = 8;
        int knocks = 0;
        Enter(Quiet);
        online.Until(() => GameUIManager.isVisible(UIModule.FireHeroShowPanel));
        GameUIManager.Close(UIModule.FireHeroShowPanel);
        Player.UpdateCatMoney(Guests * Player.levelInfo.callCostCatMoney - Coins);
        EventName.CreateRandEntity.Hear(() => knocks++);
        online.Game.Hold(GameUIManager.Get<LevelUIPannel>()!.FindGo("drawer/callBtn"), 3);
        Assert.Equal((Guests, 0, Guests + 1), (GameCatManager.instance.GetAllEntities().Count, Coins, knocks));
    }

    [Fact]
    public void Without_a_cat_no_place_is_for_sale()
    {
        Enter(Quiet);
        online.Until(() => GameUIManager.isVisible(UIModule.FireHeroShowPanel));
        GameUIManager.Close(UIModule.FireHeroShowPanel);
        var bar = GameUIManager.Get<LevelUIPannel>()!;
        int places = Logic.GetCatLimitCount();
        online.Game.Tap(bar.FindGo("drawer/callBtn"));
        GameCatManager.instance.RemoveEntity(GameCatManager.instance.GetAllEntities().Single());
        online.Game.Tap(bar.FindGo("drawer/extendBtn"));
        Assert.Equal(places, Logic.GetCatLimitCount());
    }

    [Fact]
    public void Monsters_win_when_both_sides_fall_together()
    {
        Enter(Quiet);
        Fight();
        var referee = Game.Fight.Current.Referee;
        referee.UpdateLiveMonsterNum(0, isCheck: false);
        referee.UpdateLiveCatNum(0, isCheck: true);
        Assert.Equal(2, Level.liveWallCount);
    }

    /// <summary>
    /// Some cats have left their tiles, another cat and a summoned unit stand there, and one cat joined during the fight.
    /// </summary>
    [Fact]
    public void All_cats_begin_a_round_healed_and_on_their_own_tiles()
    {
        const int Row = 12;
        SetUpManger.instance.isAutoAddCat = false;
        Enter(Quiet);
        int[] homes = [.. Enumerable.Range(0, 4).Select(column => MapManager.Map.GetTileLandId(Row, column))];
        var cats = homes[..3].Select(home => GameCatManager.instance.CreateCat(home, Ginger, 1)!).ToList();
        cats.Add(GameCatManager.instance.CreateCat(AreaManager.instance.GetCombineEmptyPosIndex(isEquip: false), Ginger, 2)!);
        Fight();
        cats[0].UpdateLandId(MapManager.Map.GetTileLandId(Row - 1, 0));
        cats[1].UpdateLandId(homes[0]);
        cats[2].UpdateLandId(MapManager.Map.GetTileLandId(Row - 1, 2));
        var summoned = GameCatManager.instance.DynamicAddCat(homes[2], Ginger, 1, ModelDir.right, Ginger, CampType.Player)!;
        online.Game.Run(0.2);
        summoned.UpdateLandId(homes[2]);
        GameCatManager.instance.OnEndDragEntity(cats[3], homes[3]);
        cats[0].entityInfo.SetHp(1);
        Logic.Decide(levelResult.CatWin);
        Ready();
        Assert.Equal(homes, cats.Select(cat => cat.entityInfo.landId));
        Assert.Equal(cats[0].entityInfo.baseAtrribute.maxHp, cats[0].entityInfo.baseAtrribute.hp);
        Assert.True(summoned.entityInfo.isDestroy);
        Assert.All(Enumerable.Range(0, 4), column => Assert.Equal(MapData.Cat, MapManager.Map.GetTileValue(new(Row, column))));
        // Cats can merge again.
        Assert.NotNull(GameCatManager.instance.FindPair());
    }

    /// <summary>Five cats may fight, and one is ready. Two of those that join it are a pair, and shine until the fight begins.</summary>
    [Fact]
    public void Free_places_go_to_the_strongest_cats_on_the_shelf()
    {
        SetUpManger.instance.isAutoAddCat = true;
        Enter(Quiet);
        var cats = GameCatManager.instance;
        cats.CreateCat(MapManager.Map.GetTileLandId(12, 3), Ginger, 1);
        foreach (int star in (int[])[1, 3, 2, 5, 5, 1])
            cats.CreateCat(AreaManager.instance.GetCombineEmptyPosIndex(isEquip: false), Ginger, star);
        Fight();
        Assert.Equal([1, 2, 3, 5, 5], cats.GetWarAreaLiveCatEntitys().Select(cat => cat.Stars).Order());
        online.Game.Run(0.1);
        Assert.All(cats.GetWarAreaLiveCatEntitys(), cat => Assert.Equal(0, cat.entityInfo.modelRender!.Rim.A));
    }

    /// <summary>The player presses and drags anything at any moment, from round to round.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Cats_and_gear_never_share_a_tile_whatever_players_do(int seed)
    {
        var random = new Random(seed);
        var (cats, gear, areas) = (GameCatManager.instance, GameEquipManager.instance, AreaManager.instance);
        int[] places = [.. areas.GetCombinePosList(), .. areas.GetReadyAreaLandIds()];
        T? Any<T>(IEnumerable<T> of) => of.ElementAtOrDefault(random.Next(Math.Max(1, of.Count())));
        Enter(Quiet);
        for (int deed = 0; deed < 600 && !Level.isGameOver; deed++)
        {
            int place = Any(places);
            switch (random.Next(12))
            {
                case < 3: Player.UpdateCatMoney(30); EventName.CreateRandEntity.Raise(); break;
                case 3: Any([EventName.AutoCombine, EventName.SortEntity, EventName.ExtendsCount])!.Raise(); break;
                case < 6 when Any(cats.GetAllEntities()) is { } cat && GameCatManager.IsFree(cat): cats.OnEndDragEntity(cat, place); break;
                case 6 when Any(cats.GetAllEntities()) is { } cat && GameCatManager.IsFree(cat): cats.TwoClickAutoCombine(cat); break;
                case 7: gear.AddEquip(Any(equip.All)!.id); break;
                case 8 when Any(gear.GetCombineEquips()) is { isCombineing: false } piece:
                    if (cats.GetByLandIdCat(place) is { } wearer) gear.OnGive(piece, wearer);
                    else gear.OnCombineEquip(piece, place);
                    break;
                case 9: cats.OnDropCat(Ginger, 2); break;
                case 10 when State.worldState == WorldState.Combine && cats.GetReadyAreaCats().Count > 0: Fight(); break;
                case 11 when State.worldState == WorldState.War: Logic.Decide(levelResult.CatWin); break;
            }
            online.Game.Run(random.NextDouble());
            int[] taken = [.. cats.GetAllEntities().Select(cat => cat.entityInfo.landId),
                .. gear.GetCombineEquips().Select(piece => piece.equipInfo.landId)];
            if (State.worldState == WorldState.Combine) Assert.Equal(taken.Distinct(), taken);
            if (!Level.isGameOver)
                Assert.Equal(areas.GetCombinePosList().Count - taken.Count(areas.IsCombineAreaLand), areas.GetCombineEmptyPosCount());
        }
    }

    [Fact]
    public void A_boss_loses_layer_after_layer()
    {
        (State.isJumpRound, State.jumpRoundId) = (true, 7);
        Enter(BossLevel);
        var boss = GameEnemyManager.instance.GetEnemyList().Single(unit => unit.entityInfo.monsterInfo!.type == monster.Boss);
        int layers = boss.entityInfo.monsterInfo!.hp_number;
        var bar = new SceneObject("bossHp").Add<LevelBossHp>();
        Assert.Equal(($"x{layers}", "100%"), Read());
        // One layer and a fifth of the next.
        var health = boss.entityInfo.baseAtrribute;
        health.SetHp(health.maxHp * (1 - 1.2f / layers));
        EventName.ChangeBossHp.Raise(health);
        online.Game.Run(1);
        Assert.Equal($"x{layers - 1}", Read().Layers);
        Assert.Equal(0.8, bar.FindImage("bar/top").FillAmount, 0.01);
        // The bar is also hidden when a boss is removed unbeaten.
        bool isHidden = false;
        EventName.HideBossHp.Hear(() => isHidden = true);
        GameEnemyManager.instance.OnClearEntity();
        Assert.True(isHidden);

        (string Layers, string Health) Read() => (bar.FindTextMeshPro("bar/text").Text, bar.FindTextMeshPro("bar/textProgress").Text);
    }

    [Fact]
    public void A_boss_returns_when_its_round_is_repeated()
    {
        (State.isJumpRound, State.jumpRoundId) = (true, 7);
        Enter(BossLevel);
        Assert.Contains(GameEnemyManager.instance.GetEnemyList(), unit => unit.entityInfo.monsterInfo!.type == monster.Boss);
        Play(levelResult.EnemyWin);
        Ready();
        Assert.Contains(GameEnemyManager.instance.GetEnemyList(), unit => unit.entityInfo.monsterInfo!.type == monster.Boss);
    }

    [Fact]
    public void Players_get_the_gear_monsters_wore()
    {
        const int Sword = 91101, CoinLine = 2;
        Enter(Quiet);
        var monster = GameEnemyManager.instance.OnGenerate(MapManager.Map.GetTileLandId(2, 2), Scout, 1, equipLv: 2, equipCount: 2)!;
        int[] worn = [.. monster.entityInfo.inWarEquipInfo.GetEquipList().Select(piece => piece.itemInfo.id)];
        Assert.Equal(2, worn.Distinct().Count());
        Fight();
        GameEquipManager.instance.RestEquip(GameCatManager.instance.GetAllEntities()[0], [new EquipInfo(item.Get(Sword)!, [CoinLine])]);
        monster.entityInfo.SetHp(0);
        online.Game.Run(2);
        var won = GameEquipManager.instance.GetCombineEquips();
        Assert.Empty(won);
        int coins = Coins;
        Logic.Decide(levelResult.CatWin);
        Ready();
        Assert.Equal(coins + Level.plan.CoinsOf(1) + 5, Coins);
        Assert.Equal(worn.Order(), won.Select(piece => piece.equipInfo.itemInfo.id).Order());
        Assert.All(won, piece => Assert.Single(piece.equipInfo.equipSkillIds));
        LevelManager.Instance.OnExit(true);
        Assert.Empty(won);
    }

    [Fact]
    public void Dropped_gear_arrives_once_and_only_in_its_own_level()
    {
        var won = GameEquipManager.instance.GetCombineEquips();
        Enter(Quiet);
        Beat();
        foreach (int _ in (int[])[1, 2])
        {
            Play(levelResult.CatWin);
            Ready();
            Assert.Single(won);
        }
        Beat();
        Enter(Quiet);
        Play(levelResult.CatWin);
        Ready();
        Assert.Empty(won);

        void Beat()
        {
            var monster = GameEnemyManager.instance.OnGenerate(MapManager.Map.GetTileLandId(2, 2), Scout, 1, equipLv: 2, equipCount: 1)!;
            Fight();
            monster.entityInfo.SetHp(0);
            online.Game.Run(2);
        }
    }

    [Fact]
    public void Each_try_of_a_level_begins_with_the_gear_of_a_blessing()
    {
        const int BetterSword = 91102;
        AttributeManager.AddBless(BlessType.StartingPowerBookLevel, 2);
        Enter(Quiet);
        LevelManager.Instance.Replay();
        Ready();
        Assert.Equal(BetterSword, Assert.Single(GameEquipManager.instance.GetCombineEquips()).equipInfo.itemInfo.id);
    }

    [Fact]
    public void A_new_try_clears_the_merge_lights_on_the_shelf()
    {
        Enter(Quiet);
        int[] places = [.. AreaManager.instance.GetCombinePosList().Take(2)];
        foreach (int place in places) GameCatManager.instance.CreateCat(place, Ginger, 1, isShowAni: false);
        online.Game.Run(0.1);
        Assert.All(places, place => Assert.True(IsLit(place)));
        LevelManager.Instance.Replay();
        Assert.All(places, place => Assert.False(IsLit(place)));

        static bool IsLit(int place) => AreaManager.instance.getLandAreaTile(place)!.breakingEffect!.Object.Active;
    }

    /// <summary>A quick press would start the fight below the merchant's window.</summary>
    [Fact]
    public void No_fight_begins_before_the_round_has_made_its_offers()
    {
        Enter(Quiet);
        GameCatManager.instance.Place(cat.Get(Ginger)!, 1, MapManager.Map.GetTileLandId(12, 3), isShowAni: false);
        var button = GameUIManager.Get<LevelUIPannel>()!.pannelNode.Find("FightBtn")!;
        Assert.False(button.Active);
        online.Until(() => button.Active);
        online.Game.Tap(button);
        Assert.Equal(WorldState.War, State.worldState);
    }

    /// <summary>Kinds: 1 normal, 2 elite, 3 boss.</summary>
    [Theory]
    [InlineData(10, new[] { 1, 1, 1 }, new[] { 1, 1, 8 })]
    [InlineData(10, new[] { 2, 1, 2, 1 }, new[] { 1, 0, 1, 8 })]
    [InlineData(10, new[] { 1, 3 }, new[] { 0, 10 })]
    [InlineData(2, new[] { 1, 1, 1 }, new[] { 0, 0, 2 })]
    [InlineData(0, new[] { 1 }, new[] { 0 })]
    [InlineData(5, new int[0], new int[0])]
    public void Monsters_share_the_round_coins(int coins, int[] kinds, int[] shares) =>
        Assert.Equal(shares, LevelScene.DropMoneyCount(coins, kinds));
}
