using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What can start a group of lessons.</summary>
public enum GuideConditionType
{
    None = 0, TeamLevelType = 1, EnterMainCityType = 2, CompleteMainLevelType = 3, CompleteGuideType = 4, OpenPanelType = 6,
    CompleteLevelRoundType = 7, BeforeCompleteMainLevel = 8, CatMpFull = 9, FunctionOpenType = 10, CompleteTempleTrialsType = 11,
}

/// <summary>Knows which groups of the tutorial the player has finished.</summary>
public static class GuideManger
{
    // Every player who has won a level is past these.
    static readonly int[] firstGroups = [9, 31];

    static readonly Engine.PerRun<Progress> progress = new(() => new Progress());

    sealed class Progress
    {
        public bool IsResetGuide;
    }

    /// <summary>Hears of something that lessons may wait for. There is no lesson to start yet.</summary>
    public static void OpenGuide(GuideConditionType condition, int functionId) => GameLog.Log($"lessons for {condition} {functionId}");

    /// <summary>Hides the lesson in view while something else has the screen.</summary>
    public static void HideGuideAllPanel() => ShowOverlay(false);
    public static void ShowGuideAllPanel() => ShowOverlay(true);

    static void ShowOverlay(bool show)
    {
        if (GameUIManager.Instance.GetBasePannel(UIModule.GuidePanelClass)?.pannelNode is { } overlay) overlay.Active = show;
    }

    /// <summary>A new sign-in begins.</summary>
    public static void Forget() => progress.Value.IsResetGuide = false;

    /// <summary>Rebuilds the finished steps from what the server knows; once a sign-in.</summary>
    public static void ResetGuide()
    {
        if (progress.Value.IsResetGuide) return;
        progress.Value.IsResetGuide = true;
        var player = PlayerManager.instance.SelfPlayer;
        if (GameHelp.isNewPlayer())
        {
            player.completedGuideGroupList.Clear();
            player.completedGuideDic.Clear();
            return;
        }
        var finished = player.guideInfo.guide_group_obj_list;
        finished.AddRange(firstGroups.Where(group => !finished.Exists(known => known.guide_group == group)).Select(group => new GuideGroupObj { guide_group = group }));
        var firstSteps = guide.All.Where(step => step.group_sort == 1).ToLookup(step => step.guide_group);
        foreach (int group in finished.Select(known => known.guide_group))
        {
            player.SaveGuideId(group);
            foreach (var step in firstSteps[group]) player.AddCompletedGuide(group, step.id);
        }
    }
}
