using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Teaches the game in groups of steps. Whatever happens is reported here, and starts the first unfinished group
/// that waits for it. The group's steps follow each other on the <see cref="GuidePanel"/>. This file: how groups start and go on.
/// </summary>
public static partial class GuideManger
{
    const int Begun = 1, Ended = 2, StepOpens = 2, GroupEnds = 1;
    const int LastOfBasics = 1011;

    /// <summary>Seconds that the overlay takes to appear.</summary>
    const double Appearing = 0.2;

    static GuidePanel? Overlay => GameUIManager.Get<GuidePanel>();

    /// <summary>The lesson step in view.</summary>
    public static guide? Step => guide.Get(Player.executeGuideId);

    /// <summary>The content id of the running step; 0 while the player is free to act.</summary>
    public static int RequiredAct => Step?.con_id ?? 0;

    /// <summary>Reports something that lessons may wait for. While one runs, nothing else starts.</summary>
    public static void OpenGuide(GuideConditionType condition, int functionId)
    {
        ResetGuide();
        if (ConstConfig.isJumpGuide || Player.executeGuideId != 0) return;
        if (IsShowGuide(condition, functionId) is { } step) Start(step, step.id);
    }

    /// <summary>The step that a reported event starts, if any.</summary>
    public static guide? IsShowGuide(GuideConditionType condition, int functionId)
    {
        var happened = Describe(condition, functionId);
        return State.guideGroupDictionary[condition]
            .Where(group => !Player.completedGuideGroupList.Contains(group.id) && group.parameter.AsSpan().StartsWith(happened))
            .Where(group => condition != GuideConditionType.FunctionOpenType || IsNews(group.id))
            .SelectMany(group => State.guideDictionary[group.id])
            .FirstOrDefault(step => Player.GetCompletedGuide(step.guide_group)?.Contains(step.id) != true);
    }

    /// <summary>What a group's parameters must begin with.</summary>
    static int[] Describe(GuideConditionType condition, int functionId)
    {
        int won = Levels.finishLevelId, wonOrFirst = won == 0 ? LevelLogic.FirstLevel : won;
        return condition switch
        {
            GuideConditionType.EnterMainCityType => [Levels.curLevelId],
            GuideConditionType.CompleteMainLevelType => [won],
            GuideConditionType.CompleteGuideType => [Player.lastCompletedGuideId],
            GuideConditionType.CompleteLevelRoundType when Levels.plan is { TellsStory: true } level && level.Id > won =>
                [wonOrFirst, Levels.finishRoundId],
            GuideConditionType.BeforeCompleteMainLevel => [wonOrFirst],
            GuideConditionType.FunctionOpenType => [functionId],
            GuideConditionType.CompleteTempleTrialsType => [Player.templeTrialsInfo.pass_highest_level_id],
            _ => [0],
        };
    }

    /// <param name="reported">The step that the operator's statistics count.</param>
    static void Start(guide first, int reported)
    {
        Player.executeGuideId = first.id;
        OpenGuidePanel(first);
        if (Player.executeGuideId == 0) return;
        Net.SendGuideLog(first.guide_group, Begun);
        ActionEventManager.NewGuideEvent(reported, "", StepOpens);
    }

    /// <summary>
    /// Opens the overlay with a step. If the overlay can't open, no step runs, as everything else would wait for its end.
    /// </summary>
    public static void OpenGuidePanel(guide guideTable)
    {
        GameUIManager.Open(UIModule.GuidePanel);
        if (Overlay is { isEnable: true } overlay) ShowAfter(overlay, guideTable, Appearing);
        else Player.executeGuideId = 0;
    }

    /// <summary>Shows a step after a wait, unless it is no longer due. Until then presses are already blocked.</summary>
    static void ShowAfter(GuidePanel overlay, guide step, double seconds)
    {
        overlay.HideUI();
        overlay.SetBgPanel(seconds > 0);
        if (seconds <= 0) overlay.UpdateUI(step);
        else Stage.Current.Tweens.Delay(seconds, () =>
        {
            if (Player.executeGuideId != step.id) return;
            overlay.SetBgPanel(false);
            overlay.UpdateUI(step);
        }, overlay.pannelNode).RealTime();
    }

    /// <summary>Ends the running step, then starts the next one or ends the group.</summary>
    public static void ExecuteGuide()
    {
        if (Step is not { } step)
        {
            // A cover that belongs to no step must not stay.
            CloseOverlay();
            return;
        }
        EventName.UpdateGuideTime.Raise();
        Finish(step);
        var next = guide.Get(step.gui_rear);
        Player.executeGuideId = next?.id ?? 0;
        if (next != null && Overlay is { isEnable: true } overlay) ShowAfter(overlay, next, step.delay * ConstConfig.oneThousandth);
        else EndGroup(step);
    }

    /// <summary>Skips the running group: all of it counts as done.</summary>
    public static void SkipGuide()
    {
        while (Step is { } step && guide.Get(step.gui_rear) is { } next)
        {
            Finish(step);
            Player.executeGuideId = next.id;
        }
        ExecuteGuide();
    }

    static void Finish(guide step)
    {
        Player.lastCompletedGuideId = step.id;
        Player.AddCompletedGuide(step.guide_group, step.id);
        if (step.node == 1)
        {
            Player.SaveGuideId(step.guide_group);
            Net.SendSetGuideInfo(step.guide_group);
        }
        if (step.con_id == LastOfBasics || step.guide_group is >= 32 and <= 35) State.isCompleteAllGuide = true;
    }

    static void EndGroup(guide last)
    {
        Player.executeGuideId = 0;
        Net.SendGuideLog(last.guide_group, Ended);
        ActionEventManager.NewGuideEvent(last.id, "", GroupEnds);
        CloseOverlay();
        OpenGuide(GuideConditionType.CompleteGuideType, 0);
        if (!ComesBeforeVictory(last)) return;
        LevelMainUI.OpenVictory();
        OpenGuide(GuideConditionType.CompleteMainLevelType, 0);
        EventName.UpdateLevelReward.Raise();
    }

    /// <summary>Whether the victory screen waits for the end of the running lesson.</summary>
    public static bool HoldsVictory => Step is { } step && ComesBeforeVictory(step);

    static bool ComesBeforeVictory(guide step) =>
        guide_group.Get(step.guide_group)?.conditions == (int)GuideConditionType.BeforeCompleteMainLevel;

    /// <summary>
    /// Ends a lesson that the player can't go on with. It is offered again later, unless the victory screen waits for its end.
    /// </summary>
    public static void GiveUp()
    {
        if (HoldsVictory) SkipGuide();
        else CloseOverlay();
    }

    /// <summary>Closes the overlay. A step that still runs is cancelled, and its group is offered again later.</summary>
    public static void CloseOverlay() => GameUIManager.Close(UIModule.GuidePanel);

    /// <summary>Hides the whole overlay while something else has the screen.</summary>
    public static void HideGuideAllPanel() => Overlay?.HideAllUI();
    public static void ShowGuideAllPanel() => Overlay?.ShowAllUI();

    /// <summary>Hides the step in view while what it asked for is under way; the overlay stays.</summary>
    public static void HideGuidePanel() => Overlay?.AwaitResult();
    public static void ShowGuidePanel() => Overlay?.ShowUI();
}
