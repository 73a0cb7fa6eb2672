using Starstack.Server.Tests;

namespace Starstack.Bench;

/// <summary>How fast the local server answers a game.</summary>
static class ServerFigures
{
    public static void Measure() => MeasureAsync().GetAwaiter().GetResult();

    static async Task MeasureAsync()
    {
        await using var running = await RunningServer.Start();
        await using var visitor = await running.Visit();
        const int requests = 1000;
        for (int i = 0; i < 20; i++) await ServerBench.MeasureBurst(visitor);
        var burst = await ServerBench.MeasureBurst(visitor);
        await ServerBench.MeasureMixed(visitor, requests);
        var mixed = await ServerBench.MeasureMixed(visitor, requests);
        Console.WriteLine($"the {ServerBench.Burst.Length} requests of a sign-in: {burst.TotalMilliseconds:0.0} ms; {requests} mixed requests of a game in play, one after the other: {mixed.TotalMilliseconds:0} ms");
    }
}
