namespace Starstack.Tables;

/// <summary>Levels of the campaign: what they pay and when they can be played.</summary>
public static class LevelRewards
{
    /// <summary>The row of <see cref="level_reward"/> for a level at a difficulty; 0 counts as 1.</summary>
    public static int Row(int level, int difficulty) => level * 10 + Math.Max(1, difficulty);

    /// <summary>What every pass pays.</summary>
    public static List<itemInfo> Pass(level level, level_reward reward)
    {
        var extra = reward.base_reward.Select(pair =>
            new itemInfo(pair[0], Goods.Rounded(reward.extra_reward / 10000.0 * level.round_number * pair[1])));
        return Goods.Merged([.. Goods.Of(reward.routine_reward), .. Goods.Of(reward.base_reward), .. extra]);
    }
}
