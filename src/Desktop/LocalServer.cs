using System.Net;
using System.Net.Sockets;
using Starstack.Engine;
using Starstack.Server;
using Starstack.Tables;

namespace Starstack.Desktop;

/// <summary>
/// The server inside the program, for this machine only. It can stop and restart independently of the
/// game, with the same store and port.
/// </summary>
/// <param name="settings">Called when the server first starts: its tables take a moment to load.</param>
/// <param name="tell">Receives what the player must know.</param>
/// <param name="port">0 takes any free one.</param>
public sealed class LocalServer(Func<ServerSettings> settings, Action<Trouble> tell, int port = 0) : IDisposable
{
    public const string AppKey = "starstack-cats", PackageName = "com.example.catgame";

    ServerSettings? known;
    bool fails;
    Socket? listener;
    Task? start;

    /// <summary>Where the game finds everything; connections wait until the server has started.</summary>
    public string Address
    {
        get
        {
            Open();
            return $"http://127.0.0.1:{port}/";
        }
    }

    /// <summary>The server itself, while it runs.</summary>
    public GameServer? Running { get; private set; }

    /// <summary>Starts the server in the background.</summary>
    public Task Start()
    {
        Open();
        return start ??= Task.Run(async () =>
        {
            try
            {
                known ??= settings();
                Running = new GameServer(known with { Listener = listener, StoreFails = OnStoreFails });
                if (Running.BrokenStore is { } broken) tell(Trouble.BrokenStore(broken));
                await Running.StartAsync();
            }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
            {
                throw new CannotStartException(problem.Message, problem);
            }
        });
    }

    /// <summary>Why the server couldn't start; null unless it failed. Must be checked, or the game waits for the server in vain.</summary>
    public Trouble? Failure => start is not { IsFaulted: true } ? null : start.Exception!.InnerException! switch
    {
        { InnerException: StoreInUseException } => Trouble.AlreadyOpen,
        var why => Trouble.CannotStart(why.Message),
    };

    public void Stop()
    {
        start?.ContinueWith(_ => { }, TaskScheduler.Default).Wait();
        Running?.DisposeAsync().AsTask().GetAwaiter().GetResult();
        listener?.Dispose();
        (start, Running, listener) = (null, null, null);
    }

    /// <summary>Holds back the replies to an operation until <see cref="Release"/>.</summary>
    public void Hold(int module, int operation) => Running?.Hold(module, operation);

    public void Release() => Running?.Release();

    /// <summary>The requests whose replies are held back.</summary>
    public int[] HeldBack => Running?.HeldBack ?? [];

    public void Dispose() => Stop();

    /// <summary>Tells the player once that nothing can be saved.</summary>
    void OnStoreFails(string why)
    {
        if (!fails) tell(Trouble.CannotSave($"{known!.StoreFile}: {why}"));
        fails = true;
    }

    void Open()
    {
        if (listener != null) return;
        try
        {
            listener = GameServer.Listen("127.0.0.1", port);
        }
        catch (SocketException problem)
        {
            throw new CannotStartException($"The server can't listen on port {port}: {problem.Message}.");
        }
        port = ((IPEndPoint)listener.LocalEndPoint!).Port;
    }

    /// <summary>Settings of a server for the games of one save folder.</summary>
    public static ServerSettings SettingsFor(GameOptions options, TimeProvider clock, Action<string> log) => new()
    {
        StoreFile = DesktopFolders.StoreIn(options.Saves), Tables = ReadTables(),
        AppKey = AppKey, AppSecret = DesktopFolders.SecretOf(options.Saves), PackageName = PackageName,
        GiftCodes = [new("SUNBEAM", [new(22101, 1), new(22041, 1)])], // players learn it from their first letter
        Developer = options.DeveloperServer, Clock = clock, Seed = options.Seed, Log = log,
    };

    /// <summary>Reads all tables, and fails if one is missing: without it, the game would stop somewhere without an error.</summary>
    static TableSet ReadTables()
    {
        var assets = new Resources(null).Folder;
        var tables = TableSet.FromFolder(assets);
        return tables.Faults.Count == 0 ? tables
            : throw new IOException($"files in {Path.Combine(assets, "config", "json")} are missing or broken.\n{string.Join("\n", tables.Faults)}");
    }
}
