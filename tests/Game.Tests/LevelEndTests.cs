using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>What a level leaves behind, and what comes after it.</summary>
public sealed class LevelEndTests : LevelFixture
{
    [Fact]
    public void The_rewards_of_a_victory_are_those_the_server_gave()
    {
        (State.isJumpRound, State.jumpRoundId) = (true, 4);
        Enter(Quiet);
        int gold = Player.roleInfo.gold;
        Play(levelResult.CatWin);
        online.Until(() => GameUIManager.isVisible(UIModule.WinEndUI));
        online.Settle();
        int given = Level.firstPassLevelRewards.Concat(Level.levelRewards).Where(item => item.id == Goods.Gold).Sum(item => item.num);
        Assert.True(given > 0);
        Assert.Equal((gold + given, Quiet), (Player.roleInfo.gold, Level.finishLevelId));
    }

    /// <summary>This lesson is about a cat with gear, and there is none.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_lesson_that_cannot_be_shown_does_not_hold_back_the_victory(bool tellsStory)
    {
        const int armedCat = 3008;
        var lesson = new guide { id = 1, guide_group = 1, gui_type = 1, con_type = 1, con_id = armedCat };
        Rows.Put(lesson);
        Rows.Put(new guide_group { id = 1, conditions = (int)GuideConditionType.BeforeCompleteMainLevel });
        Rows.Put(new guide_content { id = armedCat, res_type = 2, center_type = 2, resource_width_heigh = [200, 200] });
        (State.isJumpRound, State.jumpRoundId) = (true, 4);
        Enter(Quiet);
        EventName.OnLevelComplete.Hear(() =>
        {
            Player.executeGuideId = lesson.id;
            GuideManger.OpenGuidePanel(lesson);
            if (tellsStory) PlotManger.OpenPlot(BossLevel, isAfter: true);
        });
        Play(levelResult.CatWin);
        online.Until(() => Player.executeGuideId != 0);
        online.Until(() => Player.executeGuideId == 0);
        // A story is told to its end first.
        Assert.Equal(tellsStory, !GameUIManager.isVisible(UIModule.WinEndUI));
        while (State.executePlotId != 0) PlotManger.ExecutePlot();
        Assert.True(GameUIManager.isVisible(UIModule.WinEndUI));
    }

    /// <summary>The server may report the player's progress during the level, as it does after a refused report.</summary>
    [Fact]
    public void A_replayed_level_does_not_count_as_the_next()
    {
        online.Command("pass_level", "1104");
        (State.isJumpRound, State.jumpRoundId) = (true, 4);
        Enter(Quiet);
        Net.SendLevelInfo();
        online.Settle();
        Play(levelResult.CatWin);
        online.Until(() => GameUIManager.isVisible(UIModule.WinEndUI));
        Assert.Equal(Quiet, Level.finishLevelId);
    }

    /// <summary>The rewards for a first victory prove that the server has recorded it.</summary>
    [Theory]
    [InlineData(LevelType.level, Quiet)]
    [InlineData(LevelType.temple, 101)]
    public void A_first_victory_pays_despite_server_news_during_the_level(LevelType kind, int id)
    {
        online.Command("pass_level", "1104");
        online.Command("open_function", "");
        Level.SetLevelDifficulty(Difficulties.Elite);
        (State.isJumpRound, State.jumpRoundId) = (true, 4);
        Enter(id, kind);
        Net.SendLevelInfo();
        online.Settle();
        Play(levelResult.CatWin);
        online.Until(() => GameUIManager.isVisible(UIModule.WinEndUI));
        online.Settle();
        Assert.NotEmpty(Level.plan.Won.First);
    }

    [Fact]
    public void The_next_level_follows_at_a_difficulty_that_is_open()
    {
        online.Command("pass_level", "1104");
        Level.SetLevelDifficulty(2);
        (State.isJumpRound, State.jumpRoundId) = (true, 4);
        Enter(Quiet);
        Play(levelResult.CatWin);
        online.Until(() => GameUIManager.isVisible(UIModule.WinEndUI));
        online.Game.Run(1);
        online.Game.Tap(GameUIManager.Get<WinEndUI>()!.pannelNode.Find("challengeBtn")!);
        Assert.Equal((Quiet + 1, 1), (Level.curLevelId, Level.levelDifficulty));
    }

    [Fact]
    public void Match_music_ends_when_a_lost_connection_ends_the_match()
    {
        online.Command("open_function", "");
        PvpManager.instance.pvpNet.SendArenaGetFightRoleInfo(arena_robot.All[0].id, isChallenge: false);
        online.Settle();
        PvpLevelManager.instance.OnEnterLevel();
        online.Until(() => PvpLevelManager.Match != null);
        online.LoseConnection();
        online.Game.Run(1);
        Assert.True(SoundManager.Instance.IsPlaying("sunbeam", music: true));
    }

    [Theory]
    [InlineData(1109, 1110)]
    [InlineData(1110, 1201)]
    [InlineData(1310, 1310)]
    public void A_won_level_leads_to_the_next_and_the_last_one_stays(int won, int next)
    {
        Level.finishLevelId = won;
        Logic.OnInitLevel();
        Assert.Equal(next, Level.curLevelId);
    }

    [Fact]
    public void A_star_opens_the_next_difficulty_and_a_worse_result_takes_none_away()
    {
        Level.SaveLevelInfo(new LevelObjInfo { level_id = Quiet, difficulty = 1 });
        Assert.False(Level.IsOpen(Quiet, 2));
        foreach (int stars in (int[])[3, 1]) Level.RaiseStars(Quiet, 1, stars);
        Assert.Equal((3, true, false), (Level.StarsOf(Quiet, 1), Level.IsOpen(Quiet, 2), Level.IsOpen(Quiet, 3)));
    }

    [Theory]
    [InlineData(LevelType.level, 1309, 1310)]
    [InlineData(LevelType.tower, 29, 30)]
    [InlineData(LevelType.temple, 119, 120)]
    public void Last_level_offers_no_next_level(LevelType kind, int before, int last)
    {
        string again = LevelPlan.Of(LevelType.dailyCopy, 1001).NextWord;
        Assert.NotEqual(again, LevelPlan.Of(kind, before).NextWord);
        Assert.Equal(again, LevelPlan.Of(kind, last).NextWord);
    }

    [Fact]
    public void The_end_of_a_round_does_not_affect_the_next_level()
    {
        Enter(Quiet);
        Play(levelResult.CatWin);
        Enter(BossLevel);
        online.Game.Run(4);
        Assert.Equal((0, BossLevel), (Logic.Rounds.Index, Level.curLevelId));
    }

    /// <summary>The player may be asked about a cat with all stars when the last fight ends.</summary>
    [Fact]
    public void The_door_for_cats_does_not_stay_over_home()
    {
        Enter(Quiet);
        var cats = GameCatManager.instance;
        var starry = cats.Place(cat.Get(Ginger)!, GameGlobalVar.catMergeMaxLevel, AreaManager.instance.GetCombinePosList()[0]);
        Fight();
        cats.SetRecycle(true);
        cats.OnDropAtDoor(starry, new(940, 140));
        Assert.True(GameUIManager.isVisible(UIModule.deleteCatTip));
        Logic.Win();
        Assert.DoesNotContain(GameUIManager.Shown, screen => screen == UIModule.deleteCatTip || screen == UIModule.LevelHeroRecyclePannel);
    }

    /// <summary>If such cards were dismissed during the next level, its own would never appear.</summary>
    [Fact]
    public void Hero_cards_of_a_level_that_was_left_no_longer_appear()
    {
        Enter(Quiet);
        LevelManager.Instance.EnterLevel(LevelType.level, Quiet);
        online.Game.Run(0.8);
        Assert.False(GameUIManager.isVisible(UIModule.FireHeroShowPanel));
    }
}
