using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Starstack.Server;

/// <summary>
/// Everything that the game expects at the other end of the wire, in one process: the game server with its players, the
/// operator's back-office and platform.
/// </summary>
public sealed class GameServer : IAsyncDisposable
{
    const int LongestBody = 1 << 20, MostConnections = 200;

    static bool rehearsed;

    readonly ServerSettings settings;
    readonly Store store;
    readonly World world;
    readonly BackOffice backOffice;
    readonly Platform platform;
    readonly CancellationTokenSource stopping = new();
    Socket? listener;
    WebApplication? host;

    public GameServer(ServerSettings settings)
    {
        var log = settings.Log;
        this.settings = settings = settings with { Log = line => Log(log, line) };
        store = new Store(settings.StoreFile);
        world = new World(settings, store);
        backOffice = new BackOffice(settings);
        platform = new Platform(settings, world);
    }

    /// <summary>What was wrong with the store when the server opened it.</summary>
    public BrokenStore? BrokenStore => store.Broken;

    /// <summary>The port that the server listens on, once it has started.</summary>
    public int Port { get; private set; }

    /// <summary>Where the game connects to.</summary>
    public string GameAddress => $"ws://{settings.Host}:{Port}/websocket";

    /// <summary>The base address of the back-office's requests.</summary>
    public string BackOfficeAddress => $"http://{settings.Host}:{Port}/";

    /// <summary>The base address of the platform's requests.</summary>
    public string PlatformAddress => $"http://{settings.Host}:{Port}/platform/";

    /// <summary>Starts the server. It answers games once this returns.</summary>
    public async Task StartAsync()
    {
        // Opened here or by the owner: either way games can connect from this moment and are answered a little later.
        listener = settings.Listener ?? Listen(settings.Host, settings.Port);
        Port = ((IPEndPoint)listener.LocalEndPoint!).Port;
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options =>
        {
            options.ListenHandle((ulong)listener.Handle);
            options.Limits.MaxRequestBodySize = LongestBody;
            options.Limits.MaxConcurrentConnections = MostConnections;
            options.Limits.MaxConcurrentUpgradedConnections = MostConnections;
        });
        builder.Services.AddSingleton<IHostLifetime, OwnersLifetime>();
        host = builder.Build();
        host.UseWebSockets();
        host.Run(Answer);
        await host.StartAsync();
        if (!Interlocked.Exchange(ref rehearsed, true)) _ = Task.Run(() => Handler.Rehearse(settings)); // the first sign-in is then quick
    }

    /// <summary>The device that a store's only guest signed in from; null if there are several guests, or none.</summary>
    public static string? DeviceOfOnlyGuest(string storeFile) => Store.DeviceOfOnlyGuest(storeFile);

    /// <summary>Opens a listener on a port, or on any free one for 0.</summary>
    public static Socket Listen(string host, int port)
    {
        var listener = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        listener.Bind(new IPEndPoint(IPAddress.Parse(host), port));
        listener.Listen();
        return listener;
    }

    /// <summary>Ends all connections. What was answered is on disk already.</summary>
    public async Task StopAsync()
    {
        stopping.Cancel();
        if (host == null) return;
        await host.StopAsync();
        await host.DisposeAsync();
        listener!.Dispose();
        host = null;
    }

    /// <summary>A player's state on the server. Only safe to read while no request is being answered.</summary>
    internal Player Player(long id) => world.Player(id);

    /// <summary>Holds back all replies to an operation until <see cref="Release"/>, as a slow connection would.</summary>
    public void Hold(int module, int operation) => world.HeldReplies.Hold(module, operation);

    public void Release() => world.HeldReplies.Release();

    /// <summary>The ids of the requests whose replies are held back.</summary>
    public int[] HeldBack => world.HeldReplies.Requests;

    public async ValueTask DisposeAsync()
    {
        await StopAsync();
        world.AskStore(open => { open.Dispose(); return true; });
        stopping.Dispose();
    }

    /// <summary>Writes a line to the log, and ignores errors: a full disk must not break off a player's request.</summary>
    static void Log(Action<string> log, string line)
    {
        try
        {
            log(line);
        }
        catch (Exception problem) when (problem is IOException or ObjectDisposedException) { }
    }

    async Task Answer(HttpContext context)
    {
        var request = context.Request;
        if (request.Headers.Origin.Count > 0) // sent by pages in browsers, not by the game
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }
        if (request.Path == "/websocket" && context.WebSockets.IsWebSocketRequest)
        {
            using var socket = await context.WebSockets.AcceptWebSocketAsync();
            await new Connection(world, socket).Run(stopping.Token);
            return;
        }
        var answer = request.Path.StartsWithSegments("/ApiOutside", out var office)
            ? backOffice.Answer(office.Value!.Trim('/'), GameAddress)
            : request.Path.StartsWithSegments("/platform", out var path) ? await AskPlatform(path.Value!.Trim('/'), context)
            : null;
        if (answer == null)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        context.Response.ContentType = "application/json";
        await context.Response.WriteAsync(answer.ToJsonString());
    }

    async Task<JsonNode?> AskPlatform(string path, HttpContext context)
    {
        var request = context.Request;
        var body = new JsonObject();
        foreach (var (key, value) in request.Query) body[key] = value.ToString();
        if (HttpMethods.IsPost(request.Method))
            try
            {
                body = await JsonNode.ParseAsync(request.Body) as JsonObject ?? [];
            }
            catch (JsonException) { }
        try
        {
            var answer =
                platform.Answer(path, body, request.Headers.Authorization.ToString(), request.Headers["Token"].ToString(), out var token);
            if (token != null) context.Response.Headers["Token"] = token;
            return answer;
        }
        catch (Exception fault) when (fault is not SqliteException) // StoreFails has reported that
        {
            settings.Log($"fault in {path}: {fault.GetType().Name} {fault.StackTrace}");
            throw;
        }
    }

    /// <summary>The server ends when its owner says so. Signals to end are left to the program.</summary>
    sealed class OwnersLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
