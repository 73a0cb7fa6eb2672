using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Shows a step of a lesson: a character speaks, or a cover leaves a hole over what is to be used. This file: steps and
/// their words.
/// </summary>
public sealed partial class GuidePanel : BasePannel
{
    const int Forced = 1, LowKey = 2, Points = 1, Speaks = 2, Round = 1, TapToGoOn = 0, NoPaw = 5;

    /// <summary>Seconds without progress after which a player may skip the lesson.</summary>
    const float Patience = 10;

    /// <summary>Seconds after which a screen has settled, and what isn't there won't come.</summary>
    const float Settled = 1.5f;

    /// <summary>Seconds to wait for the result of a press before the lesson ends.</summary>
    const float Answering = 5;

    /// <summary>Contents about a moment of a fight, which pauses until the player has seen it.</summary>
    static readonly HashSet<int> PausesFight = [3001, 3002, 3003];

    SceneObject bg = null!, btnNextGuide = null!, btnGuideTutorial = null!, btnJump = null!, mask = null!, maskBg = null!,
        imgCircle = null!, eventPermeate = null!;
    Group guideGroup = null!, plot = null!, plotMask = null!, circle = null!, imgTutorial = null!, txtContinue = null!;
    Group[] paws = [];
    StoryLine line = null!;
    bool speaks;
    int _timeHandler;

    protected override void OnCreated()
    {
        (bg, btnNextGuide) = (FindGo("bg"), FindGo("guide/btnNextGuide"));
        (btnGuideTutorial, btnJump) = (FindGo("guide/imgTutorial/btnGuideTutorial"), FindGo("guide/btnJump"));
        (mask, maskBg, imgCircle, eventPermeate) = (FindGo("guide/circle/mask"), FindGo("guide/circle/maskBg"),
            FindGo("guide/circle/imgCircle"), FindGo("guide/btnNextGuide/eventPermeate"));
        (guideGroup, plot, plotMask, circle) =
            (FindCanvasGroup("guide"), FindCanvasGroup("plot"), FindCanvasGroup("plot/mask"), FindCanvasGroup("guide/circle"));
        (imgTutorial, txtContinue) = (FindCanvasGroup("guide/imgTutorial"), FindCanvasGroup("guide/imgTutorial/txtContinue"));
        // In the order of guide_content.location.
        paws = [.. new[] { "LeftTop", "RightTop", "LeftBottom", "RightBottom" }.Select(corner =>
            FindCanvasGroup($"guide/circle/imgCircle/imgCatHand{corner}"))];
        line = new StoryLine(this);
        FindRectangle();
        Press(["guide/btnNextGuide", "guide/imgTutorial/btnGuideTutorial", "plot/plotParent/btnExecuteGuide"],
            line.OnceNoticed(GuideManger.ExecuteGuide));
        Press("guide/btnJump", GuideManger.SkipGuide);
        EventName.completeGuide.Hear(OnCompleteGuide);
        EventName.UpdateGuideTime.Hear(StopWaiting);
    }

    public override void OnDisable()
    {
        line.Release();
        StopWaiting();
        // The pulses and the paw would go on unseen.
        foreach (var node in (SceneObject[])[mask, imgCircle, imgCatHand.Object]) node.KillTweens();
        // If closed from outside, it also ends its step: much waits for the end of lessons.
        Player.executeGuideId = 0;
        State.isSelectEntityInvalid = false;
    }

    /// <summary>Rewrites the words, as the settings can be opened during a step that covers nothing.</summary>
    public override void SwitchLanguages()
    {
        if (GuideManger.Step is { } step) ShowHint(step);
    }

    /// <summary>Blocks presses between two steps. At home the screen stays dark; on a board the last step's result stays in view.</summary>
    public void SetBgPanel(bool show)
    {
        bool isDark = State.worldState == WorldState.MainCity;
        bg.Active = show;
        SetActive("bg/dark", isDark);
        if (show && isDark) Object.Stage.Veil.Lift();
    }

    public void HideUI()
    {
        UIUtils.SetAlpha(guideGroup, false);
        UIUtils.SetAlpha(plot, false);
    }

    /// <summary>Hides the step once its button was pressed. If that has no result, the lesson ends, and is offered again later.</summary>
    public void AwaitResult()
    {
        HideUI();
        StopWaiting();
        _timeHandler = GameTimerManager.instance.DoTimer(Answering, _ => GuideManger.GiveUp());
    }

    public void ShowUI()
    {
        UIUtils.SetAlpha(speaks ? plot : guideGroup, true);
        line.Appear();
    }

    public void HideAllUI() => pannelNode.Active = false;

    public void ShowAllUI()
    {
        pannelNode.Active = isEnable;
        line.Appear();
    }

    /// <param name="late">Whether what the step points at has had time to appear.</param>
    public void UpdateUI(guide guideData, bool late = false)
    {
        HideUI();
        StopWaiting();
        circled = null;
        btnJump.Active = false;
        if (guideData.con_type == Points && PausesFight.Contains(guideData.con_id)) Object.Stage.Clock.Holds.Add(this);
        bool found = true;
        speaks = guideData.con_type == Speaks;
        // The board's units stay where they are while a swipe is asked for.
        State.isSelectEntityInvalid = guideData is { con_type: Points, con_id: SwipeDown or SwipeUp };
        if (guideData is { con_type: Points, con_id: LessonAct.MergeGear }) GameEquipManager.instance.ProvidePair();
        if (speaks && plot_content.Get(guideData.con_id) is { } words)
        {
            UIUtils.SetAlpha(plotMask, guideData.gui_type == Forced);
            line.Show(words);
        }
        else if (!speaks && guide_content.Get(guideData.con_id) is { } content) found = Point(guideData, content);
        else found = false;
        if (!found)
        {
            EndIfNothingToShow(guideData, late);
            return;
        }
        ShowUI();
        GameSound.PlaySound(SoundIds.AnyPress, 1);
        // A finger that is still on a cat would open her details over what the lesson points at.
        GameEntityManager.instance.LetGo();
        GameHelp.CloseEquipmentTips();
        // Players who read about the last fight would neither see the board nor get back to it.
        GameUIManager.Close(UIModule.SortHeroDataPanel, UIModule.HeroInfoUI);
        LookAgainAfter(Settled, guideData, 0);
    }

    /// <summary>Ends a step that has nothing to show even at a second look.</summary>
    void EndIfNothingToShow(guide step, bool late)
    {
        if (speaks || guide_content.Get(step.con_id) == null) GuideManger.ExecuteGuide();
        else if (!late) _timeHandler = GameTimerManager.instance.DoTimer(Settled, _ => UpdateUI(step, late: true));
        else GuideManger.GiveUp();
    }

    /// <summary>Shows where and what to press; false when that isn't there.</summary>
    bool Point(guide step, guide_content content)
    {
        bool round = content.res_type == Round, toGoOn = !round && content.location == TapToGoOn;
        mask.Active = maskBg.Active = step.gui_type == Forced;
        btnNextGuide.Active = step.gui_type == LowKey;
        eventPermeate.Active = round;
        UIUtils.SetAlpha(circle, round);
        UIUtils.SetAlpha(txtContinue, toGoOn);
        btnGuideTutorial.Active = toGoOn;
        UIUtils.SetAlpha(imgTutorial, step.prompt == 1);
        ShowHint(step);
        PlaceWords(content);
        if (!round) return ShowRectangle(content);
        UIUtils.SetAlpha(rectangle, false);
        return PlaceCircle(step, content);
    }

    void ShowHint(guide step) => Say("guide/imgTutorial/txtTutorial", step.association_langId);

    /// <summary>Places the words at the height that the table says, and in the middle whatever their anchors.</summary>
    void PlaceWords(guide_content content)
    {
        var box = imgTutorial.Box;
        Anchor(box, content);
        box.Anchored = new Vector2(box.AnchorMax.X <= 0 ? 569 : box.AnchorMin.X >= 1 ? -511 : 30,
            content.center_coordinate.At(1) + content.coordinate.At(1));
    }

    static void Pulse(SceneObject node, float size)
    {
        node.KillTweens();
        node.LocalScale = new Vector3(size);
        node.ScaleTo(size * 1.1f, 0.8).Ease(Ease.Linear).Loop(backAndForth: true).RealTime();
    }

    static void Anchor(Box box, guide_content content) =>
        (box.AnchorMin, box.AnchorMax) = (Tenths(content.anchorMin), Tenths(content.anchorMax));

    static Vector2 Tenths(int[] pair) => pair.Length == 0 ? new(0.5f) : new Vector2(pair.At(0), pair.At(1)) / 10;

    static Vector2 Centre(guide_content content) => new(content.center_coordinate.At(0), content.center_coordinate.At(1));

    /// <summary>Stops the step's timer, and lets a paused fight go on.</summary>
    void StopWaiting()
    {
        GameTimerManager.instance.Remove(_timeHandler);
        Object.Stage.Clock.Holds.Remove(this);
    }

    /// <summary>Ends the step once the player has done what its content asks for; 0 stands for any.</summary>
    void OnCompleteGuide(int done)
    {
        if (GuideManger.Step is not { con_type: Points } step || done != 0 && done != step.con_id || !LessonAct.IsAskedBy(step.con_id))
            return;
        // The group has started again, and this may be about its earlier run.
        if (guide.Get(Player.lastCompletedGuideId) is { } last && last.guide_group == step.guide_group && last.gui_rear != step.id) return;
        GuideManger.ExecuteGuide();
    }
}
