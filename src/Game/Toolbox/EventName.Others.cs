namespace Starstack.Game;

/// <summary>Events that the game itself doesn't use, for code that extends it.</summary>
public static partial class EventName
{
    public static readonly Event PassLevelReward = new("PassLevelReward");
    public static readonly Event UIGameHighLevel = new("UIGameHighLevel");
    public static readonly Event UIAllTaskChange = new("UIAllTaskChange");
    public static readonly Event UIGotoMain = new("UIGotoMain");
    public static readonly Event ReadyHorizontalLevel = new("ReadyHorizontalLevel");
    public static readonly Event HorizontalLvlNextRound = new("HorizontalLvlNextRound");
    public static readonly Event HorizontalLvlEnd = new("HorizontalLvlEnd");
    public static readonly Event ReadyPvpLevel = new("ReadyPvpLevel");
    public static readonly Event UpdateTechnique = new("UpdateTechnique");
    public static readonly Event CheckEntity = new("CheckEntity");
    public static readonly Event UpdateWalkSpeed = new("UpdateWalkSpeed");
    public static readonly Event LockAttackTarget = new("LockAttackTarget");
    public static readonly Event PlaySkillEffect = new("PlaySkillEffect");
    public static readonly Event OnNextRound = new("OnNextRound");
    public static readonly Event CallFreeLotteryTimeChange = new("CallFreeLotteryTimeChange");
    public static readonly Event RefreshShopPropEvent = new("RefreshShopPropEvent");
    public static readonly Event FallCopy = new("FallCopy");
    public static readonly Event IsReshList = new("IsReshList");
    public static readonly Event AnimatorIdle = new("AnimatorIdle");
    public static readonly Event CreationItemSwap = new("CreationItemSwap");
    public static readonly Event ReshMainLevelSweetReward = new("ReshMainLevelSweetReward");
    public static readonly Event EquipmentSynthesisSwapItem = new("EquipmentSynthesisSwapItem");
    public static readonly Event EquipmentEnhancingSelectItem = new("EquipmentEnhancingSelectItem");
    public static readonly Event EquipmentEnhancingItemRemove = new("EquipmentEnhancingItemRemove");
    public static readonly Event ExpeditionUpdateState = new("ExpeditionUpdateState");
    public static readonly Event ExpeditionLvExpRefresh = new("ExpeditionLvExpRefresh");
    public static readonly Event OnlineRewardChange = new("OnlineRewardChange");
    public static readonly Event OnlineRewardChangeTime = new("OnlineRewardChangeTime");
    public static readonly Event CanOnlineRewardChange = new("CanOnlineRewardChange");
    public static readonly Event SdkUpdateInfoSucceed = new("SdkUpdateInfoSucceed");
    public static readonly Event SDKMaxVersionMatch = new("SDKMaxVersionMatch");
    public static readonly Event ArenaPlayerChallengeOther = new("ArenaPlayerChallengeOther");
}
