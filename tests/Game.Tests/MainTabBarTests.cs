using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class MainTabBarTests : IDisposable
{
    const int ShopFeature = 6060, HeroFeature = 1010, HomeFeature = 2020, CampaignFeature = 2010, TownFeature = 4010;

    readonly GameStage game = new();
    readonly List<string> pages = [];

    public MainTabBarTests()
    {
        ConfigManager.instance.OnInit();
        Levels.finishLevelId = 1105;
        foreach (int feature in (int[])[ShopFeature, HeroFeature, HomeFeature, CampaignFeature]) Player.AddOpenFunctionList(feature, false);
        foreach (var page in (string[])
        [
            EventName.UIOpenShopPanel, EventName.UIHeroCardList, EventName.UIMainCity, EventName.OpenCopyPanel, EventName.OpenTemplePanel,
        ])
            EventManager.AddListener(page, open => pages.Add($"{page} {open}"));
    }

    public void Dispose() => game.Dispose();

    SceneObject Open()
    {
        GameUIManager.Open(UIModule.MainTabBarPanel);
        game.Run(0.1);
        return GameUIManager.Get<MainTabBarPanel>()!.pannelNode.Find("downSelect")!;
    }

    void Tap(SceneObject bar, string tab) => game.Tap(bar.Find($"{tab}/btnClick")!);

    static IEnumerable<float> Places(SceneObject bar) =>
        bar.GetAllInChildren<MainTabBarItem>().Select(tab => MathF.Round(tab.Box.Anchored.X, 1));

    [Fact]
    public void A_tab_replaces_the_open_page_and_makes_room_for_itself()
    {
        var bar = Open();
        Assert.Equal([-536.5f, -338.6f, -93.7f, 151.2f, 349.1f], Places(bar));
        Tap(bar, "heroes");
        Tap(bar, "heroes");
        Assert.Equal(["UIMainCity True", "UIMainCity False", "HeroCardList True"], pages);
        Tap(bar, "shop");
        Assert.Equal([-489.5f, -244.6f, -46.7f, 151.2f, 349.1f], Places(bar));
    }

    [Theory]
    [InlineData("home")]
    [InlineData("town")]
    public void Each_tab_closes_an_open_chest_window(string tab)
    {
        var bar = Open();
        GameUIManager.Open(UIModule.LevelBoxPanel, new LevelBoxPanel.OpenData([121, 122, 123], 1));
        // A jump to the current tab keeps what is open there.
        EventName.MainTabBarSelect.Raise(MainTabBarPanel.HomePosition);
        Assert.True(GameUIManager.isVisible(UIModule.LevelBoxPanel));
        Tap(bar, tab);
        Assert.False(GameUIManager.isVisible(UIModule.LevelBoxPanel));
    }

    [Fact]
    public void A_locked_tab_says_what_it_waits_for_until_its_feature_opens()
    {
        var bar = Open();
        Tap(bar, "town");
        Assert.Equal(["UIMainCity True"], pages);
        // The player is still at home: offers may pop up, and after a victory home shows the next level.
        Assert.Equal((true, false), (TowerData.Instance.isSevenInLevel, State.isNoInlevel));
        Assert.Contains("2-2", GameUIManager.Get<ShowTextPanel>()!.pannelNode.GetInChildren<Label>()!.Text);
        Assert.Equal(1, bar.Find("town/noSelect/lock")!.Get<Group>()!.Alpha);

        Player.AddOpenFunctionList(TownFeature, false);
        EventName.FunctionOpen.Raise(TownFeature);
        Assert.Equal(0, bar.Find("town/noSelect/lock")!.Get<Group>()!.Alpha);
        Tap(bar, "town");
        Assert.Equal("OpenTemplePanel True", pages[^1]);
    }

    [Theory]
    [InlineData(LevelType.level, GrowthModuleType.None, "UIMainCity True")]
    [InlineData(LevelType.dailyCopy, GrowthModuleType.None, "OpenCopyPanel True")]
    [InlineData(LevelType.dailyCopy, GrowthModuleType.CatCultivation, "HeroCardList True")]
    public void After_a_level_the_tab_bar_opens_the_page_players_came_from_or_chose(LevelType from, GrowthModuleType improve, string page)
    {
        Levels.Choose(LevelPlan.Of(from, 0));
        State.failSelectGrowthModuleType = improve;
        Player.AddOpenFunctionList(Openings.SignIn, false);
        Player.sevenloginGetInfo.logined_days = 1;
        Open();
        // A gift for today is offered at home, and lies over no other page.
        Assert.Equal(page == pages[0], GameUIManager.isVisible(UIModule.SevenLoginUI));
        Assert.Equal(page, pages[^1]);
        Assert.Equal("UIMainCity True", pages[0]);
        Assert.Equal(GrowthModuleType.None, State.failSelectGrowthModuleType);
    }

    [Fact]
    public void No_gifts_are_offered_before_the_first_win()
    {
        Levels.finishLevelId = 0;
        Player.AddOpenFunctionList(Openings.SignIn, false);
        Player.sevenloginGetInfo.logined_days = 1;
        Open();
        Assert.False(GameUIManager.isVisible(UIModule.SevenLoginUI));
    }

    [Fact]
    public void Arena_tickets_alone_put_no_badge_on_the_side_modes()
    {
        Player.AddOpenFunctionList(Openings.Arena, false);
        Arena.NetArenaInfo.tickets = 3;
        TowerData.Instance.CalRedPointCamp();
        Assert.Equal((3, 0),
            (RedDotManager.instance.GetCount(RedConfig.ArenaCampaignRedPath),
                RedDotManager.instance.GetCount(RedConfig.MainCampaignRedPath)));
    }
}
