using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>The developers' commands, and who can open them.</summary>
public sealed class DeveloperTests
{
    [Theory]
    [InlineData("1#1#21001_100", "add_item", "21001_100")]
    [InlineData("2#1#1101_1_20_3#extra", "pass_level", "1101_1_20_3")]
    [InlineData("2#7#", "reset_level", "")]
    [InlineData("5#2#x", "week_reset", "")]
    [InlineData("6#7#12", "pass_tower", "12")]
    [InlineData("8#0#abc", "reinit", "abc")]
    [InlineData("1#1", null, "")]
    [InlineData("1#x#5", null, "")]
    [InlineData("4#3#5", null, "")]
    public void Developer_commands_can_be_written_as_numbers(string text, string? command, string args) =>
        Assert.Equal(command == null ? null : new ItemGmCmd(command, args), GmCommands.Read(text));

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(false, true, false)]
    [InlineData(true, false, false)]
    public void Developer_builds_open_commands_by_key_unless_typing(bool release, bool writes, bool opens)
    {
        using var game = new GameStage();
        State.isRelease = release;
        new SceneObject("MainGame").Add<MainGame>();
        game.Run(0.1);
        ConfigManager.instance.OnInit();
        Player.SetLogin(true);
        if (writes) new SceneObject("field").Add<TextInput>().Focus();
        game.Stage.Input.Key("G", down: true);
        game.Run(0.1);
        Assert.Equal(opens, GameUIManager.isVisible(UIModule.GmPanel));
        game.Stage.Input.Key("G", down: false);
        game.Stage.Input.Key("G", down: true);
        game.Run(0.1);
        Assert.False(GameUIManager.isVisible(UIModule.GmPanel));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_key_starts_a_match_with_the_last_rival(bool hasRival, int matches)
    {
        using var game = new GameStage();
        State.isRelease = false;
        new SceneObject("MainGame").Add<MainGame>();
        game.Run(0.1);
        ConfigManager.instance.OnInit();
        Player.SetLogin(true);
        if (hasRival)
            Arena.NetArenaFightRoleInfo.fight_role_info.hero_fight_queue_obj.hero_base_obj_list =
                [new() { id = 1101, lv = 1, quality = 1 }];
        int begun = 0;
        EventName.EnterPvpLevel.Hear(() => begun++);
        game.Stage.Input.Key("M", down: true);
        game.Run(0.1);
        Assert.Equal(matches, begun);
    }

    [Theory]
    [InlineData(false, true, true)]
    [InlineData(false, false, false)]
    [InlineData(true, true, false)]
    public void Only_developers_who_ask_for_it_see_the_log(bool release, bool asked, bool shown)
    {
        using var game = new GameStage();
        State.isRelease = release;
        LogConfig.isLogShowUI = asked;
        new SceneObject("MainGame").Add<MainGame>();
        game.Run(0.1);
        Assert.Equal(shown, UIManager.instance.GetLayer(UILayerConfig.UINoticeLayer)!.GetLayerGo().Find("gameLog") != null);
    }

    [Fact]
    public void The_log_shows_errors_and_lists_cached_lines_until_cleared()
    {
        using var game = new GameStage();
        LogManager.InitializeLogSystem(null);
        GameLogManager.Show();
        var log = UIManager.instance.GetLayer(UILayerConfig.UINoticeLayer)!.GetLayerGo().Find("gameLog")!;
        string[] Lines() =>
            [.. log.Find("max/lines/Viewport/Content")!.Children.Where(row => row.Shown).Select(row => row.Get<Label>()!.Text)];
        void Tap(string button) => game.Tap(log.Find(button)!);

        for (int i = 0; i < 4000; i++) LogManager.AddCache($"fish {i}", LogLevel.Warning);
        game.Stage.Log.Error("first");
        game.Stage.Log.Error("second");
        game.Run(0.1);
        Assert.Matches("first\n.*second$", log.TextAt("min/minText"));

        Tap("min/minOpenBtn");
        Assert.NotEmpty(Lines());
        Tap("max/levels/warningBtn");
        // Rows exist only for what can be seen.
        Assert.InRange(Lines().Length, 10, 100);
        log.Find("max/inputField")!.Get<TextInput>()!.Text = "fish 399";
        Tap("max/findBtn");
        Assert.Equal(11, Lines().Length);
        Tap("max/levels/clearBtn");
        Assert.Empty(Lines());
        Assert.Equal("", LogManager.FindLog(""));
    }
}
