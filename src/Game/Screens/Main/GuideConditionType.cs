namespace Starstack.Game;

/// <summary>What can start a group of lessons.</summary>
public enum GuideConditionType
{
    None = 0, TeamLevelType = 1, EnterMainCityType = 2, CompleteMainLevelType = 3, CompleteGuideType = 4, OpenPanelType = 6,
    CompleteLevelRoundType = 7, BeforeCompleteMainLevel = 8, CatMpFull = 9, FunctionOpenType = 10, CompleteTempleTrialsType = 11,
}
