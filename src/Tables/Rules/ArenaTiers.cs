namespace Starstack.Tables;

/// <summary>Tiers of the arena, and what its settlements pay. Tiers are in the order of their points.</summary>
public static class ArenaTiers
{
    /// <summary>The tier of a score and the next one, which the highest tier lacks. A score below the lowest tier is in it, too.</summary>
    public static (arena_tier? Tier, arena_tier? Next) Of(IReadOnlyList<arena_tier> tiers, int points)
    {
        int next = 1;
        while (next < tiers.Count && tiers[next].integral <= points) next++;
        return (tiers.ElementAtOrDefault(next - 1), tiers.ElementAtOrDefault(next));
    }

    /// <summary>
    /// How many points a score is above the start of its tier, and how many lead from there to the next; null in the highest.
    /// </summary>
    public static (int Points, int Needed)? Progress(IReadOnlyList<arena_tier> tiers, int points) =>
        Of(tiers, points) is ({ } tier, { } next) ? (points - tier.integral, next.integral - tier.integral) : null;

    /// <summary>What a place in the ranking adds: the first three have a row each, the others share rows. Null without a place.</summary>
    public static arena_rank_add? Bonus(IReadOnlyList<arena_rank_add> rows, int place) => place <= 3
        ? rows.FirstOrDefault(row => row.id == place)
        : rows.Skip(3).FirstOrDefault(row => row.rank.At(0) <= place && place <= row.rank.At(1));

    /// <summary>A day's or a week's reward of a tier, with what the place adds.</summary>
    public static List<itemInfo> Settlement(int[][] reward, arena_rank_add? bonus) =>
        Goods.AtRate(reward, 10000 + (bonus?.tier_reward_add ?? 0));
}
