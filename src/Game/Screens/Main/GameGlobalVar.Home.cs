using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the home screen and the screens around it leave for each other.</summary>
public sealed partial class GameGlobalVar
{
    /// <summary>The chapter in view, and the level chosen in it: indices in their lists.</summary>
    public int mainCityCurChapterCount, _curChapterCount;

    /// <summary>Whether a campaign level has just been won, or any level lost, until home has shown it.</summary>
    public bool isMainlevelWin, isMainlevelFall;

    /// <summary>
    /// Whether the player was on another tab, and whether an interrupted level was resumed, since home last showed a level.
    /// </summary>
    public bool isNoInlevel, isHaveResumeLevel;

    /// <summary>Where the last jump led.</summary>
    public PanelType JumpPanelType;

    /// <summary>Chapter chests that have shown what they hold.</summary>
    public readonly Dictionary<int, int> levelBoxRewardTipState = [];

    /// <summary>What a player chose to improve after a defeat: the tab bar leads there.</summary>
    public GrowthModuleType failSelectGrowthModuleType;

    /// <summary>The home screen's entrances, by area and place.</summary>
    public List<function_entrance> SortFunctionEntrances =>
        field ??= [.. function_entrance.All.OrderBy(row => row.area).ThenBy(row => row.position)];
}

public enum GrowthModuleType { None = 0, CatCultivation = 1, EquipmentEnhancement = 2, ResearchInstituteDevelopment = 3 }
