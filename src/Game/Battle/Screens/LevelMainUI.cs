using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Decides which screens show during a level.</summary>
public sealed class LevelMainUI
{
    public void AddEvent()
    {
        EventName.OnLevelStatusTips.Hear(result =>
        {
            if (GameCatManager.instance.GetAllEntities().Count > 0) GameUIManager.Open(UIModule.LevelPrompt, result);
        });
        EventName.OpenLevelUIPanel.Hear(OPenLevelPanel);
        EventName.ShowBossTip.Hear(() => GameUIManager.Open(UIModule.LevelBossTip));
        EventName.PauseLevel.Hear(OnPauseLevel);
        EventName.OnLevelFail.Hear(() => GameUIManager.Close(UIModule.LevelPrompt));
        OnSwitch(EventName.ResurrectionEnd, () => GameUIManager.Open(UIModule.ResurrectionEndUI), UIModule.ResurrectionEndUI);
        OnSwitch(EventName.WinEnd, OnGameWinEnd, UIModule.WinEndUI);
        OnSwitch(EventName.FallEnd, OnGameFail, UIModule.FailEndUI);

        // True opens the screen, false closes it.
        static void OnSwitch(Event<bool> what, Action show, ScreenName screen) => what.Hear(shown =>
        {
            if (shown) show();
            else GameUIManager.Close(screen);
        });
    }

    static void OPenLevelPanel()
    {
        const double Both = 0.1; // how long the top bar and the shrinking tip both show
        GameUIManager.Open(UIModule.LevelProgressUI);
        GameUIManager.Get<LevelTipPanel>()?.Shrink(Both);
        Stage.Current.Tweens.Delay(Both, () => GameUIManager.Close(UIModule.LevelTipPanel)).RealTime();
        GameUIManager.Open(UIModule.LevelUIPannel);
    }

    static void OnGameWinEnd()
    {
        CloseBars();
        OpenVictory();
    }

    /// <summary>Opens the victory screen, unless a lesson or a story comes first, which then opens it.</summary>
    public static void OpenVictory()
    {
        if (!GuideManger.HoldsVictory && State.executePlotId == 0) GameUIManager.Open(UIModule.WinEndUI);
    }

    static void OnGameFail()
    {
        CloseBars();
        GameUIManager.Open(UIModule.FailEndUI);
    }

    static void OnPauseLevel(PauseData pause)
    {
        Fight.Current.Paused = pause.IsPause;
        if (pause.IsOnPauseUI) GameUIManager.Open(UIModule.PauseEndUI);
    }

    /// <summary>Closes the bars when the level is left.</summary>
    public void OnExit() => CloseBars();

    static void CloseBars() =>
        GameUIManager.Close(UIModule.LevelProgressUI, UIModule.LevelPrompt, UIModule.LevelUIPannel, UIModule.LevelTipPanel,
            UIModule.TwoPlayerFirePanel, UIModule.LevelBossTip, UIModule.PauseEndUI, UIModule.deleteCatTip,
            UIModule.LevelHeroRecyclePannel);
}
