using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Net.WebSockets;
using Xunit;

namespace Starstack.Server.Tests;

public sealed class ConnectionTests
{
    public static TheoryData<string, string> Nonsense => new()
    {
        { "no JSON", "{\"req_id\":1" },
        { "no object", "[1,2]" },
        { "no data", """{"req_id":1,"proto_mod":1003,"proto_id":1010}""" },
        { "data that is no object", """{"req_id":1,"proto_mod":1003,"proto_id":1010,"proto_data":[]}""" },
        { "a number beyond its type", """{"req_id":1,"proto_mod":99999999999,"proto_id":1010,"proto_data":{}}""" },
        { "deep nesting", new string('[', 100_000) },
        { "too long", """{"req_id":1,"proto_mod":9007,"proto_id":1020,"proto_data":{"key":"a","value":"?"}}""".Replace("?", new string('x', 2 << 20)) },
    };

    [Theory, MemberData(nameof(Nonsense))]
    public async Task Nonsense_ends_only_the_connection_that_sent_it(string what, string text)
    {
        await using var running = await RunningServer.Start();
        await using var other = await running.Visit("other");
        await using var visitor = await running.Visit();
        try
        {
            await visitor.SendText(text);
        }
        catch (WebSocketException) { }
        Assert.True(await visitor.Receive() == null, what);
        Assert.Equal(0, (await other.Ask(1003, 1010)).Code);
        Assert.DoesNotContain(running.Log, line => line.StartsWith("fault"));
    }

    [Fact]
    public async Task A_flood_of_requests_ends_the_connection()
    {
        await using var running = await RunningServer.Start();
        await using var visitor = await running.Visit();
        var sending = Task.Run(async () =>
        {
            for (int i = 0; i < 1_000_000; i++) await visitor.Send(9000, 1010); // more than the sockets can hold
        }, TestContext.Current.CancellationToken);
        int heard = 0;
        while (await visitor.Receive() != null) heard++;
        Assert.InRange(heard, 1000, 999_999);
        await Assert.ThrowsAnyAsync<Exception>(() => sending);
    }

    [Fact]
    public async Task Replies_can_be_held_back()
    {
        await using var running = await RunningServer.Start();
        await using var visitor = await running.Visit();
        running.Server.Hold(1003, 1010);
        await visitor.Send(1003, 1010);
        Assert.True((await visitor.Ask(1010, 1010)).Data.ContainsKey("hero_queue_list"));
        running.Server.Release();
        Assert.True((await visitor.Hear()).Data.ContainsKey("stamina"));
    }

    [Fact]
    public async Task Other_machines_and_web_pages_are_refused()
    {
        await using var running = await RunningServer.Start();
        var outside = NetworkInterface.GetAllNetworkInterfaces().SelectMany(one => one.GetIPProperties().UnicastAddresses)
            .Select(one => one.Address)
            .FirstOrDefault(address => address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(address));
        if (outside != null)
        {
            using var knock = new TcpClient();
            await Assert.ThrowsAsync<SocketException>(() =>
                knock.ConnectAsync(outside, running.Server.Port, TestContext.Current.CancellationToken).AsTask());
        }

        using var page = new ClientWebSocket();
        page.Options.SetRequestHeader("Origin", "http://localhost");
        await Assert.ThrowsAsync<WebSocketException>(() =>
            page.ConnectAsync(new Uri(running.Server.GameAddress), TestContext.Current.CancellationToken));
    }
}
