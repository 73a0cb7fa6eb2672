using System.Net;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace Starstack.Game.Tests;

/// <summary>The other end of the wire, as a test wants it: hears everything, and answers only as told.</summary>
public sealed class Peer : IDisposable
{
    readonly List<string> frames = [];
    readonly List<Request> posts = [];
    WebApplication host = null!;
    int port;
    volatile WebSocket? socket;

    /// <summary>What came over HTTP: the last part of the address, the body, and the headers that sign it.</summary>
    public sealed record Request(string Path, JsonNode? Body, string? Authorization, string? Token);

    public Peer() => Open();

    public string GameAddress => $"ws://127.0.0.1:{port}/websocket";
    public string WebAddress => $"http://127.0.0.1:{port}/";

    /// <summary>Answers a request over HTTP; null fails it. A text after a blank line is sent back as the header "Token".</summary>
    public Func<Request, string?> Answer { get; set; } = _ => null;

    public List<JsonNode> Frames
    {
        get
        {
            lock (frames) return [.. frames.Select(text => JsonNode.Parse(text)!)];
        }
    }

    public List<Request> Posts(string path)
    {
        lock (posts) return [.. posts.Where(post => post.Path == path)];
    }

    public void Say(string text)
    {
        SpinWait.SpinUntil(() => socket != null, 5000); // the game may see the connection a moment earlier
        socket!.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default).GetAwaiter().GetResult();
    }

    public void Say(int module, int operation, string data = "{}", int id = 0, int error = 0) =>
        Say($$"""{"req_id":{{id}},"proto_mod":{{module}},"proto_id":{{operation}},"error_code":{{error}},"proto_data":{{data}}}""");

    /// <summary>Listens like a server that has just started: on any free port at first, later on the same one.</summary>
    public void Open()
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options => options.Listen(IPAddress.Loopback, port));
        host = builder.Build();
        host.UseWebSockets();
        host.Run(context => context.WebSockets.IsWebSocketRequest ? Hear(context) : Reply(context));
        host.StartAsync().GetAwaiter().GetResult();
        port = new Uri(host.Urls.First()).Port;
    }

    /// <summary>Ends the connection, unless the game has. The next message or drop waits for a new one.</summary>
    public void Drop()
    {
        SpinWait.SpinUntil(() => socket != null, 5000);
        try
        {
            Interlocked.Exchange(ref socket, null)!.CloseOutputAsync(WebSocketCloseStatus.EndpointUnavailable, null, default)
                .GetAwaiter().GetResult();
        }
        catch (OperationCanceledException) { } // the game was quicker
    }

    /// <summary>Ends all connections, and accepts no new ones.</summary>
    public void Close()
    {
        host.StopAsync(new CancellationToken(canceled: true)).GetAwaiter().GetResult();
        host.DisposeAsync().AsTask().GetAwaiter().GetResult();
    }

    public void Dispose() => Close();

    async Task Hear(HttpContext context)
    {
        var here = socket = await context.WebSockets.AcceptWebSocketAsync();
        var part = new byte[1 << 16];
        try
        {
            while (await here.ReceiveAsync(part, context.RequestAborted) is { MessageType: WebSocketMessageType.Text } read)
                lock (frames) frames.Add(Encoding.UTF8.GetString(part, 0, read.Count));
        }
        catch (Exception broken) when (broken is WebSocketException or OperationCanceledException) { }
    }

    async Task Reply(HttpContext context)
    {
        using var reader = new StreamReader(context.Request.Body);
        var body = await reader.ReadToEndAsync();
        var request = new Request(context.Request.Path.Value!.Split('/')[^1], body.Length > 0 ? JsonNode.Parse(body) : null,
            context.Request.Headers.Authorization, context.Request.Headers["Token"]);
        lock (posts) posts.Add(request);
        var answer = Answer(request)?.Split("\n\n");
        if (answer == null) context.Response.StatusCode = 500;
        if (answer is [_, var token]) context.Response.Headers["Token"] = token;
        await context.Response.WriteAsync(answer?[0] ?? "");
    }
}
