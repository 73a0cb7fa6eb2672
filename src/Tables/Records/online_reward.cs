namespace Starstack.Tables;

/// <summary>Rewards for accumulated online time.</summary>
public sealed class online_reward : Table<online_reward>
{
    public int need_time; // accumulated online time needed; rows ascend by need_time
    [Items] public int[][] reward = []; // all pairs are granted on collection
}
