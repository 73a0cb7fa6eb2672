using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Desktop;

/// <summary>One running game with its surroundings.</summary>
public sealed class GameSession : IDisposable
{
    readonly GameOptions options;
    Task? serverStart;

    public GameSession(GameOptions options)
    {
        this.options = options;
        Stage = new Stage(new StageSettings
        {
            SaveFolder = options.SaveFolder, Seed = options.Seed, Start = options.Start, Device = options.Device,
        });
        if (options.ServerUrl == null && options.SaveFolder is { } saves) Server = new LocalServer(() => LocalServer.SettingsFor(saves, options, new GameTime(Stage), line => Stage.Log.Info("server: " + line)));
        GameScene.Build();
    }

    public Stage Stage { get; }

    /// <summary>The server beside the game; none when another one was asked for.</summary>
    public LocalServer? Server { get; }

    /// <summary>Lets the server start beside what else has to be made ready.</summary>
    public void StartServer() => serverStart ??= Task.Run(() => Server?.Start());

    /// <summary>Begins the game itself. Show rooms do without.</summary>
    public void Start()
    {
        StartServer();
        serverStart!.GetAwaiter().GetResult();
        Configure(options.ServerUrl ?? Server!.Address);
        new SceneObject("MainGame").Add<MainGame>();
    }

    /// <summary>Tells the game what it runs in: its servers, its host, and what the player asked for.</summary>
    void Configure(string server)
    {
        var state = GameGlobalVar.instance;
        state.isRelease = !options.Developer;
        state.isDebugLog = options.Developer;
        state.backstageExtranetURL = state.backstageExtranetDevURL = server;
        state.intranetServerUrl = state.intranetTestServerUrl = state.extranetDevServerUrl = "ws" + server["http".Length..] + "websocket";
        OperatorRequestManager.instance.BaseAddress = server + "platform/";
        var identity = SDKParamTool.Current;
        (identity.AppKey, identity.PackageName) = ("starstack-cats", "com.example.catgame");
        identity.AppSecret = options.SaveFolder is { } saves ? LocalServer.SecretOf(saves) : "";
        SDKGatherCustom.Host = new DesktopHost(Stage);
        if (options.Language is { } language) PlayerPrefsUtils.SetIntPlayerPrefs(MainGame.languageKey, (int)Enum.Parse<langageType>(language));
    }

    /// <summary>Shows one template on an otherwise empty stage; false when there is none of that name.</summary>
    public bool Show(string template)
    {
        if (Stage.Resources.Template(template) is not { } found) return false;
        var screen = new SceneObject("ShowRoom") { Layer = ObjectLayers.UI, LocalPosition = new(Camera.Frame / 2, 0) };
        screen.Box.Size = Camera.Frame;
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
}
