using System.Globalization;

namespace Starstack.Server;

/// <summary>The players' local time. Days and weeks are counted from the year 1.</summary>
sealed class Calendar(TimeProvider clock, Store store)
{
    /// <summary>Seconds in a day.</summary>
    public const int Day = 24 * 3600;
    const int DaysOfWeek = 7;

    /// <summary>The store keeps the days that developers have skipped under this name, for player 0, who doesn't exist.</summary>
    const string Skipped = "SkippedDays";

    int skipped = int.Parse(store.Features(0).GetValueOrDefault(Skipped, "0"), CultureInfo.InvariantCulture);

    /// <summary>Seconds since 1970.</summary>
    public long Now => clock.GetUtcNow().ToUnixTimeSeconds();

    public int Today => DateOnly.FromDateTime(clock.GetLocalNow().DateTime).DayNumber + skipped;

    /// <summary>Seconds until the next day begins.</summary>
    public int UntilTomorrow => Day - (int)clock.GetLocalNow().TimeOfDay.TotalSeconds;

    /// <summary>Seconds until the next Monday begins.</summary>
    public int UntilNextWeek => UntilTomorrow + (NextWeek(Today) - Today - 1) * Day;

    /// <summary>The week of a day. Day 0 was a Monday.</summary>
    public static int WeekOf(int day) => day / DaysOfWeek;

    /// <summary>The Monday after a day.</summary>
    public static int NextWeek(int day) => (WeekOf(day) + 1) * DaysOfWeek;

    /// <summary>For developers: skips days. They stay skipped when the server restarts.</summary>
    public void Skip(int days) => store.Write([(0, Skipped, $"{skipped += days}")]);
}
