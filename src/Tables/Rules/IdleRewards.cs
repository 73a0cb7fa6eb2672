namespace Starstack.Tables;

/// <summary>What the cats earn by themselves.</summary>
public static class IdleRewards
{
    /// <summary>The `use_effect` of items that hold some minutes of earnings.</summary>
    public const int Effect = 61;

    /// <summary>The earnings of this many seconds, paid in whole periods, for the highest level passed.</summary>
    /// <param name="card">The part that the month card adds.</param>
    /// <param name="research">What research adds to an item each minute.</param>
    public static List<itemInfo> Earned(level? passed, long seconds, int period, float card = 0, Func<int, float>? research = null) =>
        passed == null ? [] : Goods.Merged(passed.afk_base_reward.Items().Select(each =>
            new itemInfo(each.id,
                Goods.Rounded(((1.0 + card) * each.num + (research?.Invoke(each.id) ?? 0) * period / 60) * (seconds / period)))));

    /// <summary>The earnings per minute that players read. Only periods of 10, 20, 30 or 60 seconds count.</summary>
    /// <param name="amount">The earnings of one period.</param>
    /// <param name="card">The part that the month card adds.</param>
    /// <param name="research">What research adds to each minute.</param>
    public static int PerMinute(int amount, int period, float card, float research)
    {
        int periods = period is 10 or 20 or 30 or 60 ? 60 / period : 0;
        return Goods.Rounded((1 + card) * (periods * amount) + research);
    }
}
