using System.Numerics;
using Starstack.Engine;
using Starstack.Game;
using Starstack.Tables;
using Xunit;

namespace Starstack.Desktop.Tests;

/// <summary>The ways from one screen to another, for a player for whom everything is open.</summary>
public sealed class WayTests(EveryScreenTests.Session session) : IClassFixture<EveryScreenTests.Session>
{
    const int Town = 4;

    /// <summary>Screens that jumps can't leave, because they begin the game or a level.</summary>
    static readonly ScreenName[] Begin = [UIModule.LoadingPannel, UIModule.LevelUIPannel];

    /// <summary>What may be above a page when the player wants to go elsewhere.</summary>
    public static IEnumerable<TheoryDataRow<string>> Windows =>
        UIModule.All.Where(screen => IsWindow(screen) && !Begin.Contains(screen) && screen != UIModule.PropWherePanel)
            .Select(screen => new TheoryDataRow<string>(screen.Name));

    static bool IsWindow(ScreenName screen) => UILayerConfig.Windows.Contains(screen.Layer);

    [Theory, MemberData(nameof(Windows))]
    public void Item_sources_show_above_any_window_and_their_jumps_close_it(string asker)
    {
        ComeTo(tab: 2);
        var screen = UIModule.Find(asker)!;
        GameUIManager.Open(screen, EveryScreenTests.Data.GetValueOrDefault(screen));
        // The shop that sells tickets shows above the window, too.
        TicketOffer.Ask(Openings.Trials);
        session.Run();
        Assert.Equal(UIModule.TempleBuyPannel, At(GameUIManager.Get<TempleBuyPannel>()!.FindGo("Mid/costBut")));
        GameUIManager.Close(UIModule.TempleBuyPannel);
        GameHelp.OpenPropWherePanel(Goods.Gold);
        session.Run();
        var go = GameUIManager.Get<PropWherePanel>()!.pannelNode.GetAllInChildren<JumpCell>()
            .First(cell => cell.Object.Shown).FindGo("GoBtn");
        Assert.Equal(UIModule.PropWherePanel, At(go));
        Stage.Current.Input.Click(go);
        session.Run();
        Assert.Equal(UIModule.OfflineRewardPanel, Assert.Single(GameUIManager.Shown, IsWindow));
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void Every_jump_reaches_its_place_from_each_tab(int tab)
    {
        // The first visit builds the castle.
        ComeTo(Town);
        // The other jumps open their screen above the current one.
        foreach (var way in ui_jump.All.Where(way => way.interface_close != 0))
        {
            ComeTo((way.selectPos + 1) % 5);
            var place = Follow(way);
            ComeTo(tab);
            GameUIManager.Open(UIModule.MailPanel);
            Assert.Equal((way.id, place), (way.id, Follow(way)));
            while (GameUIManager.Shown.LastOrDefault(IsWindow) is { } window)
            {
                GameUIManager.GetBasePannel(window)!.OnClose();
                session.Run();
            }
            Assert.Equal(way.selectPos, TownDataManger.Instance.selectPos);
            Assert.Equal(UIModule.MainTabBarPanel, At(GameUIManager.Get<MainTabBarPanel>()!.FindGo("downSelect/home/btnClick")));
        }
    }

    [Fact]
    public void A_paw_points_at_the_castle_until_it_opens_and_at_stone_waiting_there()
    {
        ComeTo(Town);
        var page = GameUIManager.Get<BuildTopPanel>()!;
        var paw = page.FindGo("land/Viewport/Content/hand");
        page.PointAt(TownBuildings.CastleId);
        Assert.True(paw.Shown);
        TownDataManger.Instance.OpenJumpPanel(TownBuildings.CastleId);
        Assert.False(paw.Shown);

        // A jump to stone leads to what waits above the roof, not inside.
        TownDataManger.Instance.GetOneBuildObjData(TownBuildings.CastleId)!.item_list = [new itemInfo(Goods.Stone, 9)];
        GameHelp.GoThere(ui_jump.Get(item.Get(Goods.Stone)!.get_ways[0])!);
        Assert.Equal((false, true), (GameUIManager.isVisible(UIModule.AllBuildLevelUpPanel), paw.Shown));
    }

    /// <summary>Follows a jump. Returns all screens open after it, and the one that a finger in the middle touches.</summary>
    string Follow(ui_jump way)
    {
        GameHelp.GoThere(way);
        session.Run();
        return $"{string.Join(' ', Open)}: {At(Stage.Current.Find("UIRoot")!)}";
    }

    void ComeTo(int tab)
    {
        GameUIManager.CloseWindows();
        EventName.MainTabBarSelect.Raise(tab);
        // Closes the announcement of what is new.
        GameUIManager.Close(UIModule.FunctionOpenPanel);
        GuideManger.CloseOverlay();
        session.Run();
    }

    /// <summary>All open screens, except the one that shows in passing how the team's power has changed.</summary>
    static string[] Open =>
        [.. GameUIManager.Shown.Where(screen => screen != UIModule.FireTextPanel).Select(screen => screen.Name).Order()];

    /// <summary>The screen that is touched in the middle of a node.</summary>
    static ScreenName? At(SceneObject node)
    {
        var middle = node.ToWorld(new Vector3(node.Box.Rect.Center, 0));
        return Stage.Current.Input.HitsAt(new(middle.X, middle.Y)).FirstOrDefault()?.GetInParents<BasePannel>()?.Screen;
    }
}
