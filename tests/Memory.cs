namespace Starstack;

/// <summary>For tests of all projects that watch what is allocated.</summary>
static class Memory
{
    /// <summary>
    /// The bytes that a hundred runs allocate. The runtime may allocate once for itself, the work would each time: the least
    /// of three tries counts.
    /// </summary>
    public static long AllocatedBy(Action work)
    {
        work(); // which makes what the next runs use again
        return Enumerable.Range(0, 3).Min(_ =>
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 100; i++) work();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
    }
}
