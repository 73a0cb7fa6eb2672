using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

public sealed class MainCityLevelTests : IDisposable
{
    const int DifficultyFeature = 2021, UsedUp = 1515;

    readonly GameStage game = new();

    public MainCityLevelTests()
    {
        ConfigManager.instance.OnInit();
        Player.AddOpenFunctionList(DifficultyFeature, false);
        Player.roleInfo.stamina = 60;
        Levels.SetLevelDifficulty(1);
        State.fireIDs = [[Ginger, 0, 0, 0, 0], [0, 0, 0, 0, 0], [Bucket, Inky, 0, 0, 0]];
        State.isOpenDeque = new() { [1] = true, [3] = true };
        HeroQueues.Select(0);
    }

    public void Dispose() => game.Dispose();

    /// <summary>Opens a level of the first chapter, as the home screen does.</summary>
    SceneObject Open(int number, int won = 0, int stars = 0)
    {
        Levels.finishLevelId = won;
        Levels.SetCurLevelId(1100 + number);
        Levels.SaveLevelInfo(new LevelObjInfo { level_id = 1100 + number, difficulty = 1, star = stars });
        State._curChapterCount = number - 1;
        GameUIManager.Open(UIModule.MainCityLevel, 1);
        game.Run(0.5);
        return GameUIManager.Get<MainCityLevel>()!.pannelNode.Find("content")!;
    }

    [Theory]
    [InlineData(1, 0, 0, true, false)] // a new player
    [InlineData(2, 0, 0, false, false)]
    [InlineData(4, 1103, 0, true, false)] // the next one
    [InlineData(5, 1103, 0, false, false)]
    [InlineData(3, 1103, 2, true, false)]
    [InlineData(3, 1103, 3, true, true)]
    public void A_level_can_be_fought_when_it_is_reached_and_skipped_with_all_stars(int number, int won, int stars, bool enter, bool quick)
    {
        var screen = Open(number, won, stars);
        Assert.Equal((enter, quick, !enter),
            (screen.Find("rightBtn")!.Active, screen.Find("leftBtn")!.Active, screen.Find("tipsTxt")!.Active));
        Assert.Equal(quick, screen.Find("rightBtn")!.Box.Anchored.X != 0);
    }

    [Fact]
    public void A_harder_difficulty_needs_a_star_on_the_one_before_and_pays_its_own_rewards()
    {
        var screen = Open(2, 1103);
        string Gold() => screen.TextAt("rewardContent/props_1/count");
        string Paid(int row) => level_reward.Get(row)!.base_reward[0][1].ToFormattedString();
        game.Tap(screen.Find("hardDifficulty/btnSelect")!);
        Assert.Equal((1, Paid(11021)), (Levels.levelDifficulty, Gold()));
        Open(2, 1103, stars: 1);
        game.Tap(screen.Find("hardDifficulty/btnSelect")!);
        Assert.Equal((2, Paid(11022)), (Levels.levelDifficulty, Gold()));
    }

    [Fact]
    public void An_empty_line_up_cannot_be_chosen()
    {
        var screen = Open(1);
        game.Tap(screen.Find("troopBg/label3/btn")!);
        game.Tap(screen.Find("troopBg/label2/btn")!);
        Assert.Equal([Bucket, Inky, 0, 0, 0], State.fightCatIds);
        // The chosen line-up gains the experience.
        Assert.Equal(3, State.currentHeroQueueId);
        // The fighting heroes are a copy: changing them leaves the line-up as it is.
        State.fightCatIds[0] = 0;
        Assert.Equal(Bucket, State.fireIDs[2][0]);
    }

    [Fact]
    public void Entering_needs_stamina_and_leaves_the_screen()
    {
        int entered = 0;
        EventName.MainTabBarClose.Hear(() => entered++);
        var screen = Open(1);
        Player.roleInfo.stamina = 5;
        game.Tap(screen.Find("rightBtn")!);
        Assert.Equal((0, true), (entered, GameUIManager.isVisible(UIModule.MainCityLevel)));
        Assert.True(GameUIManager.isVisible(UIModule.EnergUI));
        GameUIManager.Close(UIModule.EnergUI);
        Player.roleInfo.stamina = 6;
        game.Tap(screen.Find("rightBtn")!);
        Assert.Equal((1, false), (entered, GameUIManager.isVisible(UIModule.MainCityLevel)));
    }

    [Fact]
    public void Quick_passes_count_at_once_and_run_out()
    {
        var screen = Open(3, 1103, stars: 3);
        Levels.sweetTimes = 1;
        game.Tap(screen.Find("leftBtn")!);
        game.Tap(screen.Find("leftBtn")!);
        Assert.Equal(0, Levels.sweetTimes);
        Assert.Contains(Text(UsedUp), GameUIManager.Get<ShowTextPanel>()!.pannelNode.GetInChildren<Label>()!.Text);
    }
}
