using System.Globalization;
using Starstack.Engine;
using Starstack.Game;
using Starstack.Tables;

namespace Starstack.Desktop;

/// <summary>One running game with its surroundings: the phone's stand-in and the server.</summary>
public sealed class GameSession : IDisposable
{
    readonly GameOptions options;
    bool failed;

    public GameSession(GameOptions options)
    {
        this.options = options;
        // the environment can overrule the project's InvariantGlobalization
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        Stage = new Stage(new StageSettings
        {
            SaveFolder = options.Saves, Seed = options.Seed, Start = options.Start, Device = options.Device,
        });
        Stage.Log.Quiet = !options.Developer;
        if (options.ServerUrl == null)
            Server = new LocalServer(() => LocalServer.SettingsFor(options, new GameTime(Stage), LogServer),
                trouble => Stage.Post(() => trouble.Show(Stage)));
        GameScene.Build();
    }

    public Stage Stage { get; }

    /// <summary>The server inside the program; null if another one was chosen.</summary>
    public LocalServer? Server { get; }

    /// <summary>Whether the player is at home with nothing open, where only the cats' breathing moves.</summary>
    public static bool IsCalm => State.worldState == WorldState.MainCity
        && GameUIManager.Shown.All(screen => screen == UIModule.MainlevelsUI || screen == UIModule.MainTabBarPanel);

    /// <summary>Begins the game itself. The server may start later: the game's requests wait for it.</summary>
    public void Start()
    {
        Configure(options.ServerUrl ?? Server!.Address);
        new SceneObject("MainGame").Add<MainGame>();
    }

    /// <summary>If the server couldn't start, tells the player why and ends the program.</summary>
    public void CheckServer()
    {
        if (failed || Server?.Failure is not { } why) return;
        failed = true;
        why.Show(Stage, Stage.Device.Quit);
    }

    /// <summary>Shows one template on an otherwise empty stage; false when there is none of that name.</summary>
    public bool Show(string template)
    {
        State.langType = options.Language ?? langageType.zh;
        if (language.config == null) TableSet.Current.Load<language>();
        if (Stage.Resources.Template(template) is not { } found) return false;
        Stage.Timers += GameTimerManager.instance.OnUpdate;
        var screen = SceneObject.OverFrame("ShowRoom");
        screen.Add<Canvas>().Overlay = true;
        found.Copy(screen);
        return true;
    }

    /// <summary>Ends everything at once, as a power cut would.</summary>
    public void Kill()
    {
        Stage.Kill();
        Server?.Dispose();
    }

    public void Dispose()
    {
        Stage.Dispose();
        Server?.Dispose();
    }

    /// <summary>Logs a line of the local server. Its faults count as the game's own, and come with their own stack.</summary>
    void LogServer(string line)
    {
        if (line.StartsWith("fault")) Stage.Log.Write("an error occurred in the server", LogLevel.Error, line);
        else Stage.Log.Info("server: " + line);
    }

    /// <summary>Tells the game what it runs in: its servers, its host, and what the player asked for.</summary>
    void Configure(string server)
    {
        State.isRelease = !options.Developer;
        State.isDebug = State.isDebugLog = options.Developer;
        LogConfig.isLogShowUI = options.ShowLog;
        State.backstageExtranetURL = State.backstageExtranetDevURL = server;
        State.intranetServerUrl = State.intranetTestServerUrl = State.extranetDevServerUrl = "ws" + server["http".Length..] + "websocket";
        OperatorRequestManager.instance.BaseAddress = server + "platform/";
        var identity = SDKParamTool.Current;
        (identity.AppKey, identity.AppSecret, identity.PackageName) =
            (LocalServer.AppKey, DesktopFolders.SecretOf(options.Saves), LocalServer.PackageName);
        SDKGatherCustom.Host = new DesktopHost(Stage);
        // Systems that aren't set to Chinese start in English.
        bool foreign = !SDKGatherCustom.isSimplifiedChinese() && !SDKGatherCustom.isTraditionalChinese()
            && !PlayerPrefsUtils.HasKey(MainGame.languageKey);
        if ((options.Language ?? (foreign ? langageType.en : null)) is { } chosen)
            PlayerPrefsUtils.SetIntPlayerPrefs(MainGame.languageKey, (int)chosen);
    }
}
