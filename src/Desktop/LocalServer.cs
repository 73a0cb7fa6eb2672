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
public sealed class LocalServer(Func<ServerSettings> settings) : IDisposable
{
    ServerSettings? known;
    GameServer? running;

    /// <summary>What the game is told to connect to; known once the server has started.</summary>
    public string Address { get; private set; } = "";

    public bool Runs => running != null;

    /// <summary>Games can connect when this returns.</summary>
    public void Start()
    {
        if (running != null) return;
        var server = new GameServer(known ??= settings());
        try
        {
            server.StartAsync().GetAwaiter().GetResult();
        }
        catch (IOException problem)
        {
            server.DisposeAsync().AsTask().Wait();
            throw new CannotStartException($"The server can't start: {problem.Message}");
        }
        running = server;
        known = known with { Port = running.Port };
        Address = running.BackOfficeAddress;
    }

    public void Stop()
    {
        running?.DisposeAsync().AsTask().GetAwaiter().GetResult();
        running = null;
    }

    /// <summary>Keeps back the replies to an operation until <see cref="Release"/>.</summary>
    public void Hold(int module, int operation) => running?.Hold(module, operation);

    public void Release() => running?.Release();

    public void Dispose() => Stop();

    /// <summary>How a server runs for the games of one folder of saves.</summary>
    public static ServerSettings SettingsFor(string saves, GameOptions options, TimeProvider clock, Action<string> log) => new()
    {
        StoreFile = Path.Combine(saves, "server", "players.db"), Tables = TableSet.FromFolder(new Resources(null).Folder),
        AppSecret = SecretOf(saves), Developer = options.Developer, Clock = clock, Seed = options.Seed, Log = log,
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
