namespace Starstack.Tables;

/// <summary>What levels of the campaign pay, and what a quick pass costs.</summary>
public static class LevelRewards
{
    /// <summary>The stars of a level that was won without losing a heart.</summary>
    public const int MostStars = 3;

    const int QuickPassRow = 315;

    /// <summary>The row of <see cref="level_reward"/> for a level at a difficulty; 0 counts as 1.</summary>
    public static int Row(int level, int difficulty) => level * 10 + Math.Max(Difficulties.Normal, difficulty);

    /// <summary>What one more quick pass for today costs.</summary>
    public static itemInfo QuickPassPrice(TableSet tables)
    {
        int[] price = tables.Get<sundry>(QuickPassRow)!.parameter;
        return new(price[0], price[1]);
    }

    /// <summary>What every pass pays.</summary>
    public static List<itemInfo> Pass(level level, level_reward reward) =>
        Goods.Merged([.. Goods.Of(reward.routine_reward), .. Goods.Of(reward.base_reward), .. Extra(level, reward)]);

    /// <summary>The part of a pass's reward that grows with the rounds.</summary>
    public static List<itemInfo> Extra(level level, level_reward reward) =>
        Goods.AtRate(reward.base_reward, (long)reward.extra_reward * level.round_number);
}
