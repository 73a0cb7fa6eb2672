namespace Starstack.Tables;

/// <summary>Daily rewards for time spent in the game.</summary>
public sealed class online_reward : Table<online_reward>
{
    [Needed] public int need_time; // seconds played that day
    [Items, Needed] public int[][] reward = [];
}
