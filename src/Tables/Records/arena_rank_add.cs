namespace Starstack.Tables;

/// <summary>The settlement bonus by ranking position.</summary>
public sealed class arena_rank_add : Table<arena_rank_add>
{
    public int[] rank = []; // [first, last]: the positions the row covers, both included (rows with ids from 4 on)
    public int tier_reward_add; // bonus in ten-thousandths on the tier's daily and weekly rewards
}
