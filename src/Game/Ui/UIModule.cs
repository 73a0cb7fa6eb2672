using static Starstack.Game.UILayerConfig;

namespace Starstack.Game;

/// <summary>
/// All screens of the game, one per line: the name of its class, the template's path below "prefab/UI", and the layer on which
/// it usually shows. <c>GameUIManager.Open(UIModule.MailPanel)</c> opens one.
/// </summary>
public static class UIModule
{
    public static readonly ScreenName
        // Start and connection
        GameLoading = new("GameLoading", UITransitionLayer),
        LoadingPannel = new("loadingPannel", UIMainLayer),
        LoginPannel = new("LoginPannel", UIMainLayer),
        VersionPannel = new("versionNode", UINoticeLayer),
        NoticePanel = new("Notice/NoticePanel", UINoticeLayer),
        NetConnectPanel = new("NetConnect/NetConnectPanel", UINoticeLayer),
        NetworkErrorPanel = new("NetConnect/NetworkErrorPanel", UINoticeLayer),
        NetworkAnomalyPanel = new("NetConnect/NetworkAnomalyPanel", UINoticeLayer),
        LoginFailedPanel = new("NetConnect/LoginFailedPanel", UINoticeLayer),

        // What lies over everything else
        WaitPanel = new("waitPanel", UITipsLayer),
        ModuleLoadingBar = new("levelLoadingBar", UIAlertLayer),
        CutscenePanel = new("common/CutscenePanel", UITransitionLayer),
        ShowTextPanel = new("ShowTextPanel", UITransitionLayer),
        ShowItemTextPanel = new("ShowItemTextPanel", UITextLayer),
        FireTextPanel = new("level/info/FireTextPanel", UITransitionLayer),
        FunctionOpenPanel = new("FunctionOpen/FunctionOpenPanel", UIGuideLayer),
        GuidePanel = new("guide/GuidePanel", UIGuideLayer),
        PlotPanel = new("plot/PlotPanel", UIGuideLayer),
        CommonTipBoxPanel = new("common/CommonTipBoxPanel", UITipsLayer),
        AdTestPanel = new("level/fightEnd/AdTestPanel", UITransitionLayer),
        StoreTestPanel = new("level/fightEnd/StoreTestPanel", UITransitionLayer),
        GmPanel = new("gm/GmPanel", UIAlertLayer),
        GMPannel = new("gm/GMPannel", UIAlertLayer),

        // Home and campaign
        MainTabBarPanel = new("main/MainTabBarUI", UIMainTabLayer),
        MainlevelsUI = new("main/MainLevelPanel", UIMainTabContentLayer),
        MainLeftTip = new("main/leftTip", UIMainLayer),
        LevelBoxPanel = new("main/LevelBoxPanel", UIMainTabContentLayer),
        MainCityLevel = new("MainCityLevel", UIMainLayer),
        BuySweepTimePanel = new("Arena/BuySweepTimePanel", UIGuideLayer),
        SetUpUI = new("bag/setUpPanel", UITaskLayer),

        // Rewards
        GetRewardPanel = new("common/GetRewardPanel", UIGeneralNoticeLayer),
        GetRewardArtifactPanel = new("common/GetRewardArtifactPanel", UIGeneralNoticeLayer),
        MainLevelSweetRewardPanel = new("common/MainLevelSweetRewardPanel", UIGeneralNoticeLayer),
        TowerRewardPanel = new("common/TowerRewardPanel", UIGeneralNoticeLayer),
        CommonGetRewardPanel = new("common/CommonGetRewardPanel", UIHeroUpGradeLayer),
        PropsItem = new("common/PropsItem", UITipsLayer),

        // Items, player, tasks
        AddBagsUI = new("bag/bagPanel", UIMainLayer),
        EnergUI = new("bag/energPanel", UIGeneralNoticeLayer),
        OfflineRewardPanel = new("bag/OfflineRewardPanel1", UITaskLayer),
        PropWherePanel = new("bag/PropWherePanel", UITipsLayer),
        PlayerInfoPanel = new("playerInfo/PlayerInfoPanel", UIPlayerInfoLayer),
        NameChangePanel = new("playerInfo/NameChangePanel", UITipsLayer),
        ChangeHeroIconPanel = new("level/info/ChangeHeroIconPanel", UITipsLayer),
        MailPanel = new("Mail/MailPanel", UICallHeroLayer),
        MailDetailPanel = new("Mail/MailDetailPanel", UICallHeroLayer),
        RankPanel = new("Rank/RankPanel", UIMainLayer),
        RankingRewardPanel = new("Rank/RankingRewardPanel", UIMainLayer),
        AllTaskPanelUI = new("level/fightEnd/allTaskPanel", UITaskLayer),
        OnlineRewardsPanel = new("OnlineRewards/OnlineRewardsPanel", UITaskLayer),
        SevenLoginUI = new("SevenLogin/SevenLoginPanel", UITaskLayer),
        DailySigninPanel = new("SevenLogin/DailySigninPanel", UITaskLayer),
        DailySigninBuyPanel = new("SevenLogin/DailySigninBuyPanel", UITaskLayer),
        ThousandDrawslPanel = new("SevenLogin/ThousandDrawslPanel", UITaskLayer),

        // Heroes
        HeroListUI = new("level/fightEnd/HeroListPanel3", UIMainTabContentLayer),
        OpenQuenePanelUI = new("level/fightEnd/openQuenePanel", UITaskLayer),
        HeroUpGradeUI = new("levelUp/heroLevelUpPanel", UIHeroUpGradeLayer),
        BreakThroughAndAwakeTip = new("levelUp/breakthroughPanel", UITipsLayer),
        HeroUpGradesTip = new("levelUp/awakePanel", UITipsLayer),
        LevelUpUsePropPanel = new("levelUp/LevelUpUsePropPanel", UITipsLayer),
        TroopLibrary = new("TroopLibrary", UITipsLayer),
        AttributeDetailPanel = new("level/info/AttributeDetailPanel", UITipsLayer),

        // Equipment and artifacts
        HeroEquipInfoPanel = new("levelUp/heroEquip/HeroEquipInfoPanel", UIHeroEquipLayer),
        HeroLevelEquipPanel = new("levelUp/heroEquip/HeroLevelEquipPanel", UIHeroEquipLayer),
        HeroEquipmentWorkshopPanel = new("levelUp/heroEquip/HeroEquipmentWorkshopPanel", UIHeroEquipLayer),
        EquipmentSynthesizeSuccessPanel = new("levelUp/heroEquip/EquipmentSynthesizeSuccessPanel", UIHeroEquipLayer),
        BatchEquipmentSynthesisPanel = new("levelUp/heroEquip/BatchEquipmentSynthesisPanel", UIHeroEquipLayer),
        ArtifactPanel = new("Artifact/ArtifactPanel", UIArtifactLayer),
        ArtifactInfoPanel = new("Artifact/ArtifactInfoPanel", UIArtifactLayer),

        // Summons and shops
        CallMainPanel = new("callCat/callMainPanel", UICallHeroLayer),
        CallCatCardPanel = new("callCat/callCatCardPanel", UICallHeroLayer),
        CallCatShowPanel = new("callCat/CallCatShowPanel", UITipsLayer),
        CallLoveHeroPanel = new("callCat/loveHeroPanel", UICallHeroLayer),
        CallCatProbabilityInfoPanel = new("callCat/callCatProbabilityInfoPanel", UICallHeroLayer),
        CallCatHolyBoxPanel = new("callCat/callBaoXiangPanel", UICallHeroLayer),
        ShopPanel = new("Shop/shopPanel", UITipsLayer),
        ShopConfirmPurchasePanel = new("Shop/ShopConfirmPurchasePanel", UITipsLayer),
        RefreshShopNoticePanel = new("Shop/RefreshShopNoticePanel", UITipsLayer),
        PrivilegePanel = new("Privilege/PrivilegePanel", UIMainTabContentLayer),
        StarterPackPanel = new("starterPack/StarterPackPanel", UIMainLayer),

        // Fights
        LevelProgressUI = new("level/LevelTopBar", UIMainLayer),
        LevelUIPannel = new("levelUI", UIMainLayer),
        LevelTipPanel = new("level/levelTipPanel", UIMainLayer),
        LevelBossTip = new("level/levelBossTip", UIMainLayer),
        LevelPrompt = new("level/fightEnd/start_Win_fai_lPanel", UIMsgLayer),
        WinEndUI = new("level/fightEnd/winPanel", UIMainLayer),
        FailEndUI = new("level/fightEnd/fallPanel", UIMainLayer),
        ResurrectionEndUI = new("level/fightEnd/resurrectionPanel", UIMainLayer),
        PauseEndUI = new("level/fightEnd/pausePanel", UITipsLayer),
        SortHeroDataPanel = new("level/fightEnd/SortHeroDataPanel", UIDamageMeterLayer),
        SortHeroNum = new("level/fightEnd/SortHeroDataPanel", UIDamageMeterLayer),
        RandomEvent_1 = new("level/levelEventPannel", UITipsLayer),
        RandomEvent_2 = new("level/levelEventPannel", UITipsLayer),
        RandomEvent_3 = new("level/levelEventPannel", UITipsLayer),
        RandomEvent_4 = new("level/levelEventPannel2", UITipsLayer),
        FireInfoPanel = new("level/info/FireInfoPanel1", UITipsLayer),
        WeapenAllTipsPannel = new("level/info/weapenAllTips1", UITipsLayer),
        HeroInfoUI = new("level/info/allInfoPanel", UITipsLayer),
        FireHeroShowPanel = new("FireHeroShowPanel", UITipsLayer),
        LevelHeroRecyclePannel = new("level/LevelHeroRecyclePannel", UIMainLayer),
        deleteCatTip = new("level/fightEnd/deleteCatTip", UIMainLayer),
        ShowCombatTextPanel = new("ShowCombatTextPanel", UICombatTextLayer),

        // Daily copies, temple, tower
        MaincopyPanelUI = new("Copy/MainCopyPanel", UIMainTabContentLayer),
        HeroRewardCopyLevelPanelUI = new("Copy/HeroRewardcopyLevel", UITaskLayer),
        BuyPanel = new("common/CommonTipBoxBuyPannel", UITaskLayer),
        EnterLevelReadyPanel = new("common/EnterLevelReadyPanel", UIHeroUpGradeLayer),
        TempleMainPanel = new("ShenDian/shenDIanPanel", UIAlertLayer),
        TempleTaskPanel = new("ShenDian/taskPanel", UIAlertLayer),
        TempleBuyPannel = new("common/CommonTipBoxBuyPannel", UIHeroUpGradeLayer),
        TowerPanel = new("Copy/TowerPanel", UITaskLayer),
        TowerChalleng = new("Copy/TowerChalleng", UITaskLayer),
        TowerUpStartPanel = new("Copy/TowerUpStartPanel", UITaskLayer),
        TowerBoxPanel = new("Copy/TowerBoxPanel", UITaskLayer),

        // Expedition
        LevelExpeditionReadyPannel = new("levelHorizontal/LevelExpeditionReadyPannel", UIMainLayer),
        LevelExpeditionMainPannel = new("levelHorizontal/levelExpeditionMainPannel", UIMainLayer),
        LevelExpeditionInviteEventPanel = new("levelHorizontal/LevelExpeditionInviteEventPanel", UIHeroUpGradeLayer),
        LevelExpeditionUpgradeStarPannel = new("levelHorizontal/LevelExpeditionUpgradeStarPannel", UIHeroUpGradeLayer),
        LevelExpeditionSettlementPannel = new("levelHorizontal/LevelExpeditionSettlementPannel", UIHeroUpGradeLayer),
        LevelExpeditionBuyPannel = new("common/CommonTipBoxBuyPannel", UIHeroUpGradeLayer),
        LevelExpeditionOpenBoxTipPannel = new("common/CommonTipBoxCostPanel", UIHeroUpGradeLayer),
        LookRewardPanel = new("levelHorizontal/LookRewardPanel", UIHeroUpGradeLayer),

        // Arena
        MainArenaPanel = new("Arena/MainArenaPanel", UITaskLayer),
        ArenaLineupPanel = new("Arena/ArenaLineupPanel", UITaskLayer),
        TierRewardPanel = new("Arena/TierRewardPanel", UITaskLayer),
        ArenaHelpPanel = new("Arena/ArenaHelpPanel", UITaskLayer),
        ArenaBuyPanel = new("common/CommonTipBoxBuyPannel", UITaskLayer),
        ArenaChanllgePanel = new("Arena/ArenaChanllgePanel", UIMainCityTech),
        ArenaBattleRecordPanel = new("Arena/ArenaBattleRecordPanel", UIMainCityTech),
        BillingArenaPanel = new("Arena/BillingArenaPanel", UIMainCityTech),
        TwoPlayerFirePanel = new("Arena/TwoPlayerFirePanel", UIMainLayer),
        WinArenaPanel = new("Arena/WinArenaPanel", UIMainCityTech),
        FailArenaPanel = new("Arena/FailArenaPanel", UIMainCityTech),

        // Town
        BuildTopPanel = new("Building/BuildTopPanel", UIMainTabLayer),
        IsCanBuildPanel = new("Building/IsCanBuildPanel", UIPlayerInfoLayer),
        AllBuildLevelUpPanel = new("Building/AllBuildLevelUpPanel", UITaskLayer),
        BuildHeroPanel = new("Building/BuildHeroPanel", UIPlayerInfoLayer),
        BuildingDetailPanel = new("TechInstitute/BuildingDetailPanel", UITipsLayer),
        TechInstitutePanel = new("TechInstitute/TechInstitutePanel", UITaskLayer),
        ResearchTechPanel = new("TechInstitute/ResearchTechPanel", UIMainCityTech),
        ItemBoostPanel = new("TechInstitute/ItemBoostPanel", UIMainCityTech),
        ConfirmSpeedupPanel = new("TechInstitute/ConfirmSpeedupPanel", UIMainCityTech),
        BountyHallPanel = new("BountyHall/BountyHallPanel", UITaskLayer),
        BountyDetailHeroPanel = new("BountyHall/BountyDetailHeroPanel", UIMainCityTech),
        BountyHeroPanel = new("BountyHall/BountyHeroPanel", UIPlayerInfoLayer),
        BountyBuyTicket = new("common/CommonTipBoxBuyPannel", UITipsLayer),
        ReshBountyTaskPanel = new("common/CommonTipBoxBuyPannel", UITipsLayer),
        ImmediatelyFinshBountyTask = new("common/CommonTipBoxBuyPannel", UITipsLayer),
        BountyClearHeroTiplPannel = new("BountyHall/BountyClearHeroTiplPannel", UITipsLayer);

    /// <summary>The whole list, in its order.</summary>
    public static IReadOnlyList<ScreenName> All { get; } =
        [.. typeof(UIModule).GetFields().Select(field => field.GetValue(null)).OfType<ScreenName>()];

    /// <summary>A screen by the name of its class.</summary>
    public static ScreenName? Find(string name) => All.FirstOrDefault(screen => screen.Name == name);
}
