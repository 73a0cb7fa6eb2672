using System.Diagnostics;
using Starstack.Engine;
using Starstack.Server;
using Starstack.Tables;

namespace Starstack.Game.Tests;

/// <summary>The game and a server of its own, on the real tables and a real socket.</summary>
public sealed class OnlineGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("starstack-game-").FullName;
    readonly GameServer server;

    public OnlineGame()
    {
        server = new GameServer(new ServerSettings { StoreFile = Path.Combine(folder, "players.db"), Tables = TableSet.FromFolder(new Resources(null).Folder), Developer = true, Seed = 1 });
        server.StartAsync().GetAwaiter().GetResult();
        Game = new GameStage();
        var state = GameGlobalVar.instance;
        state.isRelease = false;
        state.currentServerUrl = state.intranetServerUrl = server.GameAddress;
        PlayerManager.instance.OnInit();
        LoginManger.instance.OnInit();
        EventManager.AddListener(EventName.onStartGame, _ => Starts++);
        ConfigManager.instance.OnInit();
    }

    public GameStage Game { get; }
    public playerModel Player => PlayerManager.instance.SelfPlayer;

    /// <summary>How often the game was told to begin.</summary>
    public int Starts { get; private set; }

    public void SignIn(string account)
    {
        int before = Starts;
        GameGlobalVar.instance.SetAccountName(account);
        GameNetWork.instance.Connect();
        PlayerManager.instance.playerNet.OnLogin(account);
        Until(() => Starts > before);
    }

    /// <summary>Leaves, as somebody does who changes the account.</summary>
    public void SignOut()
    {
        GameHelp.ExitGame(true);
        GameNetWork.instance.OnInSocket();
    }

    /// <summary>Gives the player something by a developer's command.</summary>
    public void Command(string command, string arguments)
    {
        GameNetWork.instance.netLogic.SendItemGM(command, arguments);
        Settle();
    }

    /// <summary>Lets all requests be answered.</summary>
    public void Settle()
    {
        Until(() => GameNetWork.instance.Unanswered == 0);
        Game.Run(0.1);
    }

    public void Until(Func<bool> done)
    {
        for (var patience = Stopwatch.StartNew(); !done(); Thread.Sleep(0))
        {
            Game.Stage.Step();
            if (patience.Elapsed.TotalSeconds > 20) throw new TimeoutException(string.Join("\n", Game.Complaints.TakeLast(5)));
        }
    }

    public void Dispose()
    {
        GameNetWork.instance.Dispose();
        Game.Dispose();
        server.DisposeAsync().AsTask().GetAwaiter().GetResult();
        Directory.Delete(folder, true);
    }
}
