namespace Starstack.Tables;

/// <summary>The ladder of gifts along the campaign (<see cref="thousand_draw"/>). All its steps give the same thing.</summary>
public static class CampaignGifts
{
    /// <summary>The steps that can be taken, given the next one and the highest level passed.</summary>
    public static List<thousand_draw> Due(IEnumerable<thousand_draw> ladder, int next, int passed) =>
        [.. ladder.SkipWhile(step => step.id != next).TakeWhile(step => step.level <= passed)];

    public static GiftState Of(thousand_draw step, int next, int passed) =>
        step.level > passed ? GiftState.Later : step.id < next ? GiftState.Taken : GiftState.Ready;

    /// <summary>What these steps give together.</summary>
    public static itemInfo Sum(IReadOnlyList<thousand_draw> due) =>
        new(due[0].reward.At(0, 0), Goods.Capped(due.Sum(step => (long)step.reward.At(0, 1))));

    /// <summary>The step after these; after the last one, an id without a row.</summary>
    public static int Next(IEnumerable<thousand_draw> ladder, IReadOnlyList<thousand_draw> due) =>
        ladder.SkipWhile(step => step != due[^1]).ElementAtOrDefault(1)?.id ?? due[^1].id + 1;
}
