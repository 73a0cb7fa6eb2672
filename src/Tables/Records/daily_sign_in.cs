namespace Starstack.Tables;

/// <summary>One row per day of the seven-slot daily calendar.</summary>
public sealed class daily_sign_in : Table<daily_sign_in>
{
    public int[][] reward = []; // the day's reward; the cells of days 1 to 6 show the first pair
    public int des; // unused
}
