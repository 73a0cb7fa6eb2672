namespace Starstack.Tables;

/// <summary>Lists of things to get or to pay. Tables write them as [item, count] pairs.</summary>
public static class Goods
{
    public const int Diamonds = 21001, Gold = 21002, TeamExperience = 21003, Stamina = 21011, BlessingPoints = 21012,
        Stone = 21021, Wood = 21022, Iron = 21023, RingMedals = 21024, HeroExperience = 22001, UniversalSoul = 22003,
        RefiningCrystal = 22013;

    /// <summary>What a table lists, this many times.</summary>
    public static List<itemInfo> Of(int[][] pairs, int times = 1) =>
        [.. pairs.Select(pair => new itemInfo(pair[0], Capped((long)pair[1] * times)))];

    /// <summary>What a table lists, times a rate in ten-thousandths. Each count is rounded.</summary>
    public static List<itemInfo> AtRate(int[][] pairs, long rate) =>
        [.. pairs.Items().Select(item => new itemInfo(item.id, Rounded((double)item.num * rate / 10000)))];

    /// <summary>Merges the entries of each item, in the order of their first mention; zeros are left out.</summary>
    public static List<itemInfo> Merged(IEnumerable<itemInfo> goods)
    {
        var sums = new OrderedDictionary<int, long>();
        foreach (var entry in goods) sums[entry.id] = sums.GetValueOrDefault(entry.id) + entry.num;
        return [.. sums.Where(sum => sum.Value != 0).Select(sum => new itemInfo(sum.Key, Capped(sum.Value)))];
    }

    /// <summary>Rounds to the nearest whole number; halves round away from zero, as in every count that players see.</summary>
    public static int Rounded(double value) => Capped((long)Math.Round(value, MidpointRounding.AwayFromZero));

    /// <summary>Limits a count to the largest number that the wire can hold.</summary>
    public static int Capped(long count) => (int)Math.Clamp(count, -int.MaxValue, int.MaxValue);
}
