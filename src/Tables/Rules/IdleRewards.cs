namespace Starstack.Tables;

/// <summary>What the cats earn while nobody looks.</summary>
public static class IdleRewards
{
    /// <summary>The earnings of so many seconds, paid in whole periods, by the highest level passed.</summary>
    public static List<itemInfo> Earned(level? passed, long seconds, int period) =>
        passed == null ? [] : Goods.Merged(Goods.Of(passed.afk_base_reward, Goods.Capped(seconds / period)));
}
