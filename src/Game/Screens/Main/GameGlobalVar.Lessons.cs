using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Lessons by their groups, and the story that is being told.</summary>
public sealed partial class GameGlobalVar
{
    /// <summary>The groups of lessons by what starts them, the most urgent first.</summary>
    public ILookup<GuideConditionType, guide_group> guideGroupDictionary =>
        field ??= guide_group.All.OrderBy(row => row.priority).ToLookup(row => (GuideConditionType)row.conditions);

    /// <summary>The first step of each group.</summary>
    public ILookup<int, guide> guideDictionary => field ??= guide.All.Where(row => row.group_sort == 1).ToLookup(row => row.guide_group);

    /// <summary>The steps after which each group counts as done; the groups in the order of their ids.</summary>
    public ILookup<int, guide> guideAllDictionary =>
        field ??= guide.All.Where(row => row.node == 1).OrderBy(row => row.guide_group).ThenBy(row => row.group_sort)
            .ToLookup(row => row.guide_group);

    /// <summary>Whether finished lessons were worked out for this sign-in, and whether the basic ones are over.</summary>
    public bool IsResetGuide, isCompleteAllGuide;

    /// <summary>The story line in view; 0 while there is none.</summary>
    public int executePlotId => PlotManger.executePlotId;
}
