using Starstack.Engine;
using Starstack.Server;
using Starstack.Tables;

namespace Starstack.Game.Tests;

/// <summary>The game and a server of its own, on the real tables and a real socket.</summary>
public sealed class OnlineGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("starstack-game-").FullName;
    readonly bool isWhole;

    /// <param name="isWhole">Runs the whole program: a sign-in then leads home, or into a level.</param>
    public OnlineGame(bool isWhole = false)
    {
        this.isWhole = isWhole;
        Server = new GameServer(new ServerSettings
        {
            StoreFile = Path.Combine(folder, "players.db"), Tables = TableSet.FromFolder(new Resources(null).Folder),
            Developer = true, Seed = 1,
        });
        Server.StartAsync().GetAwaiter().GetResult();
        Game = Open();
    }

    GameStage Open(DateTimeOffset? start = null)
    {
        var game = new GameStage(new StageSettings { SaveFolder = folder, Start = start ?? DateTimeOffset.Now });
        State.isRelease = false;
        State.currentServerUrl = State.intranetServerUrl = Server.GameAddress;
        if (isWhole)
        {
            new SceneObject("MainGame").Add<MainGame>();
            game.Stage.Step();
        }
        else PlayerManager.instance.OnInit();
        EventName.onStartGame.Hear(() => Starts++);
        ConfigManager.instance.OnInit();
        return game;
    }

    /// <summary>Ends the program as a power cut would, and starts it again.</summary>
    public void Restart()
    {
        GameNetWork.instance.Dispose();
        Game.Stage.Kill();
        Game = Open(Game.Stage.Clock.Now);
    }

    /// <summary>Breaks the connection, and waits until the game has signed in again by itself.</summary>
    public void LoseConnection()
    {
        int before = Starts;
        Net.SendItemGM("close_socket", "");
        Until(() => Starts > before);
    }

    public GameServer Server { get; }
    public GameStage Game { get; private set; }

    /// <summary>How often the game was told to begin.</summary>
    public int Starts { get; private set; }

    public void SignIn(string account)
    {
        int before = Starts;
        LoginManger.instance.OnInit();
        State.SetAccountName(account);
        GameNetWork.instance.Connect();
        PlayerManager.instance.playerNet.OnLogin(account);
        Until(() => Starts > before);
    }

    /// <summary>Signs out, like a player who changes accounts.</summary>
    public void SignOut()
    {
        GameHelp.ExitGame(true);
        GameNetWork.instance.OnInSocket();
    }

    /// <summary>Runs a developer's command, and waits for its answer.</summary>
    public void Command(string command, string arguments)
    {
        Net.SendItemGM(command, arguments);
        Settle();
    }

    /// <summary>Waits for all answers, including those to requests that other answers lead to.</summary>
    public void Settle()
    {
        do
        {
            Until(() => GameNetWork.instance.Unanswered == 0);
            Game.Run(0.1);
        }
        while (GameNetWork.instance.Unanswered > 0);
    }

    public void Until(Func<bool> done) => Game.Until(done);

    public void Dispose()
    {
        GameNetWork.instance.Dispose();
        Game.Dispose();
        Server.DisposeAsync().AsTask().GetAwaiter().GetResult();
        Directory.Delete(folder, true);
    }
}
