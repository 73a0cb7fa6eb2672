using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.BoardFixture;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>Daily copies, floors of the tower and trials: levels with rules of their own.</summary>
public sealed class SideLevelTests : LevelFixture
{
    /// <summary>One kind of daily copy is won by holding out.</summary>
    [Theory]
    [InlineData(LevelType.dailyCopy, 1001, levelResult.EnemyWin)]
    [InlineData(LevelType.dailyCopy, 2001, levelResult.CatWin)]
    [InlineData(LevelType.tower, 1, levelResult.EnemyWin)]
    public void A_round_is_decided_when_its_time_runs_out(LevelType kind, int id, levelResult result)
    {
        List<object?> decided = [];
        EventName.OnSubLevelEnd.Hear(result => decided.Add(result));
        Enter(id, kind);
        Fight();
        State.challengLimitTime = Level.plan.Seconds - 1;
        online.Game.Run(0.7);
        // While the connection is lost, both the fight and its time are paused.
        Stage.Current.Clock.Holds.Add(this);
        online.Game.Run(3);
        Stage.Current.Clock.Holds.Remove(this);
        Assert.Empty(decided);
        online.Game.Run(0.3);
        Assert.Equal([result], decided);
        Assert.Equal(Level.plan.Seconds, State.challengLimitTime);
    }

    [Fact]
    public void The_clock_restarts_with_each_round_and_stops_for_the_report()
    {
        const int Passed = 20;
        int floor = tower.All.First(row => row.monster.Length == 2).id;
        online.Command("open_function", "");
        Enter(floor, LevelType.tower);
        int After(levelResult result)
        {
            Fight();
            State.challengLimitTime = Passed;
            Logic.Decide(result);
            online.Game.Run(0.1);
            return State.challengLimitTime;
        }
        Assert.Equal(0, After(levelResult.CatWin));
        Ready();
        // The last round is repeated while there are hearts.
        Logic.SetHearts(2);
        Assert.Equal(0, After(levelResult.EnemyWin));
        Ready();
        Assert.Equal(Passed, After(levelResult.EnemyWin));
        online.Until(() => GameUIManager.isVisible(UIModule.ResurrectionEndUI));
        Logic.Revive();
        Assert.Equal(0, State.challengLimitTime);
        Ready();
        Assert.Equal(Passed, After(levelResult.CatWin));
    }

    /// <summary>Matches are seen from another height, from which a part of the shelf would show.</summary>
    [Fact]
    public void The_tower_is_seen_from_its_own_height_after_a_match()
    {
        State.SetCurrentWarType(WarType.PVP);
        Enter(1, LevelType.tower);
        Assert.Equal(0, CameraManager.Instance.GetOffsetY());
    }

    [Fact]
    public void A_floor_won_in_the_last_second_stays_won()
    {
        online.Command("open_function", "");
        Enter(1, LevelType.tower);
        Fight();
        State.challengLimitTime = Level.plan.Seconds - 1;
        online.Game.Run(0.5);
        Logic.Decide(levelResult.CatWin);
        // A won floor can no longer be given up.
        Game.Fight.Current.Referee.GiveUp();
        online.Until(() => GameUIManager.isVisible(UIModule.WinEndUI));
        online.Settle();
        Assert.Equal(tower.Get(1)!.first_reward[0][0], Level.firstPassLevelRewards[0].id);
    }

    /// <summary>A copy has one round: gear that a paid revival brings would otherwise never be worn.</summary>
    [Fact]
    public void Cats_take_waiting_gear_into_the_last_fight()
    {
        const int Copy = 1001, Sword = 91101, Cookie = 92012;
        online.Command("open_function", "");
        Enter(Copy, LevelType.dailyCopy);
        var cat = GameCatManager.instance.CreateCat(MapManager.Map.GetTileLandId(12, 3), Ginger, 1)!;
        for (int places = AreaManager.instance.GetCombineEmptyPosCount(); places > 0; places--) GameEquipManager.instance.AddEquip(Sword);
        GameEquipManager.instance.AddEquip(Sword);
        GameEquipManager.instance.AddEquip(Cookie);
        Fight();
        Assert.Equal((2, Sword), (cat.Stars, Assert.Single(cat.entityInfo.inWarEquipInfo.GetEquipList()).itemInfo.id));
    }

    /// <summary>The tower has no shelf, and no cats are called there.</summary>
    [Fact]
    public void A_revival_on_the_tower_offers_only_what_cats_can_use_at_once()
    {
        const int Sword = 91101, Yarn = 92013, OfTheRevived = 112, MoreCoins = 2;
        online.Command("open_function", "");
        Enter(1, LevelType.tower);
        online.Until(() => GameCatManager.instance.GetReadyAreaCats().Count > 0);
        for (int i = 0; i < 10; i++)
            Assert.All(EventOffer.FromQuartermaster(OfTheRevived, heartsWhole: true),
                offer =>
                    Assert.True(offer.Item.id == Yarn || equip.Get(offer.Item.id) != null && !offer.EquipSkillIds.Contains(MoreCoins)));
        GameEquipManager.instance.AddEquip(Sword);
        Assert.Equal(Sword, GameCatManager.instance.GetReadyAreaCats()
            .SelectMany(cat => cat.entityInfo.inWarEquipInfo.GetEquipList()).Single().itemInfo.id);
    }

    [Fact]
    public void Cats_still_falling_onto_a_tower_floor_join_the_fight()
    {
        online.Command("open_function", "");
        Enter(1, LevelType.tower);
        online.Until(() => GameCatManager.instance.GetReadyAreaCats().Count > 0);
        Game.Fight.Current.SetOut();
        int first = GameCatManager.instance.GetWarAreaCats().Count;
        online.Game.Run(1);
        Assert.Equal((true, State.fightCatIds.Count), (first < State.fightCatIds.Count, GameCatManager.instance.GetWarAreaCats().Count));
    }

    /// <summary>The shelf is out of sight there: nobody could bring her back.</summary>
    [Fact]
    public void A_cat_dropped_below_a_tower_floor_goes_back_to_her_place()
    {
        online.Command("open_function", "");
        Enter(1, LevelType.tower);
        online.Until(() => GameCatManager.instance.GetReadyAreaCats().Count > 0);
        var cat = GameCatManager.instance.GetReadyAreaCats()[0];
        int place = cat.entityInfo.landId;
        GameCatManager.instance.OnEndDragEntity(cat, AreaManager.instance.GetCombinePosList()[0]);
        Assert.Equal(place, cat.entityInfo.landId);
    }

    [Fact]
    public void A_cat_that_a_tower_floor_strengthens_stays_strong_when_it_changes_shape()
    {
        const int FloorOfThePalace = 2;
        online.Command("open_function", "");
        Enter(FloorOfThePalace, LevelType.tower);
        Fight();
        var king = GameCatManager.instance.DynamicAddCat(MapManager.Map.GetTileLandId(12, 0), AwakeMajesty, 1, ModelDir.right,
            Majesty, CampType.Player)!;
        Assert.Equal(1, king.entityInfo.damagePercent);
    }

    [Fact]
    public void The_waves_of_a_trial_overlap()
    {
        online.Command("open_function", "");
        Enter(101, LevelType.temple);
        Fight();
        for (int wave = 1; wave < Level.curTotalRound; wave++)
        {
            int before = GameEnemyManager.instance.GetEnemyList().Count;
            Logic.Decide(levelResult.CatWin);
            // If a cat falls before the new wave has arrived, no monster is left, but that isn't another victory.
            Logic.Decide(levelResult.CatWin);
            online.Game.Run(0.6);
            Assert.Equal(wave, Logic.Rounds.Index);
            Assert.True(GameEnemyManager.instance.GetEnemyList().Count > before);
        }
        Assert.Equal(Level.plan.Coins.Sum(coins => coins[1]), Coins);
        Logic.Decide(levelResult.CatWin);
        // The server's answer is on its way.
        Game.Fight.Current.Referee.GiveUp();
        online.Until(() => GameUIManager.isVisible(UIModule.WinEndUI));
        Assert.Equal(101, Player.templeTrialsInfo.pass_highest_level_id);
    }

    /// <summary>In other levels, a cat put on the board during the fight joins the next round. A trial has none.</summary>
    [Fact]
    public void Cats_on_the_shelf_stay_there_during_a_trial()
    {
        SetUpManger.instance.isAutoAddCat = false;
        Enter(101, LevelType.temple);
        int place = AreaManager.instance.GetCombineEmptyPosIndex(isEquip: false);
        var late = GameCatManager.instance.CreateCat(place, Ginger, 1)!;
        Fight();
        GameCatManager.instance.OnEndDragEntity(late, MapManager.Map.GetTileLandId(12, 0));
        Assert.Equal(place, late.entityInfo.landId);
    }

    /// <summary>On a slow connection, the board stays until the server has recorded the trial.</summary>
    [Fact]
    public void Giving_up_a_trial_twice_costs_one_ticket()
    {
        online.Command("open_function", "");
        Enter(101, LevelType.temple);
        int before = Player.templeTrialsInfo.tickets;
        for (int i = 0; i < 2; i++) Game.Fight.Current.Referee.GiveUp();
        PauseEndUI.Pause();
        online.Settle();
        Assert.Equal(before - 1, Player.templeTrialsInfo.tickets);
        Assert.Equal((true, false), (GameUIManager.isVisible(UIModule.FailEndUI), GameUIManager.isVisible(UIModule.PauseEndUI)));
    }

    [Fact]
    public void A_late_answer_about_one_trial_does_not_end_the_next()
    {
        online.Command("open_function", "");
        Enter(101, LevelType.temple);
        int before = Player.templeTrialsInfo.tickets;
        online.Server.Hold(Protocol.TempleTrials.proto_mod, Protocol.TempleTrials.proto_temple_trials_pass_level);
        Game.Fight.Current.Referee.GiveUp();
        online.LoseConnection();
        Enter(101, LevelType.temple);
        online.Server.Release();
        online.Settle();
        Assert.False(Level.isGameOver);
        Game.Fight.Current.Referee.GiveUp();
        online.Settle();
        Assert.Equal((before - 2, true), (Player.templeTrialsInfo.tickets, Level.isGameOver));
    }
}
