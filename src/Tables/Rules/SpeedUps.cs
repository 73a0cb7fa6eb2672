namespace Starstack.Tables;

/// <summary>Hourglasses that shorten research.</summary>
public static class SpeedUps
{
    /// <summary>The row of <see cref="sundry"/> that lists them, from the shortest.</summary>
    public const int Row = 606;

    /// <summary>
    /// Which hourglasses to use for this many seconds of research: long ones first, and at the end one that is too long, if
    /// need be.
    /// </summary>
    /// <param name="sorts">Items and their seconds, from the shortest.</param>
    /// <returns>The items, and the seconds that are wasted.</returns>
    public static (List<itemInfo> Items, int Wasted) Choose(int seconds, IReadOnlyList<(int Id, int Seconds)> sorts, Func<int, int> owned)
    {
        var chosen = new List<itemInfo>();
        foreach (var (id, each) in sorts.Reverse())
        {
            int count = Math.Min(owned(id), seconds / each);
            if (count > 0) chosen.Add(new(id, count));
            seconds -= count * each;
        }
        if (seconds <= 0) return (chosen, 0);
        var last = sorts.FirstOrDefault(sort =>
            sort.Seconds > seconds && owned(sort.Id) > chosen.Where(entry => entry.id == sort.Id).Sum(entry => entry.num));
        if (last.Id == 0) return (chosen, 0);
        chosen.Add(new(last.Id, 1));
        return (chosen, last.Seconds - seconds);
    }
}
