namespace Starstack.Bench.Days;

static class Steps
{
    /// <summary>
    /// Takes a step for the first one that it works for, again and again until it works for nobody. Each step may change whose turn
    /// it is, so the order is asked for anew.
    /// </summary>
    /// <param name="most">Stops after this many.</param>
    public static void Repeat<T>(Func<IEnumerable<T>> order, Func<T, bool> step, int most)
    {
        for (int taken = 0; taken < most; taken++)
            if (!order().Any(step)) return;
    }
}
