using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Desktop;

/// <summary>One running game with its surroundings.</summary>
public sealed class GameSession : IDisposable
{
    Task? serverStart;

    public GameSession(GameOptions options)
    {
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
        // MainGame starts here.
        Show("heroes");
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
