namespace Starstack.Tables;

/// <summary>Ranks of the arena, and what its settlements pay. Ranks are in the order of their points.</summary>
public static class ArenaRanks
{
    /// <summary>The rank of a score and the next one, which the highest rank lacks. A score below the lowest rank is in it, too.</summary>
    public static (arena_tier? Rank, arena_tier? Next) Of(IReadOnlyList<arena_tier> ranks, int points)
    {
        int next = 1;
        while (next < ranks.Count && ranks[next].integral <= points) next++;
        return (ranks.ElementAtOrDefault(next - 1), ranks.ElementAtOrDefault(next));
    }

    /// <summary>How many points a score is into its rank, of how many the next one takes; null in the highest.</summary>
    public static (int Points, int Needed)? Progress(IReadOnlyList<arena_tier> ranks, int points) =>
        Of(ranks, points) is ({ } rank, { } next) ? (points - rank.integral, next.integral - rank.integral) : null;

    /// <summary>What a place in the ranking adds: the first three have a row each, the others share rows. Null without a place.</summary>
    public static arena_rank_add? Bonus(IReadOnlyList<arena_rank_add> rows, int place) => place <= 3
        ? rows.FirstOrDefault(row => row.id == place)
        : rows.Skip(3).FirstOrDefault(row => row.rank.At(0) <= place && place <= row.rank.At(1));

    /// <summary>A day's or a week's reward of a rank, with what the place adds.</summary>
    public static List<itemInfo> Settlement(int[][] reward, arena_rank_add? bonus) => Goods.AtRate(reward, 10000 + (bonus?.tier_reward_add ?? 0));
}
