using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Starstack.Engine;
using Starstack.Server;
using Starstack.Tables;

namespace Starstack.Desktop;

/// <summary>
/// The server that the program brings along, for this machine only. It can end and start again apart from the game, on the
/// same store and the same port.
/// </summary>
/// <param name="settings">Asked for when the server first starts: its tables take a moment to load.</param>
/// <param name="port">0 takes any free one.</param>
public sealed class LocalServer(Func<ServerSettings> settings, int port = 0) : IDisposable
{
    public const string AppKey = "starstack-cats", PackageName = "com.example.catgame";

    ServerSettings? known;
    Socket? listener;
    GameServer? running;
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

    /// <summary>Starts in the background.</summary>
    public Task Start()
    {
        Open();
        return start ??= Task.Run(async () =>
        {
            try
            {
                known ??= settings();
                running = new GameServer(known with { Listener = listener });
                await running.StartAsync();
            }
            catch (IOException problem)
            {
                throw new CannotStartException($"The server can't start: {problem.Message}");
            }
        });
    }

    /// <summary>Throws when the server couldn't start: the game would wait for it in vain.</summary>
    public void Check()
    {
        if (start is { IsFaulted: true }) start.GetAwaiter().GetResult();
    }

    public void Stop()
    {
        start?.ContinueWith(_ => { }, TaskScheduler.Default).Wait();
        running?.DisposeAsync().AsTask().GetAwaiter().GetResult();
        listener?.Dispose();
        (start, running, listener) = (null, null, null);
    }

    /// <summary>Keeps back the replies to an operation until <see cref="Release"/>.</summary>
    public void Hold(int module, int operation) => running?.Hold(module, operation);

    public void Release() => running?.Release();

    /// <summary>Replies that wait for it.</summary>
    public int HeldBack => running?.HeldBack ?? 0;

    public void Dispose() => Stop();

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

    /// <summary>How a server runs for the games of one folder of saves.</summary>
    public static ServerSettings SettingsFor(string saves, GameOptions options, TimeProvider clock, Action<string> log) => new()
    {
        StoreFile = Path.Combine(saves, "server", "players.db"), Tables = TableSet.FromFolder(new Resources(null).Folder),
        AppKey = AppKey, AppSecret = SecretOf(saves), PackageName = PackageName,
        Developer = options.DeveloperServer, Clock = clock, Seed = options.Seed, Log = log,
    };

    /// <summary>
    /// What game and server sign their talk with. Each folder of saves has its own, so that a server started by itself
    /// knows the games of the same player; the variable STARSTACK_SECRET brings together others.
    /// </summary>
    public static string SecretOf(string folder)
    {
        if (Environment.GetEnvironmentVariable("STARSTACK_SECRET") is { Length: > 0 } given) return given;
        var file = Path.Combine(folder, "secret");
        if (!File.Exists(file))
        {
            Directory.CreateDirectory(folder);
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using var target = new StreamWriter(file, options);
            target.Write(Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(24)));
        }
        return File.ReadAllText(file);
    }
}
