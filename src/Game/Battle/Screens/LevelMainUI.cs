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
        On(EventName.OnLevelStatusTips, result =>
        {
            if (GameCatManager.instance.GetAllEntities().Count > 0) GameUIManager.Open(UIModule.LevelPrompt, result);
        });
        On(EventName.UIEnterLevel, _ => EventManager.Dispatch(EventName.OnReadyLevel, LevelStatus.curLvl));
        On(EventName.OpenLevelUIPanel, _ => OPenLevelPanel());
        On(EventName.OnLevelComplete, _ => EventManager.Dispatch(EventName.WinEnd, true));
        On(EventName.OnLevelFail, _ => OnLevelFail());
        On(EventName.PauseLevel, pause => OnPauseLevel((PauseData)pause!));
        OnSwitch(EventName.WinEnd, OnGameWinEnd, UIModule.WinEndUI);
        OnSwitch(EventName.FallEnd, OnGameFail, UIModule.FailEndUI);
        OnSwitch(EventName.ResurrectionEnd, OnGameResurrectionEnd, UIModule.ResurrectionEndUI);

        static void On(string name, Action<object?> act) => EventManager.AddListener(name, act);

        // True begins the end of a level, false closes its screen.
        static void OnSwitch(string name, Action begin, ScreenName screen) => On(name, shown =>
        {
            if (shown is true) begin();
            else GameUIManager.Close(screen);
        });
    }

    static void OPenLevelPanel()
    {
        const double Overlap = 0.1;
        GameUIManager.Open(UIModule.LevelProgressUI);
        Stage.Current.Tweens.Delay(Overlap, () => GameUIManager.Close(UIModule.LevelTipPanel)).RealTime();
        GameUIManager.Open(UIModule.LevelUIPannel);
        TowerData.Instance.StartSpwanHeroCoroutines();
    }

    /// <summary>All hearts are gone. Who can still be revived is asked.</summary>
    static void OnLevelFail()
    {
        Level.curLevelStatus = LevelStatus.curLvl;
        EventManager.Dispatch(Level.reliveCount-- > 0 ? EventName.ResurrectionEnd : EventName.FallEnd, true);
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

    static void OnGameFail()
    {
        Manager.Close();
        Manager.ClearUnits();
        CloseBars();
        if (!Shows(UIModule.FailEndUI)) EventManager.Dispatch(EventName.ExitLevel, true);
    }

    /// <summary>Who stops a fight sees the screen that lets him go on.</summary>
    static void OnPauseLevel(PauseData pause) => Fight.Current.Paused = pause.IsPause && (!pause.IsOnPauseUI || Shows(UIModule.PauseEndUI));

    static void OnGameResurrectionEnd()
    {
        if (!Shows(UIModule.ResurrectionEndUI)) OnGameFail();
    }

    /// <summary>Opens a screen that may still have to be written.</summary>
    static bool Shows(ScreenName screen)
    {
        GameUIManager.Open(screen);
        return GameUIManager.isVisible(screen);
    }

    /// <summary>The level is left.</summary>
    public void OnExit() => CloseBars();

    static void CloseBars() => GameUIManager.Close(UIModule.LevelProgressUI, UIModule.LevelPrompt, UIModule.LevelUIPannel, UIModule.LevelTipPanel, UIModule.TwoPlayerFirePanel);
}
