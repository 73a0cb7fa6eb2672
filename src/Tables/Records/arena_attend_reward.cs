namespace Starstack.Tables;

/// <summary>Rewards for the number of matches in a season.</summary>
public sealed class arena_attend_reward : Table<arena_attend_reward>
{
    [Needed] public int number;
    [Items, Needed] public int[][] reward = [];
    public string icon = ""; // unused
}
