using System.Diagnostics;

namespace Starstack.Bench;

/// <summary>How long one call takes, over many calls.</summary>
/// <param name="Allocated">Bytes for each call.</param>
readonly record struct Timing(double Median, double Slowest, double Allocated)
{
    /// <summary>Calls until the code is compiled for speed and caches are full, then measures.</summary>
    /// <returns>Milliseconds at the median and at the 99th percentile.</returns>
    public static Timing Of(Action call, int times = 1000, int warmUp = 600)
    {
        for (int i = 0; i < warmUp; i++) call();
        // Compiling goes on beside the first calls; it must not count.
        Thread.Sleep(300);
        for (int i = 0; i < warmUp / 4; i++) call();
        var laps = new double[times];
        GC.Collect();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times; i++)
        {
            long start = Stopwatch.GetTimestamp();
            call();
            laps[i] = (Stopwatch.GetTimestamp() - start) * 1000.0 / Stopwatch.Frequency;
        }
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        Array.Sort(laps);
        return new Timing(laps[times / 2], laps[times * 99 / 100], allocated / (double)times);
    }
}
