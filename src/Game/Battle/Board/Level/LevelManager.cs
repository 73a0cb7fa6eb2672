using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The way into and out of every level on the board: the campaign's, daily copies, floors of the tower and trials of the temple.
/// A level is entered, made ready, and started; another try at it begins with making it ready. From its first round on,
/// <see cref="LevelLogic"/> takes over. Each step raises an event.
/// </summary>
public sealed class LevelManager : MonoSingleton<LevelManager>
{
    /// <summary>Seconds between a level being ready and its first round.</summary>
    const double Pause = 1;

    public LevelLogic lvlLogic { get; } = new();
    public LevelScene lvlScene { get; } = new();
    public LevelNet lvlNet { get; } = new();
    public LevelRandomEventLogic randomEventLogic { get; } = new();
    public LevelMainUI lvlMainUI { get; } = new();

    /// <summary>Whether a level, a match or a walk has been entered, and not left for home.</summary>
    bool isPlaying;

    LevelParam Level => lvlLogic.levelParam;

    protected override void Init()
    {
        lvlNet.OnInit();
        lvlScene.AddEvent();
        lvlMainUI.AddEvent();
        EventName.ExtendsCount.Hear(lvlLogic.OnExtendsHandler);
        EventName.AddLevelLifeCount.Hear(count => lvlLogic.SetHearts(Level.liveWallCount + count));
        EventName.AddCatLimitCount.Hear(count => lvlLogic.OnAddCatLimitCount(count));
        EventName.OnLoginInitLevel.Hear(() => lvlLogic.OnInitLevel());
        EventName.TempleTrialsPassLevel.Hear(OnTempleTrialsPassLevel);
        EventName.ExitLevel.Hear(OnExitLevel);
        PlayerManager.instance.PlayerChanged += Level.Reset;
    }

    /// <summary>Leaves whatever is played and enters a level.</summary>
    public void EnterLevel(LevelType lvltype, int levelId)
    {
        OnExit(false);
        isPlaying = true;
        if (State.isResumeLevel)
        {
            State.isHaveResumeLevel = true;
            levelId = LevelCacheManager.instance.Kept.levelId;
            HeroQueues.Send(LevelCacheManager.instance.Kept.lineUp - 1);
            Level.SetLevelDifficulty(Level.levelDifficulty);
        }
        State.currentMapType = MapType.main;
        State.SetCurrentWarType(WarType.PVE);
        EventName.AddEntityInputEvent.Raise();
        AreaManager.instance.changeSceneState(0);
        SetLevelCats();
        GameUIManager.Close(UIModule.MainlevelsUI);
        EventName.MainTabBarClose.Raise(LevelStatus.curLvl);
        Level.Choose(LevelPlan.Of(lvltype, levelId));
        Level.SetGameOver(false);
        Level.SetCurLevelId(levelId);
        ModuleLoadingBar.Open();
        CameraManager.Instance.ToWar(OnEnterLevel, GameGlobalVar.levelCameraMoveTime);
        LevelResCache.instance.InitLevelRes(Level.plan, Level.catList);
        EventName.UIEnterLevelReady.Raise();
    }

    /// <summary>Sets the cats of the level: the player's line-up, or before the first victory the cats of its lessons.</summary>
    void SetLevelCats()
    {
        Level.catList.Clear();
        IReadOnlyList<int> lineUp = GameHelp.isNewPlayer() && LevelLogic.FirstCats is [_, ..] first ? first : State.fightCatIds;
        Level.catList.AddRange(lineUp.Where(id => id > 0));
        Level.lineUp = State.currentHeroQueueId;
    }

    /// <summary>Called when the view has reached the board.</summary>
    void OnEnterLevel()
    {
        EventName.UIEnterLevel.Raise(Level.plan.Id);
        OnReadyLevel();
        State.SetLevelDefaultAnimationTimeScale();
        ModuleLoadingBar.Run(() => EventName.ModuleLoadingSucceed.Raise());
    }

    /// <summary>Begins another try at the level that has just ended.</summary>
    public void Replay()
    {
        OnExit(false);
        Level.SetGameOver(false);
        OnReadyLevel();
    }

    /// <summary>Begins a try, with a fight of its own.</summary>
    public void OnReadyLevel()
    {
        EventName.OnReadyLevel.Raise(Level.curLevelStatus);
        Fight.Begin(new LevelReferee(lvlLogic)).Notes.firstShowHero = true;
        Level.startTime = Stage.Current.Clock.RealTime;
        EventName.OnCompleteReady.Raise();
        GameEnemyManager.instance.OnClearEntity();
        if (State.isResumeLevel) lvlLogic.OnResumeLevel();
        else lvlLogic.OnResetLevel();
        State.SetRoundState(RoundState.Ready);
        GameHelp.PlayRandomMusic(SoundType.Battle);
        Fight.Current.After(Pause, OnStartLevel);
    }

    /// <summary>Begins the first round. <see cref="LevelLogic.OnNextLevel"/> says what follows.</summary>
    void OnStartLevel()
    {
        EventName.OnStartLevel.Raise(levelResult.CatWin);
        lvlLogic.OnNextLevel(levelResult.None);
        // An interrupted level may have resumed at its end.
        if (Level.isGameOver) return;
        if (Level.plan.TellsStory) GameUIManager.Open(UIModule.LevelTipPanel);
        State.SetRoundState(RoundState.War);
    }

    /// <summary>
    /// Called when the server has recorded a trial. After a lost connection, the player may be home by then, or in another
    /// trial.
    /// </summary>
    void OnTempleTrialsPassLevel()
    {
        if (!Fight.Current.Notes.isReported) return;
        switch (Player.templeTrialsInfo.cache_levelResult)
        {
            case levelResult.CatWin: lvlLogic.Win(); break;
            case levelResult.EnemyWin: lvlLogic.Lose(); break;
        }
    }

    /// <summary>Leaves whatever is played, for a match or a walk.</summary>
    public void LeaveFor(LevelType kind, MapType board, WarType war)
    {
        OnExit(false);
        isPlaying = true;
        // After a lost connection in a level, fingers may still move its view.
        EventName.RemoveEntityInputEvent.Raise();
        EventName.MainTabBarClose.Raise(LevelStatus.curLvl);
        Level.Choose(LevelPlan.Of(kind, 0));
        State.currentMapType = board;
        State.SetCurrentWarType(war);
        State.SetLevelDefaultAnimationTimeScale();
    }

    /// <summary>Leads home from whatever is played.</summary>
    public void GoHome() => EventName.ExitLevel.Raise();

    void OnExitLevel()
    {
        OnExit(true);
        HeroQueues.Restore();
        EventName.UIGotoMainCity.Raise();
        AreaManager.instance.changeSceneState(1);
        EventName.RemoveEntityInputEvent.Raise();
    }

    /// <summary>Leaves the current level, match or walk.</summary>
    /// <param name="isExit">Whether for good: it can't be resumed later.</param>
    public void OnExit(bool isExit)
    {
        GameLog.Log($"=LevelManager===OnExit===isExit:{isExit}");
        LevelCacheManager.instance.Leave();
        Forget();
        if (isExit)
        {
            Close();
            if (isPlaying) GameHelp.PlayRandomMusic(SoundType.MainMenu);
            isPlaying = false;
        }
        State.SetRoundState(RoundState.None);
        EventName.closeFireWeapen.Raise();
        State.SetWorldState(WorldState.MainCity);
        lvlMainUI.OnExit();
        randomEventLogic.OnCloseAll();
        ClearUnits();
        lvlScene.OnReset();
        MapManager.Map.OnReset();
        MapManager.Map.ClearAllLock();
        AreaManager.instance.OnReset();
        Fight.Current.End();
    }

    /// <summary>Closes a level that is over: won, lost or given up. There is nothing to resume.</summary>
    public void Close()
    {
        Forget();
        Level.SetGameOver(true);
        LevelCacheManager.instance.OnDestroy();
        State.SetIsResumeLevel(false);
    }

    /// <summary>Cancels the level's delayed calls, or they would disturb what follows.</summary>
    static void Forget()
    {
        Fight.Current.Forget();
        CameraManager.Instance.Forget();
    }

    /// <summary>Takes both sides off the board.</summary>
    public void ClearUnits()
    {
        ItemDropManager.instance.OnClearAll();
        GameEntityManager.instance.OnClearEntity();
        EffectManager.instance.OnClear();
        GameCatManager.instance.Dispose();
        GameEquipManager.instance.Dispose();
        GameEnemyManager.instance.OnClearEntity();
    }

    /// <summary>Tells the operator how the level went.</summary>
    public void UpLoadLevelResult(bool result)
    {
        int seconds = (int)(Stage.Current.Clock.RealTime - Level.startTime);
        ActionEventManager.LevelEvent(Level.levelType, seconds * 1000, Level.plan.Tag, result);
    }
}
