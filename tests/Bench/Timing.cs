using System.Diagnostics;
using System.Runtime;

namespace Starstack.Bench;

/// <summary>How long one call takes, over many calls.</summary>
/// <param name="Allocated">Bytes for each call.</param>
readonly record struct Timing(double Median, double Slowest, double Allocated)
{
    /// <summary>Calls until the code is compiled for speed and caches are full, then measures.</summary>
    /// <returns>Milliseconds at the median and at the 99th percentile.</returns>
    public static Timing Of(Action call, int times = 1000, int warmUp = 600)
    {
        // Code is recompiled for speed in the background.
        long compiled;
        do
        {
            compiled = JitInfo.GetCompiledMethodCount();
            for (int i = 0; i < warmUp; i++) call();
            Thread.Sleep(200);
        }
        while (JitInfo.GetCompiledMethodCount() > compiled);
        GC.Collect();
        return new Laps(times).Run(call, times).Timing;
    }
}

/// <summary>Calls measured one by one, without what comes between them.</summary>
sealed class Laps(int most)
{
    readonly List<double> taken = new(most);
    long allocated;

    public Laps Run(Action call, int times)
    {
        for (int i = 0; i < times; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            call();
            taken.Add((Stopwatch.GetTimestamp() - start) * 1000.0 / Stopwatch.Frequency);
            allocated += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return this;
    }

    public Timing Timing
    {
        get
        {
            var sorted = taken.Order().ToArray();
            return new Timing(sorted[sorted.Length / 2], sorted[sorted.Length * 99 / 100], allocated / (double)sorted.Length);
        }
    }
}
