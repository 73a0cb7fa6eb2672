using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class HomeScreenTests : IDisposable
{
    const int Elite = 2021, MainLevels = 2020;
    const int WinTheOnesBefore = 3303;

    readonly GameStage game = new();

    public HomeScreenTests()
    {
        ConfigManager.instance.OnInit();
        Player.playerExp.Lv = 1;
        foreach (int feature in (int[])[MainLevels, Elite, OnlineRewardInfo.funcId]) Player.AddOpenFunctionList(feature, false);
    }

    public void Dispose() => game.Dispose();

    SceneObject Open(int won)
    {
        Levels.finishLevelId = won;
        GameUIManager.Open(UIModule.MainlevelsUI);
        game.Run(0.2);
        return GameUIManager.Get<MainlevelsUI>()!.pannelNode;
    }

    static void Close() => GameUIManager.Close(UIModule.MainlevelsUI);

    [Fact]
    public void Only_reached_levels_and_difficulties_can_be_started()
    {
        int opened = 0;
        EventName.UIOpenLevelChapter.Hear(chapter => opened += chapter);
        var screen = Open(1103);
        void Start() => game.Tap(screen.Find("down/startBtn")!);
        void Hears(int reason) =>
            Assert.Equal(Text(reason), GameUIManager.Get<ShowTextPanel>()!.pannelNode.GetAllInChildren<Label>().Last().Text);
        Start();
        Assert.Equal(1, opened);
        game.Tap(screen.Find("mid/difficulty/elite/btnElite")!);
        Start();
        Assert.Equal((1, 2), (opened, Levels.levelDifficulty));
        Hears(WinTheOnesBefore);
        Levels.SaveLevelInfo(new LevelObjInfo { level_id = 1104, difficulty = 1, star = 1 });
        EventName.LevelBoxInfoChange.Raise();
        Start();
        Assert.Equal(2, opened);
        game.Tap(screen.Find("mid/difficulty/normal/btnNormal")!);
        game.Tap(screen.Find("mid/bg/rightBtn")!);
        Start();
        Assert.Equal(2, opened);
        Hears(WinTheOnesBefore);
    }

    /// <summary>
    /// Home may still be open while players sign in again. Only afterwards does it learn how far they got on another device.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Home_shows_the_next_level_after_signing_in_again(bool closes)
    {
        var screen = Open(1210);
        for (int back = 0; back < 3; back++)
        {
            game.Tap(screen.Find("mid/bg/leftBtn")!);
            game.Run(1);
        }
        Assert.Contains("2-8", screen.TextAt("mid/bg/isPassLevelText"));
        if (closes) Close();
        GameUIManager.ClearAllPanelData();
        Levels.finishLevelId = 1303;
        EventName.LevelBoxInfoChange.Raise();
        Close();
        Open(1303);
        Assert.Contains("3-4", screen.TextAt("mid/bg/isPassLevelText"));
    }

    [Theory]
    [InlineData(1108, "1-9")]
    [InlineData(1110, "2-1")]
    public void Home_shows_the_next_level_when_the_server_reports_a_victory_late(int won, string next)
    {
        var screen = Open(won - 1);
        Wire.Deliver(Protocol.level.ToLevelInfoId(), new NetLevelInfo { pass_highest_level_id = won });
        Assert.Contains(next, screen.TextAt("mid/bg/isPassLevelText"));
    }

    [Fact]
    public void Home_columns_fit_their_buttons_and_stay_as_the_player_folded_them()
    {
        var screen = Open(0);
        var column = screen.Find("mid/rightParentGo")!.Box;
        Assert.Equal(0, column.Height);
        Close();
        Open(1104);
        Assert.Equal(310, column.Height);
        game.Tap(screen.Find("mid/righUpBtn")!);
        game.Run(0.5);
        Close();
        Open(1105);
        Assert.Equal(165, column.Height);
        game.Tap(screen.Find("mid/rightDownBtn")!);
        game.Run(0.5);
        Assert.Equal(570, column.Height);
    }

    [Theory]
    [InlineData(0, "00:03:00")]
    [InlineData(180, "00:07:00")] // due now, so the next one counts
    [InlineData(9999, "")]
    public void The_countdown_runs_to_the_next_playtime_gift(int online, string left)
    {
        Player.onlineRewardInfo.SetOnlineTime(online, taken: []);
        GameUIManager.Open(UIModule.MainlevelsUI);
        var screen = GameUIManager.Get<MainlevelsUI>()!.pannelNode;
        Assert.Equal(left, screen.GetAllInChildren<Label>()
            .Single(label => label.Object.Name == "timeText" && label.Object.Parent!.Name == "OnlineRewardBtn").Text);
    }

    [Fact]
    public void A_finished_main_task_pays_and_after_the_last_one_no_task_is_shown()
    {
        var first = task.All.First(row => row.module_type == 5);
        Player.SetMainTask(new iikv(first.condition, first.id));
        var screen = Open(1105);
        Assert.Contains($"{first.condition}/{first.condition}", screen.TextAt("down/task/taskProgressText"));
        game.Tap(screen.Find("down/task/taskRewardBtn")!);
        Assert.Equal([new FinishTask(first.id)], GameNetWork.instance.Notes.Pending<FinishTask>());
        Player.SetMainTask(new iikv(0, task.All.First(row => row.module_type == 5 && row.next_id == 0).id));
        EventName.UITaskChange.Raise();
        Assert.Equal((false, 0), (screen.Find("down/task")!.Active, Player.curMainTaskData.key));
    }

    [Fact]
    public void A_main_task_leads_to_the_level_that_it_asks_for()
    {
        Levels.SaveLevelInfo(new LevelObjInfo { level_id = 1101, difficulty = 1, star = 1 });
        var screen = Open(1203);
        foreach (var (asked, level, difficulty) in new[] { (TaskEvent.EliteLevelPassed, 1101, 2), (TaskEvent.LevelPassed, 1201, 1) })
        {
            Player.SetMainTask(new iikv(0, task.All.First(row => row.event_type == (int)asked && row.event_type_parameter[0] == level).id));
            EventName.UITaskChange.Raise();
            game.Tap(screen.Find("down/task/taskRewardBtn")!);
            Assert.Equal((level, difficulty), (Levels.curLevelId, Levels.levelDifficulty));
            game.Run(1);
            GameUIManager.Close(UIModule.MainCityLevel);
        }
    }

    [Fact]
    public void The_header_shows_what_the_player_has_and_updates_only_while_visible()
    {
        var screen = Open(0);
        void Earn(int diamonds)
        {
            Player.roleInfo.diamond = diamonds;
            EventName.DiamondChange.Raise();
        }
        Earn(1_239_999);
        Assert.Equal("1.23m", screen.TextAt("top/bg/diamondBg/Text"));
        EventName.ReshEnergText.Raise(3725);
        Assert.Equal("2:05", screen.TextAt("top/bg/physicalBg/timeText"));
        Close();
        Earn(5);
        Assert.Equal("1.23m", screen.TextAt("top/bg/diamondBg/Text"));
        Open(0);
        Assert.Equal("5", screen.TextAt("top/bg/diamondBg/Text"));
    }
}
