using System.Net;
using Starstack.Engine;
using Starstack.Game;
using Starstack.Tables;
using Xunit;

namespace Starstack.Desktop.Tests;

/// <summary>The whole program except its window: the game, the phone's stand-in (<see cref="DesktopHost"/>) and the local server.</summary>
public sealed class SignInTests : IDisposable
{
    readonly string saves = Directory.CreateTempSubdirectory("starstack-").FullName;

    public void Dispose() => Directory.Delete(saves, recursive: true);

    /// <summary>Starts the program and waits for the home screen.</summary>
    GameSession Open(Device? device = null)
    {
        var game = new GameSession(new GameOptions { SaveFolder = saves, Seed = 1, Device = device ?? new() });
        game.Stage.Log.Output = null;
        game.Start();
        // As in the program, the server starts once the game has begun to ask for it.
        game.Stage.Step();
        game.Server!.Start();
        Until(game, () => State.worldState == WorldState.MainCity);
        return game;
    }

    sealed class Installation(string id) : Device
    {
        public override string Id => id;
    }

    /// <summary>This works for every way to sign in, and even if the installation's name was lost in the crash.</summary>
    [Theory]
    [InlineData(SignInChannels.Guest)]
    [InlineData(SignInChannels.Google)]
    public void A_player_is_signed_in_automatically_even_after_a_crash(int way)
    {
        Prefer(preferences => preferences.Set("lastSignIn", way));
        var game = Open(new Installation("before"));
        long player = Player.roleId;
        game.Kill();
        Assert.NotEqual(0, player);

        foreach (var name in new[] { "before", "after" })
        {
            var next = Open(new Installation(name));
            Assert.Equal((player, way), (Player.roleId, SDKParamTool.Current.BindCh));
            next.Kill();
        }
    }

    /// <summary>
    /// The account's sign-in replaces the guest's token. With the installation's name lost as well, only the server's store
    /// leads to the guest.
    /// </summary>
    [Fact]
    public void Signing_in_with_an_account_does_not_lose_the_guest()
    {
        long guest = Play(SignInChannels.Guest);
        Assert.NotEqual(guest, Play(SignInChannels.Google));
        File.Delete(Path.Combine(saves, "installation"));
        Assert.Equal(guest, Play(SignInChannels.Guest));

        long Play(int way)
        {
            Prefer(preferences => preferences.Set("lastSignIn", way));
            using var game = Open(new Installation(DesktopFolders.InstallationId(saves)));
            return Player.roleId;
        }
    }

    /// <summary>
    /// All save folders of a machine once shared the installation name of the default one, and accounts are still named after
    /// that.
    /// </summary>
    [Fact]
    public void An_account_from_when_all_folders_shared_a_name_is_found()
    {
        const string Usual = "XDG_DATA_HOME";
        Assert.SkipUnless(OperatingSystem.IsLinux(), "elsewhere the usual folder can't be moved");
        var moved = Environment.GetEnvironmentVariable(Usual);
        Environment.SetEnvironmentVariable(Usual, saves);
        try
        {
            Prefer(preferences => preferences.Set("lastSignIn", SignInChannels.Google));
            Open(new Installation("machine")).Dispose();
            long player = Player.roleId;
            Prefer(preferences => preferences.Delete("accountsOwner"));
            WholeFile.Write(Path.Combine(saves, "starstack-cats", "installation"), "machine");
            using var game = Open(new Installation("folder"));
            Assert.Equal(player, Player.roleId);
        }
        finally
        {
            Environment.SetEnvironmentVariable(Usual, moved);
        }
    }

    void Prefer(Action<Preferences> change)
    {
        var preferences = new Preferences(saves);
        change(preferences);
        preferences.Save();
    }

    sealed class Machine(string language, string region) : Device
    {
        public override string Language => language;
        public override string Region => region;
    }

    [Theory]
    [InlineData("zh", "CN", langageType.zh)]
    [InlineData("zh", "SG", langageType.zh)]
    [InlineData("zh", "HK", langageType.tw)]
    [InlineData("zh-Hans", "HK", langageType.zh)]
    [InlineData("zh-Hant", "TW", langageType.tw)]
    [InlineData("zh", "Hant", langageType.tw)]
    [InlineData("en", "HK", langageType.en)]
    [InlineData("de", "DE", langageType.en)]
    public void The_first_language_follows_the_system(string spoken, string region, langageType language)
    {
        using var game = Open(new Machine(spoken, region));
        Assert.Equal(language, State.langType);
    }

    [Fact]
    public void The_game_reaches_its_server_despite_a_proxy()
    {
        var usual = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:9");
        try
        {
            using var game = Open();
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }
    }

    /// <summary>A damaged store is mended from its copy; if no store can be opened, the program ends. Neither happens silently.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_player_is_told_of_damaged_saves(bool mended)
    {
        Open().Dispose();
        var store = DesktopFolders.StoreIn(saves);
        File.Delete(store);
        if (mended) File.WriteAllText(store, "no store at all");
        else Directory.CreateDirectory(store);
        using var game = new GameSession(new GameOptions { SaveFolder = saves, Seed = 1 });
        game.Stage.Log.Output = null;
        game.Start();
        game.Stage.Step();
        game.Server!.Start();
        Until(game, () =>
        {
            game.CheckServer();
            return game.Stage.Find("Trouble/Trouble/window/detail") != null;
        });
        Assert.Contains(store, game.Stage.Find("Trouble/Trouble/window/detail")!.Get<Engine.Label>()!.Text);
        if (mended) Until(game, () => Player.roleId != 0);
        else Assert.NotNull(game.Server.Failure);
    }

    /// <summary>Everything is marked as a test, and the platform's token shows up nowhere.</summary>
    [Fact]
    public void Test_purchases_adverts_and_account_binding_work()
    {
        using var game = Open();
        var log = new List<string>();
        game.Stage.Log.Written += (text, _, _) => log.Add(text);
        bool Shows(ScreenName pannel) => GameUIManager.isVisible(pannel);

        SDKManager.Instance.GetShopInfoAll();
        Until(game, () => SDKManager.Instance.GetProductDetails("diamonds.1").formattedPrice == "TEST 1.00");
        int Diamonds() => Player.roleInfo.diamond;
        int before = Diamonds();
        foreach (var (button, more) in ((string, int)[])[("cancelBtn", 0), ("buyBtn", 120)])
        {
            MoneyGoods.Buy(101001);
            Until(game, () => Shows(UIModule.StoreTestPanel));
            GameUIManager.GetBasePannel(UIModule.StoreTestPanel)!.FindButton("bg/" + button).Clicked.Raise();
            Until(game, () => Shows(UIModule.WaitPanel));
            Until(game, () => !Shows(UIModule.WaitPanel) && Diamonds() == before + more);
            Assert.Equal("", game.Stage.Preferences.GetSecret("unprovedPurchases"));
        }

        bool watched = false;
        SDKManager.Instance.ShowAd(ADPalcementType.PowerBuy, _ => watched = true);
        Assert.Equal("TEST AD", GameUIManager.GetBasePannel(UIModule.AdTestPanel)!.pannelNode.Find("text")!.Get<Engine.Label>()!.Text);
        Until(game, () => watched);
        Assert.False(Shows(UIModule.AdTestPanel));
        // An advert that no code waits for still runs, and pays nothing.
        watched = false;
        GameUIManager.Open(UIModule.AdTestPanel);
        Assert.True(Shows(UIModule.AdTestPanel));
        Until(game, () => !Shows(UIModule.AdTestPanel));
        Assert.False(watched);

        SDKManager.Instance.GoogleBinding();
        Until(game, () => SDKManager.Instance.GetAccountBinding("Google") != null);
        Assert.Equal("TEST", SDKManager.Instance.GetAccountBinding("Google")!.nick_name);
        Assert.NotEqual("", SDKParamTool.OperatorToken);
        Assert.DoesNotContain(log, line =>
            line.Contains(SDKParamTool.OperatorToken) || line.Contains(SDKParamTool.Current.AppSecret) || line.Contains("sign="));
    }

    static void Until(GameSession game, Func<bool> done)
    {
        for (int i = 0; i < 5000 && !done(); i++)
        {
            game.Stage.Step();
            Thread.Sleep(1); // answers come over a real connection
        }
        Assert.True(done());
    }
}
