namespace Starstack.Tables;

/// <summary>One row per day of the seven-day login event.</summary>
public sealed class seven_login : Table<seven_login>
{
    // the day's reward; days 1 to 6 show the first pair, day 7 shows every pair in its three prepared cells
    public int[][] reward = [];
}
