namespace Starstack;

/// <summary>For tests in all projects that measure allocations.</summary>
static class Memory
{
    /// <summary>Returns the bytes allocated by a hundred runs: the least of three tries, since the runtime allocates as well.</summary>
    public static long AllocatedBy(Action work)
    {
        work(); // makes what the next runs reuse
        return Enumerable.Range(0, 3).Min(_ =>
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 100; i++) work();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
    }
}
