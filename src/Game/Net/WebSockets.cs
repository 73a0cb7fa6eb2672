using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// One connection to the game server. It works in the background and reports on the main thread, in a later frame of the
/// game. Once let go, it reports nothing more.
/// </summary>
public sealed class WebSockets
{
    /// <summary>The server's frames are small; a longer one ends the connection.</summary>
    const int LongestFrame = 16 << 20;

    /// <summary>A server that takes longer to connect is as good as none.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    readonly ClientWebSocket socket = new() { Options = { Proxy = null } };
    readonly CancellationTokenSource ending = new();
    readonly Channel<string> outgoing = Channel.CreateUnbounded<string>();
    readonly Stage stage = Stage.Current;
    volatile bool released;

    public Action? onOpen, onClose, onError;
    public Action<string>? onData;

    public bool IsOpen { get; private set; }

    public void Init(string url) => _ = Run(url);

    /// <summary>Hands a frame to the connection; false when it isn't open.</summary>
    public bool Send(string text) => IsOpen && outgoing.Writer.TryWrite(text);

    /// <summary>Lets the connection go: closes it, and reports nothing more.</summary>
    public void Destroy()
    {
        released = true;
        IsOpen = false;
        outgoing.Writer.TryComplete();
        ending.CancelAfter(TimeSpan.FromSeconds(1));
    }

    async Task Run(string url)
    {
        Exception? failure = null;
        try
        {
            using (var connecting = CancellationTokenSource.CreateLinkedTokenSource(ending.Token))
            {
                connecting.CancelAfter(Patience);
                await socket.ConnectAsync(new Uri(url), connecting.Token).ConfigureAwait(false);
            }
            Report(() =>
            {
                IsOpen = true;
                onOpen?.Invoke();
            });
            var writing = Write();
            await Read().ConfigureAwait(false);
            outgoing.Writer.TryComplete();
            await writing.ConfigureAwait(false);
        }
        catch (Exception error) when (error
            is WebSocketException or OperationCanceledException or UriFormatException or ArgumentException or IOException)
        {
            failure = error;
        }
        finally
        {
            socket.Dispose();
        }
        Report(() =>
        {
            IsOpen = false;
            (failure == null ? onClose : onError)?.Invoke();
        });
    }

    async Task Read()
    {
        var buffer = new byte[16 << 10];
        using var frame = new MemoryStream();
        while (true)
        {
            var part = await socket.ReceiveAsync(buffer, ending.Token).ConfigureAwait(false);
            if (part.MessageType == WebSocketMessageType.Close) return;
            frame.Write(buffer, 0, part.Count);
            if (frame.Length > LongestFrame) throw new IOException("the server sent a frame that is too long");
            if (!part.EndOfMessage) continue;
            if (part.MessageType == WebSocketMessageType.Text)
            {
                var text = Encoding.UTF8.GetString(frame.GetBuffer(), 0, (int)frame.Length);
                Report(() => onData?.Invoke(text));
            }
            frame.SetLength(0);
        }
    }

    async Task Write()
    {
        await foreach (var text in outgoing.Reader.ReadAllAsync(ending.Token).ConfigureAwait(false))
            await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, ending.Token).ConfigureAwait(false);
        if (socket.State == WebSocketState.Open)
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, ending.Token).ConfigureAwait(false);
    }

    void Report(Action news) => stage.Post(() =>
    {
        if (!released) news();
    });
}
