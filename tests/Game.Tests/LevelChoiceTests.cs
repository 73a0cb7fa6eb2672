using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class LevelChoiceTests : IDisposable
{
    readonly GameStage game = new();
    readonly LevelChoice choice = new();

    public LevelChoiceTests() => ConfigManager.instance.OnInit();

    public void Dispose() => game.Dispose();

    static int Shown => LevelChoice.Chapter.chapterLevelIds[State._curChapterCount];

    public enum Then { ComesBack, FromAnotherTab, Wins, Loses, Resumed, GoesOn }

    [Theory]
    [InlineData(0, 0, Then.ComesBack, 1101)] // a new player
    [InlineData(1104, 0, Then.Wins, 1106)]
    [InlineData(1109, 0, Then.Wins, 1201)] // the next chapter begins
    [InlineData(1110, -1, Then.ComesBack, 1201)] // looked at the level just won
    [InlineData(1110, -1, Then.FromAnotherTab, 1110)]
    [InlineData(1110, -1, Then.Loses, 1110)]
    [InlineData(1205, -6, Then.ComesBack, 1110)] // browsed back
    [InlineData(1205, 2, Then.ComesBack, 1208)] // looked ahead
    [InlineData(1205, -6, Then.Resumed, 1206)]
    [InlineData(1205, -7, Then.GoesOn, 1110)] // from level to level
    [InlineData(1205, -6, Then.GoesOn, 1201)]
    public void The_screen_returns_to_the_next_level_or_to_what_the_player_was_looking_at(int won, int steps, Then then, int level)
    {
        Levels.finishLevelId = won;
        choice.Open();
        for (int i = 0; i < Math.Abs(steps); i++) LevelChoice.Step(Math.Sign(steps));
        if (then == Then.Wins) (Levels.finishLevelId, State.isMainlevelWin) = (Shown, true);
        State.isMainlevelFall = then == Then.Loses;
        State.isNoInlevel = then == Then.FromAnotherTab;
        State.isHaveResumeLevel = then == Then.Resumed;
        if (then == Then.GoesOn) new CampaignPlan(Shown).EnterNext();
        choice.Open();
        Assert.Equal((level, level), (Shown, Levels.curLevelId));
    }

    /// <summary>The next level has yet to be won on Normal. After the last one there is no next, so home stays there, on Elite.</summary>
    [Theory]
    [InlineData(1205, 1206, Difficulties.Normal)]
    [InlineData(1310, 1310, Difficulties.Elite)]
    public void Home_shows_an_open_difficulty_after_an_elite_level(int won, int next, int difficulty)
    {
        Levels.finishLevelId = won;
        Levels.SaveLevelInfo(new LevelObjInfo { level_id = won, difficulty = Difficulties.Normal, star = 1 });
        Levels.SetLevelDifficulty(Difficulties.Elite);
        choice.Open();
        Assert.Equal((next, difficulty), (Shown, Levels.levelDifficulty));
    }

    [Fact]
    public void The_last_level_stays_in_view_after_it_is_won()
    {
        Levels.finishLevelId = level.All[^1].id;
        choice.Open();
        Assert.Equal((level.All[^1].id, level.All[^1].id), (Shown, Levels.curLevelId));
    }

    [Fact]
    public void Browsing_crosses_chapters_at_once_and_ends_with_the_last_one_reached()
    {
        Levels.finishLevelId = 1201;
        choice.Open();
        Assert.True(LevelChoice.Step(-1) && LevelChoice.Step(-1));
        Assert.Equal(1110, Shown);
        Assert.True(LevelChoice.Step(1));
        Assert.Equal(1201, Shown);
        for (int i = 0; i < 9; i++) Assert.True(LevelChoice.Step(1));
        Assert.False(LevelChoice.Step(1));
        Assert.Equal(1210, Shown);
    }

    [Fact]
    public void A_chest_leads_only_to_a_level_that_can_be_played()
    {
        Levels.finishLevelId = 1103;
        choice.Open();
        LevelChoice.GoTo(1106);
        Assert.Equal(1104, Shown);
        LevelChoice.GoTo(1102);
        Assert.Equal(1102, Shown);
    }

    [Fact]
    public void The_elite_badge_counts_only_the_level_in_view()
    {
        Player.AddOpenFunctionList(Openings.EliteLevels, false);
        Levels.SetCurLevelId(1105);
        Levels.unchallengedLevel[LevelParam.Key(1101, 2)] = 0;
        for (int i = 0; i < 2; i++)
        {
            GameHelp.SetSelectEliteLevelRedPoint();
            Assert.Equal((0, 1),
                (RedDotManager.instance.GetCount(RedConfig.MainLevelEliteRedPath),
                    RedDotManager.instance.GetCount(RedConfig.MainLevelEliteLeftRedPath)));
        }
    }

    [Fact]
    public void The_left_arrow_has_a_badge_for_an_elite_level_that_has_just_opened()
    {
        Player.AddOpenFunctionList(Openings.EliteLevels, false);
        Levels.SaveLevelInfo(new LevelObjInfo { level_id = 1101, difficulty = Difficulties.Normal });
        Levels.SetCurLevelId(1102);
        Levels.RaiseStars(1101, Difficulties.Normal, 3);
        GameHelp.SetSelectEliteLevelRedPoint();
        Assert.Equal(1, RedDotManager.instance.GetCount(RedConfig.MainLevelEliteLeftRedPath));
    }

    [Fact]
    public void The_left_arrow_has_a_badge_for_waiting_chests()
    {
        Levels.finishLevelId = 1110;
        Levels.SaveLevelInfo(new LevelObjInfo { level_id = 1110, difficulty = 1, star = 3 });
        Assert.Equal((1, 0, 0), (Behind(1201), Behind(1110), Behind(1109)));
        Levels.SaveTreasureBoxList(level_chapter.Get(1)!.reward[^1][0]);
        Assert.Equal(0, Behind(1201));

        static int Behind(int inView)
        {
            Levels.SetCurLevelId(inView);
            GameHelp.SetSelectEliteLevelRedPoint();
            return RedDotManager.instance.GetCount(RedConfig.MainLevelEliteLeftRedPath);
        }
    }

    [Fact]
    public void Chapters_are_asked_for_again_after_a_new_sign_in()
    {
        Levels.finishLevelId = 1201;
        choice.Open();
        LevelChoice.Step(-1);
        LevelChoice.Step(-1);
        Assert.Equal([1], Levels.GetChapterInfoIdList);
        Levels.ClearLevelData();
        Assert.Empty(Levels.GetChapterInfoIdList);
    }
}
