namespace Starstack.Tables;

/// <summary>Hourglasses that shorten work.</summary>
public static class SpeedUps
{
    /// <summary>The row of <see cref="sundry"/> that lists them, from the shortest.</summary>
    public const int Row = 606;

    /// <summary>
    /// What it takes to end work of so many seconds: long ones first, and in the end one that is too long, if need be. If all that
    /// there are don't suffice, it's all of them.
    /// </summary>
    /// <param name="sorts">Items and their seconds, from the shortest.</param>
    /// <returns>The items, and the seconds that they save too much.</returns>
    public static (List<itemInfo> Items, int Wasted) Choose(int seconds, IReadOnlyList<(int Id, int Seconds)> sorts, Func<int, int> owned)
    {
        var counts = new int[sorts.Count];
        for (int i = sorts.Count - 1; i >= 0; i--) Take(i, Math.Min(owned(sorts[i].Id), seconds / sorts[i].Seconds));
        // Whatever is left over now is longer than the rest of the work. It may do that of shorter ones, too.
        int longer = seconds > 0 ? Enumerable.Range(0, sorts.Count).FirstOrDefault(i => owned(sorts[i].Id) > counts[i], -1) : -1;
        if (longer >= 0) Take(longer, 1);
        for (int i = longer - 1; i >= 0; i--) Take(i, -Math.Min(counts[i], -seconds / sorts[i].Seconds));
        return ([.. sorts.Select((sort, i) => new itemInfo(sort.Id, counts[i])).Where(entry => entry.num > 0)], Math.Max(0, -seconds));

        void Take(int sort, int count)
        {
            counts[sort] += count;
            seconds -= count * sorts[sort].Seconds;
        }
    }
}
