using System.Collections.Concurrent;
using Starstack.Tables;

namespace Starstack.Server.Tests;

/// <summary>A server of its own for one test, with the game's real tables and a clock that only the test moves.</summary>
public sealed class RunningServer : IAsyncDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("starstack-server-").FullName;

    RunningServer() { }

    public static string Assets { get; } = FindAssets();

    public GameServer Server { get; private set; } = null!;
    public MovedClock Clock { get; } = new();

    /// <summary>All that the server has logged. It may log more while a test reads.</summary>
    public ConcurrentQueue<string> Log { get; } = [];
    public ServerSettings Settings { get; private set; } = null!;

    public static async Task<RunningServer> Start(Func<ServerSettings, ServerSettings>? change = null)
    {
        var running = new RunningServer();
        running.Settings = new ServerSettings
        {
            StoreFile = Path.Combine(running.folder, "players.db"), Tables = TableSet.FromFolder(Assets),
            Clock = running.Clock, Developer = true, Seed = 1, AppSecret = "0123456789abcdefghijklmnopqrstuv",
            Log = running.Log.Enqueue,
        };
        if (change != null) running.Settings = change(running.Settings);
        await running.Restart();
        return running;
    }

    /// <summary>Starts another server on what the last one saved.</summary>
    public async Task Restart(Action? meanwhile = null)
    {
        if (Server != null) await Server.DisposeAsync();
        meanwhile?.Invoke();
        Server = new GameServer(Settings);
        await Server.StartAsync();
    }

    public Task<Visitor> Visit(string name = "tester") => Visitor.SignedIn(Server.GameAddress, name);

    public async ValueTask DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(folder, true);
    }

    static string FindAssets()
    {
        var at = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(at.FullName, "assets", "config"))) at = at.Parent!;
        return Path.Combine(at.FullName, "assets");
    }
}
