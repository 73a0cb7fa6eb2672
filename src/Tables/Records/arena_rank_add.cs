namespace Starstack.Tables;

/// <summary>Extra reward for places in the ranking. Rows 1 to 3 are for places 1 to 3, the others for ranges of places.</summary>
public sealed class arena_rank_add : Table<arena_rank_add>
{
    [Entries(2)] public int[] rank = []; // [first, last]
    public int tier_reward_add; // ten-thousandths
}
