using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Says which screens show during a level, and brings a level to its end before the last one does.</summary>
public sealed class LevelMainUI
{
    static LevelManager Manager => LevelManager.Instance;
    static LevelParam Level => Manager.lvlLogic.levelParam;

    public void AddEvent()
    {
        EventName.OnLevelStatusTips.Hear(result =>
        {
            if (GameCatManager.instance.GetAllEntities().Count > 0) GameUIManager.Open(UIModule.LevelPrompt, result);
        });
        EventName.UIEnterLevel.Hear(() => EventName.OnReadyLevel.Raise(LevelStatus.curLvl));
        EventName.OpenLevelUIPanel.Hear(OPenLevelPanel);
        EventName.OnLevelComplete.Hear(() => EventName.WinEnd.Raise(true));
        EventName.OnLevelFail.Hear(OnLevelFail);
        EventName.ShowBossTip.Hear(() => GameUIManager.Open(UIModule.LevelBossTip));
        EventName.PauseLevel.Hear(OnPauseLevel);
        OnSwitch(EventName.WinEnd, OnGameWinEnd, UIModule.WinEndUI);
        OnSwitch(EventName.FallEnd, OnGameFail, UIModule.FailEndUI);
        OnSwitch(EventName.ResurrectionEnd, () => GameUIManager.Open(UIModule.ResurrectionEndUI), UIModule.ResurrectionEndUI);

        // True begins the end of a level, false closes its screen.
        static void OnSwitch(Event<bool> what, Action begin, ScreenName screen) => what.Hear(shown =>
        {
            if (shown) begin();
            else GameUIManager.Close(screen);
        });
    }

    static void OPenLevelPanel()
    {
        const double Overlap = 0.1;
        GameUIManager.Open(UIModule.LevelProgressUI);
        Stage.Current.Tweens.Delay(Overlap, () => GameUIManager.Close(UIModule.LevelTipPanel)).RealTime();
        GameUIManager.Open(UIModule.LevelUIPannel);
    }

    /// <summary>All hearts are gone. Who can still be revived is asked.</summary>
    static void OnLevelFail()
    {
        GameUIManager.Close(UIModule.LevelPrompt);
        Level.curLevelStatus = LevelStatus.curLvl;
        (Level.reliveCount > 0 ? EventName.ResurrectionEnd : EventName.FallEnd).Raise(true);
    }

    static void OnGameWinEnd()
    {
        Manager.Close();
        Manager.lvlLogic.SaveLevelId();
        Manager.ClearUnits();
        CloseBars();
        // A lesson or a story comes first, and opens the victory screen behind itself.
        int lesson = guide.Get(PlayerManager.instance.SelfPlayer.executeGuideId)?.guide_group ?? 0;
        if (guide_group.Get(lesson)?.conditions != (int)GuideConditionType.BeforeCompleteMainLevel && GameGlobalVar.instance.executePlotId == 0)
            GameUIManager.Open(UIModule.WinEndUI);
    }

    /// <summary>The level is lost or given up. The cats say why, before they leave the board.</summary>
    static void OnGameFail()
    {
        var advice = LossAdvice.Find();
        GameGlobalVar.instance.isGameFall = true;
        Manager.lvlLogic.UpLoadLevelResult();
        Manager.Close();
        Manager.ClearUnits();
        CloseBars();
        GameUIManager.Open(UIModule.FailEndUI, advice);
    }

    static void OnPauseLevel(PauseData pause)
    {
        Fight.Current.Paused = pause.IsPause;
        if (pause.IsOnPauseUI) GameUIManager.Open(UIModule.PauseEndUI);
    }

    /// <summary>The level is left.</summary>
    public void OnExit() => CloseBars();

    static void CloseBars() => GameUIManager.Close(UIModule.LevelProgressUI, UIModule.LevelPrompt, UIModule.LevelUIPannel, UIModule.LevelTipPanel, UIModule.TwoPlayerFirePanel, UIModule.LevelBossTip);
}
