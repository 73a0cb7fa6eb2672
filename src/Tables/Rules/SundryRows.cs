namespace Starstack.Tables;

/// <summary>
/// Rows of <see cref="sundry"/> that the game and its server both read. Others are with the rules that they belong to, like
/// those of <see cref="Bounties"/>.
/// </summary>
public static class SundryRows
{
    public const int RevivalPrice = 132, FirstHeroes = 202, ExpeditionChest = 351, ExpeditionSteps = 353, StaminaPeriod = 401;
    public const int NamePrice = 421, StarterPack = 501, MissedDayPrice = 511, DailyGift = 521;

    /// <summary>The idle chest: seconds to earn something and to fill up, seconds that a quick collection brings, and its price.</summary>
    public const int IdlePeriod = 327, IdleLimit = 322, IdleAtOnce = 321, IdleAtOncePrice = 326;
}
