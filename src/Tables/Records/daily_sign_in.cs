namespace Starstack.Tables;

/// <summary>The daily calendar, days 1 to 7.</summary>
public sealed class daily_sign_in : Table<daily_sign_in>
{
    [Items, Needed] public int[][] reward = [];
    public int des; // unused
}
