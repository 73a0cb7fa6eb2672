using System.Diagnostics;
using System.Net.WebSockets;
using System.Threading.Channels;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// One game at the other end of a socket. Its requests are answered in order. A game that sends nonsense, too much or
/// too fast, or that doesn't read, only loses its connection.
/// </summary>
sealed class Connection(World world, WebSocket socket)
{
    const int LongestFrame = 1 << 20, MostWaiting = 256, MostUnread = 10000;

    /// <summary>This many requests at once, and this many a second after that.</summary>
    const double Burst = 5000, PerSecond = 1000;

    readonly Channel<byte[]> outgoing = Channel.CreateBounded<byte[]>(MostUnread);

    /// <summary>Requests from before the sign-in: a game that has just reconnected sends some.</summary>
    readonly List<Call> waiting = [];
    Player? player;
    double allowance = Burst;
    long measured = Stopwatch.GetTimestamp();

    /// <summary>The day that the game shows, and its last heartbeat.</summary>
    public int Day { get; set; }
    public long Beat { get; set; }

    /// <summary>Whether the game has signed in, but hasn't shown yet whether it starts or reconnects.</summary>
    public bool Fresh { get; set; }

    public async Task Run(CancellationToken stopping)
    {
        using var leaving = CancellationTokenSource.CreateLinkedTokenSource(stopping);
        var sending = Send(leaving);
        try
        {
            while (await Receive(leaving.Token) is { } text && Frame.Read(text) is { } call && Allowed() && Take(call)) { }
        }
        catch (Exception gone) when (gone is WebSocketException or OperationCanceledException or IOException) { }
        finally
        {
            if (player != null) world.Leave(this, player);
            outgoing.Writer.TryComplete();
            await sending;
        }
    }

    /// <summary>Sends a frame after all earlier ones.</summary>
    public void Post(byte[] frame)
    {
        if (!outgoing.Writer.TryWrite(frame)) outgoing.Writer.TryComplete();
    }

    /// <summary>Tells the game that its player has signed in elsewhere, and closes the connection.</summary>
    public void GiveWay()
    {
        const int takenOver = 3;
        Post(Frame.Push(Protocol.GameWay.proto_mod, Protocol.GameWay.gate_kickout, new GameWayGateInfo { type = takenOver }));
        End();
    }

    /// <summary>Closes the connection after what was posted.</summary>
    public void End() => outgoing.Writer.TryComplete();

    bool Take(Call call)
    {
        if (call.Is(Protocol.User.proto_mod, Protocol.User.login)) SignIn(call);
        else if (player != null) world.Serve(this, player, call);
        else if (call.Is(Protocol.GameWay.proto_mod, Protocol.GameWay.heart)) Post(Frame.Reply(call, new Heartbeat(world.Calendar.Now)));
        else waiting.Add(call);
        return waiting.Count <= MostWaiting;
    }

    void SignIn(Call call)
    {
        if (world.SignIn(this, call) is not { } who) return;
        if (player != null && player != who) world.Leave(this, player);
        player = who;
        foreach (var earlier in waiting) world.Serve(this, player, earlier);
        waiting.Clear();
    }

    bool Allowed()
    {
        allowance = Math.Min(Burst, allowance + Stopwatch.GetElapsedTime(measured).TotalSeconds * PerSecond) - 1;
        measured = Stopwatch.GetTimestamp();
        return allowance >= 0;
    }

    /// <summary>Receives one whole frame; null at the end, or if it is too long or isn't text.</summary>
    async Task<ReadOnlyMemory<byte>?> Receive(CancellationToken stopping)
    {
        var text = new MemoryStream();
        var part = new byte[16 << 10];
        while (true)
        {
            var read = await socket.ReceiveAsync(part.AsMemory(), stopping);
            if (read.MessageType != WebSocketMessageType.Text || text.Length + read.Count > LongestFrame) return null;
            text.Write(part, 0, read.Count);
            if (read.EndOfMessage) return text.GetBuffer().AsMemory(0, (int)text.Length);
        }
    }

    /// <summary>Sends frames up to the last, then says goodbye and gives the other side a moment to notice.</summary>
    async Task Send(CancellationTokenSource leaving)
    {
        using var patience = new CancellationTokenSource();
        try
        {
            await foreach (var frame in outgoing.Reader.ReadAllAsync())
            {
                patience.CancelAfter(TimeSpan.FromSeconds(10));
                await socket.SendAsync(frame, WebSocketMessageType.Text, true, patience.Token);
                patience.CancelAfter(Timeout.Infinite); // a quiet player isn't a slow one
            }
            patience.CancelAfter(TimeSpan.FromSeconds(1));
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, patience.Token);
        }
        catch (Exception gone) when (gone is WebSocketException or OperationCanceledException or IOException or ObjectDisposedException)
        {
            outgoing.Writer.TryComplete();
        }
        leaving.CancelAfter(TimeSpan.FromSeconds(1));
    }
}
