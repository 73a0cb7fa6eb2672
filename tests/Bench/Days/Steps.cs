namespace Starstack.Bench.Days;

static class Steps
{
    /// <summary>
    /// Takes a step for the first candidate that it works for, again and again until it works for none. Each step may change the
    /// order, so it is read again every time.
    /// </summary>
    /// <param name="most">Stops after this many.</param>
    public static void Repeat<T>(Func<IEnumerable<T>> order, Func<T, bool> step, int most)
    {
        for (int taken = 0; taken < most; taken++)
            if (!order().Any(step)) return;
    }
}
