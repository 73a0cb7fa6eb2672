namespace Starstack.Tables;

/// <summary>Rewards for a number of challenges fought.</summary>
public sealed class arena_attend_reward : Table<arena_attend_reward>
{
    public int number; // challenges needed: the reward becomes claimable when the player's challenge count reaches it
    [Items] public int[][] reward = []; // reward
    public string icon = ""; // unused
}
