using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class SettingsTests : IDisposable
{
    readonly GameStage game = new();
    readonly SceneObject node;

    public SettingsTests()
    {
        ConfigManager.instance.OnInit();
        State.langType = langageType.zh;
        Open();
        node = GameUIManager.Get<SetUpUI>()!.pannelNode;
    }

    public void Dispose() => game.Dispose();

    void Open()
    {
        GameUIManager.Open(UIModule.SetUpUI);
        game.Run(0.5);
    }

    const string List = "bg3/settings/Viewport/Content";

    void Tap(string path) => game.Tap(node.Find(path)!);

    static IEnumerable<T> Sent<T>() where T : class => GameNetWork.instance.Notes.Pending<T>();

    [Fact]
    public void Volume_changes_when_the_finger_lets_go()
    {
        var way = node.Find($"{List}/bgMusic/bgMusicSlider/way")!;
        Vector2 At(float share)
        {
            var at = way.ToWorld(new Vector3(way.Box.Rect.X + way.Box.Width * share, way.Box.Rect.Center.Y, 0));
            return new Vector2(at.X, at.Y);
        }
        var settings = SetUpManger.instance;
        // In a pause the music is softer, but not while its volume is being chosen.
        SoundManager.Instance.OnInit();
        SoundManager.Instance.HushMusic(this, 0.5f);
        game.Stage.Input.Press(At(0.45f));
        game.Stage.Input.Move(At(0.25f));
        game.Run(0.1);
        Assert.Equal(0.45f, settings.BgMusicValue);
        game.Stage.Input.Release(At(0.25f));
        game.Run(0.1);
        Assert.Equal(0.25f, settings.BgMusicValue, 0.001f);
        Assert.Contains(settings.BgMusicValue,
            SoundManager.Instance.Object.GetAllInChildren<SoundSource>().Select(source => source.Volume));
        Assert.InRange(Sent<SettingSet>().Last(sent => sent.key == SetUpManger.Music).value, 249, 251);

        // Muting lasts for the run, and can be undone.
        Tap($"{List}/bgMusic/musicTipOpenImage");
        GameUIManager.Close(UIModule.SetUpUI);
        Open();
        Assert.Equal(0, settings.BgMusicValue);
        // A new sign-in brings the volume that the server keeps.
        Player.GetSettingInfo(new SettingGetInfo { setting_list = [new(300, SetUpManger.Music)] });
        Assert.Equal(0, settings.BgMusicValue);
        Tap($"{List}/bgMusic/musicTipCloseImage");
        Assert.Equal(0.3f, settings.BgMusicValue, 0.001f);
    }

    /// <summary>In the question itself the player can say "not again today"; the setting is permanent.</summary>
    [Fact]
    public void The_goodbye_question_returns_the_next_day_unless_switched_off()
    {
        var settings = SetUpManger.instance;
        GameUIManager.Close(UIModule.SetUpUI);
        GameUIManager.Open(UIModule.deleteCatTip);
        game.Run(0.5);
        game.Tap(GameUIManager.Get<deleteCatTip>()!.FindGo("bg/Toggle"));
        Assert.Equal((false, true), (settings.isOpendeleteCat, AsksTomorrow()));
        settings.Change(SetUpManger.AskAtTheDoor, 0);
        Assert.False(AsksTomorrow());
        settings.Change(SetUpManger.AskAtTheDoor, 1);
        Assert.True(settings.isOpendeleteCat);

        bool AsksTomorrow()
        {
            game.Stage.Clock.Miss(24 * 3600);
            return settings.isOpendeleteCat;
        }
    }

    [Fact]
    public void Another_language_changes_open_screens_at_once_and_is_remembered()
    {
        GameHelp.OpenRewardPanel([]);
        var reward = GameUIManager.Get<GetRewardPanel>()!.pannelNode;
        reward.Active = false;
        Tap("SwichLanguangBtn");
        game.Tap(node.Find("SwichLanguangPanel/AllToggleGo")!.Children[2]);
        Assert.Equal("Settings", node.TextAt("titleText"));
        Assert.Equal("Rewards", reward.TextAt("Middle/titleText"));
        Assert.Equal(3, PlayerPrefsUtils.GetIntPlayerPrefs(MainGame.languageKey));
    }

    [Fact]
    public void A_gift_code_goes_out_once_however_fast_the_taps_are()
    {
        Tap("rightBtn");
        Tap("CdKeyPanel/bg/sureButton");
        Assert.Empty(Sent<CdkeyExchange>());
        node.Find("CdKeyPanel/bg/msgNode/msgTxt")!.Get<TextInput>()!.Text = "MEOW";
        Tap("CdKeyPanel/bg/sureButton");
        Tap("CdKeyPanel/bg/sureButton");
        Assert.Equal("MEOW", Assert.Single(Sent<CdkeyExchange>()).cdkey);
    }

    /// <summary>Otherwise the next sign-in of the same player would throw away the level in play.</summary>
    [Theory]
    [InlineData("0&&&:500&&&:no")]
    [InlineData(null)]
    public void A_cancelled_or_failed_account_switch_is_forgotten(string? answer)
    {
        State.isRelease = true;
        node.Find("switchAccount")!.Active = true;
        Tap("switchAccount/googleBtn");
        Assert.True(SDKManager.Instance.IsSwitchAccount);
        if (answer != null) EventName.SdkLoginResult.Raise(answer);
        else node.Find("switchAccount/closeBtn")!.Get<Button>()!.Clicked.Raise();
        Assert.False(SDKManager.Instance.IsSwitchAccount);
    }
}
