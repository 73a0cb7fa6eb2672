namespace Starstack.Game;

/// <summary>Where a change of the player's things comes from, as the server tells it.</summary>
public static class SourceType
{
    public const int
        EmailSourceType = 3066001, EmailAllCollectType = 3066002, ChapterChestAcquired = 2020003, ShopPurchaseAcquired = 3010003,
        DailyRewardClaim = 3010004, TowerChestAcquired = 2012005, DailySignin = 5011001, DailySigninResingin = 5011002,
        NormalRechargeShopReward = 6060001, PrivilegeReward = 6010001, PrivilegeDailyReward = 6010002, PrivilegeDailyReward1 = 6010003,
        SevenDayLoginAcquired = 5010001, StarterPackReward = 6050001, ItemUseAcquired = 3030002, ComposeItemAcquired = 3030006,
        RecruitAcquired = 3050003, ArtifactCreationType = 1030002, ArtifactSynthesisType = 1030003;

    /// <summary>From these a reward pop-up tells what came.</summary>
    public static IReadOnlySet<int> excludedTypes { get; } = new HashSet<int>
    {
        EmailSourceType, EmailAllCollectType, ChapterChestAcquired, ShopPurchaseAcquired, TowerChestAcquired, DailySignin,
        DailySigninResingin, NormalRechargeShopReward, PrivilegeReward, PrivilegeDailyReward, PrivilegeDailyReward1, DailyRewardClaim,
    };
}
