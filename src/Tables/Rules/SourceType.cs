namespace Starstack.Tables;

/// <summary>
/// Why a player's things come and go. The server sends the reason with each change, and the game shows some changes differently.
/// </summary>
public static class SourceType
{
    public const int
        Stamina = 1003001, Rename = 1003002, TeamLevel = 1003003,
        HeroLevel = 1010001, HeroQuality = 1010002, HeroExchange = 1010003, LineUp = 1010004,
        Blessing = 1020001,
        ArtifactCreationType = 1030002, ArtifactSynthesisType = 1030003, ArtifactStrengthened = 1030004, ArtifactRefined = 1030005,
        GearStrengthened = 1040001, GearMerged = 1040002,
        DailyCopy = 2011001, CopyTicket = 2011002,
        TowerFloor = 2012001, TowerTicket = 2012002, TowerChestAcquired = 2012005,
        WalkEvent = 2013001, CatFood = 2013002, WalkChest = 2013003,
        Trial = 2014001, TrialTicket = 2014002,
        ArenaMatch = 2015001, ArenaTicket = 2015002, ArenaReward = 2015003,
        LevelPass = 2020001, LevelFirstPass = 2020002, ChapterChestAcquired = 2020003, QuickPass = 2020004,
        ShopRefresh = 3010002, ShopPurchaseAcquired = 3010003, DailyRewardClaim = 3010004,
        ItemUseAcquired = 3030002, TakenApart = 3030003, ComposeItemAcquired = 3030006,
        Task = 3040001, TaskChest = 3040002,
        BountyPaper = 3044001, NewBounties = 3044002, Bounty = 3044003,
        RecruitAcquired = 3050003,
        EmailSourceType = 3066001, EmailAllCollectType = 3066002,
        RankGoal = 3070001,
        Building = 4010001, TownProduce = 4010002, Research = 4015001,
        SevenDayLoginAcquired = 5010001, DailySignin = 5011001, DailySigninResingin = 5011002,
        GiftCode = 5021001, IdleChest = 5026001, QuickCollection = 5026002, OnlineReward = 5031001, ThousandDraws = 5036001,
        PrivilegeReward = 6010001, PrivilegeDailyReward = 6010002, PrivilegeDailyReward1 = 6010003,
        StarterPackReward = 6050001, NormalRechargeShopReward = 6060001,
        Developer = 9002001, Revival = 9005001;

    /// <summary>Things from these sources are shown in a pop-up.</summary>
    public static IReadOnlySet<int> PopUp { get; } = new HashSet<int>
    {
        EmailSourceType, EmailAllCollectType, ChapterChestAcquired, ShopPurchaseAcquired, TowerChestAcquired, DailySignin,
        DailySigninResingin, NormalRechargeShopReward, PrivilegeReward, PrivilegeDailyReward, PrivilegeDailyReward1, DailyRewardClaim,
    };
}
