namespace Starstack.Tables;

/// <summary>Where heroes stand before a fight: 28 places in four rows of seven, the first row in front.</summary>
public static class HeroPositionRule
{
    public const int Places = 28;

    /// <summary>Only this many places of a zone are considered. So far none has more.</summary>
    const int Choice = 4;

    /// <summary>The places of each zone, counted from 1: the middle of the four rows, then their sides.</summary>
    public static readonly int[][] Zones =
        [[3, 4, 5], [10, 11, 12], [17, 18, 19], [24, 25, 26], [1, 2, 6, 7], [8, 9, 13, 14], [15, 16, 20, 21], [22, 23, 27, 28]];

    /// <summary>The zones that a hero likes, in its order, and then all others.</summary>
    public static IEnumerable<int> Liked(int[] rows) =>
        rows.Concat(rows.Select(row => row + 4)).Concat(Enumerable.Range(1, Zones.Length))
            .Where(zone => zone >= 1 && zone <= Zones.Length).Distinct();

    /// <summary>A place, from 0, for each hero of a line-up. Heroes with one keep it, newcomers get a free one.</summary>
    /// <param name="draw">A random number below a count.</param>
    public static Dictionary<int, int> Place(TableSet tables, IEnumerable<int> lineUp,
        IReadOnlyDictionary<int, int> kept, Func<int, int> draw)
    {
        int[] heroes = [.. lineUp.Where(id => tables.Get<cat>(id) != null).Distinct()];
        var places = new Dictionary<int, int>();
        foreach (int hero in heroes)
            if (kept.TryGetValue(hero, out int place) && place is >= 0 and < Places && !places.ContainsValue(place)) places[hero] = place;
        foreach (int hero in heroes.Where(hero => !places.ContainsKey(hero)))
        {
            var free = Liked(tables.Get<cat>(hero)!.position_recommend).Select(Free).First(zone => zone.Length > 0);
            places[hero] = free[draw(free.Length)];
        }
        return places;

        int[] Free(int zone) => [.. Zones[zone - 1].Select(place => place - 1).Where(place => !places.ContainsValue(place)).Take(Choice)];
    }
}
