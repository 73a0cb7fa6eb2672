using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;

namespace Starstack.Game.Tests;

/// <summary>The other end of the wire, as a test wants it: hears everything, and answers only as told.</summary>
public sealed class Peer : IDisposable
{
    readonly int port = FreePort();
    readonly List<string> frames = [];
    readonly List<Request> posts = [];
    HttpListener listener = null!;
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
        SpinWait.SpinUntil(() => socket != null, 5000); // the game may be connected a moment before
        socket!.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default).GetAwaiter().GetResult();
    }

    public void Say(int module, int operation, string data = "{}", int id = 0, int error = 0) =>
        Say($$"""{"req_id":{{id}},"proto_mod":{{module}},"proto_id":{{operation}},"error_code":{{error}},"proto_data":{{data}}}""");

    /// <summary>Listens, as a server does that has just started.</summary>
    public void Open()
    {
        listener = new HttpListener();
        listener.Prefixes.Add(WebAddress);
        listener.Start();
        _ = Listen(listener);
    }

    /// <summary>Ends the connection.</summary>
    public void Drop()
    {
        SpinWait.SpinUntil(() => socket != null, 5000);
        socket!.CloseOutputAsync(WebSocketCloseStatus.EndpointUnavailable, null, default).GetAwaiter().GetResult();
    }

    /// <summary>Breaks everything off, and nobody gets in any more.</summary>
    public void Close() => listener.Close();

    public void Dispose() => Close();

    async Task Listen(HttpListener from)
    {
        try
        {
            while (true)
            {
                var context = await from.GetContextAsync();
                _ = context.Request.IsWebSocketRequest ? Hear(context) : Reply(context);
            }
        }
        catch (Exception closed) when (closed is HttpListenerException or ObjectDisposedException) { }
    }

    async Task Hear(HttpListenerContext context)
    {
        var here = socket = (await context.AcceptWebSocketAsync(null)).WebSocket;
        var part = new byte[1 << 16];
        try
        {
            while (await here.ReceiveAsync(part, default) is { MessageType: WebSocketMessageType.Text } read)
                lock (frames) frames.Add(Encoding.UTF8.GetString(part, 0, read.Count));
        }
        catch (WebSocketException) { }
    }

    async Task Reply(HttpListenerContext context)
    {
        using var reader = new StreamReader(context.Request.InputStream);
        var body = await reader.ReadToEndAsync();
        var request = new Request(context.Request.Url!.Segments[^1], body.Length > 0 ? JsonNode.Parse(body) : null,
            context.Request.Headers["Authorization"], context.Request.Headers["Token"]);
        lock (posts) posts.Add(request);
        var answer = Answer(request)?.Split("\n\n");
        if (answer == null) context.Response.StatusCode = 500;
        if (answer is [_, var token]) context.Response.Headers["Token"] = token;
        context.Response.Close(Encoding.UTF8.GetBytes(answer?[0] ?? ""), false);
    }

    static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
