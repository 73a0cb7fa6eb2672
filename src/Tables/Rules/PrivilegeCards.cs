namespace Starstack.Tables;

/// <summary>Cards that help for a while.</summary>
public static class PrivilegeCards
{
    public const int NoAdverts = 103001, Month = 103002, Town = 103003;

    /// <summary>What the month card and the town's card help with: rows of <see cref="privilege_card_effect"/>.</summary>
    public const int MoreIdle = 2014, LongerIdle = 2016, MoreOutput = 3011, MoreStorage = 3012, QuickerResearch = 3013;

    /// <summary>Whether a card is active. The one against adverts never ends.</summary>
    public static bool IsActive(PrivilegeCardObj card) => card.id == NoAdverts || card.left_time > 0;

    /// <summary>What an effect adds while its card is active: a number, or a fraction.</summary>
    public static float Value(privilege_card_effect effect) => Rates.Value(effect.parameter, effect.variable_format);
}
