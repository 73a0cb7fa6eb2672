using System.Globalization;

namespace Starstack.Server;

/// <summary>What time it is where the players live. Days and weeks are counted from the year 1 on.</summary>
sealed class Calendar(TimeProvider clock, Store store)
{
    /// <summary>Seconds in a day.</summary>
    public const int Day = 24 * 3600;
    const int DaysOfWeek = 7;

    /// <summary>Under this name the store keeps for player 0, who is nobody, how many days developers have skipped.</summary>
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

    /// <summary>The first day of the week behind that of a day.</summary>
    public static int NextWeek(int day) => (WeekOf(day) + 1) * DaysOfWeek;

    /// <summary>For developers: a later day begins now, and stays when the server starts again.</summary>
    public void Skip(int days) => store.Write([(0, Skipped, $"{skipped += days}")]);
}
