using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Drives the program: sets everything up, opens the loading screen, starts the sign-in, and builds the game's world once
/// sign-in and tables are both complete.
/// </summary>
public sealed partial class MainGame : Component
{
    const string launchCountKey = "launchCount";

    /// <summary>The key of the player's choice of language.</summary>
    public const string languageKey = "SwichLanguangExel";

    readonly WarBgNode bgNode = new();

    protected override void OnCreated()
    {
        var stage = Object.Stage;
        LogManager.InitializeLogSystem(stage.Settings.SaveFolder);
        SDKGatherCustom.RecordLoginSteps("3", "0");
        ChooseLanguage();
        TableSet.Current.Load<sound>();
        ConfigManager.KeepVersion(sound.configName, sound.config?.version);
        TableSet.Current.Load<notice>();
        ConfigManager.KeepVersion(notice.configName, notice.config?.version);
        TableSet.Current.Load<language>();
        SoundManager.Instance.OnInit();
        UIManager.instance.OnInit();
        TipsManager.instance.OnInit();
        stage.Timers += GameTimerManager.instance.OnUpdate;
        stage.Paused += OnPaused;
        stage.Quitting += OnQuit;

        // The players' start screen lies above everything but notices; the developers' one is a screen like any other.
        if (State.isRelease)
            GameUIManager.Open(UIModule.GameLoading);
        else
        {
            SignInCourse.OpenStartScreen();
            GameUIManager.Open(UIModule.VersionPannel);
            if (LogConfig.isLogShowUI) GameLogManager.Show();
        }
        // The server's settings haven't arrived yet, so the volume kept on this machine counts.
        GameHelp.PlayRandomMusic(SoundType.MainMenu,
            PlayerPrefsUtils.HasKey(ConstConfig.BgMusicValue) ? PlayerPrefsUtils.GetFloatPlayerPrefs(ConstConfig.BgMusicValue) : 0.5f);
        CountLaunch();
    }

    static void ChooseLanguage()
    {
        int chosen = PlayerPrefsUtils.GetIntPlayerPrefs(languageKey);
        State.langType = chosen != 0 ? (langageType)chosen
            : SDKGatherCustom.isSimplifiedChinese() ? langageType.zh
            : SDKGatherCustom.isTraditionalChinese() ? langageType.tw : State.langType;
    }

    static void CountLaunch()
    {
        State.launchCount = Math.Max(1, PlayerPrefsUtils.GetIntPlayerPrefs(launchCountKey));
        State.IsStartApplication = true;
        State.gameAwakeTime = GameHelp.GetCurrentTimeStamp();
        PlayerPrefsUtils.SetIntPlayerPrefs(launchCountKey, State.launchCount + 1);
        SDKManager.Instance.SetAndroidLog(launchCountKey, $"{State.launchCount}", SDKGatherCustom.loginEventNumber, true);
        SDKManager.Instance.SetAndroidLog("", $"{launchCountKey}:{State.launchCount}", "", false);
        ServerRequest.instance.SaveErrorLog(GameLog.Login, launchCountKey, $"{State.launchCount + 1}");
        ServerRequest.instance.SaveRoleLoginLog(1, State.gameAwakeTime, 0);
        ServerRequest.instance.OnAddEvent();
    }

    protected override void OnStarted()
    {
        AddEvent();
        State.OnInit(Object.Stage.Find("WarNode")!);
        CameraManager.Instance.OnInit();
        PlayerManager.instance.OnInit();
        MainCityManager.instance.AddEvent();
        PlayerPrefsDataManger.Instance.OnInit();
        if (State.isRelease) EventName.SdkLogin.Raise();
    }

    /// <summary>Handles the keys of developers' builds: G for commands, M for an arena match, unless a field has the focus.</summary>
    protected override void OnFrame()
    {
        var input = Object.Stage.Input;
        if (State.isRelease || input.Focus != null || !Player.isLogin) return;
        if (input.KeyDown("G"))
        {
            if (GameUIManager.isVisible(UIModule.GmPanel)) GameUIManager.Close(UIModule.GmPanel);
            else GameUIManager.Open(UIModule.GmPanel);
        }
        else if (input.KeyDown("M")) PvpManager.instance.OnEnterPvpLevel();
    }

    void AddEvent()
    {
        EventName.onStartGame.Hear(OnStartGame);
        EventName.Connected.Hear(status =>
        {
            if (status is NetStatus.close) Player.SetLogin(false);
        });
        EventName.SDKSwitchUser.Hear(OnSwitchUser);
    }

    /// <summary>Takes the game back to its beginning when another account signs in.</summary>
    static void OnSwitchUser()
    {
        if (!SDKManager.Instance.IsSwitchAccount) return;
        SDKManager.Instance.IsSwitchAccount = false;
        OperatorRequestManager.instance.OnReset();
        State.SetCurrentWarType(WarType.None);
        GameHelp.ExitGame(true);
    }

    /// <summary>Forgets what belongs to one sign-in, including what screens remember.</summary>
    public static void ClearAllData()
    {
        GameHelp.ClearGameGlobalData();
        GameUIManager.ClearAllPanelData();
    }

    /// <summary>Enters the game once tables and answers have arrived, after a sign-in or a reconnection.</summary>
    void OnStartGame()
    {
        // An expedition goes on by itself.
        if (State.currentMapType != MapType.main) return;
        OnInitConfig();
        SDKGatherCustom.RecordLoginSteps("11", $"{Player.roleId}");
        AreaManager.instance.changeSceneState(1);
        HeroQueues.Restore();
        bgNode.OnStart();
        int interrupted = State.isResumeLevel ? LevelCacheManager.instance.Kept.levelId : 0;
        // If a level is entered, loading goes on until it is ready.
        if (interrupted >= 1) LevelManager.Instance.EnterLevel(LevelType.level, interrupted);
        else
        {
            // A fight that was cut short by a lost connection and can't be resumed must not run on behind the home screen.
            LevelManager.Instance.OnExit(true);
            if (GameHelp.isNewPlayer()) LevelManager.Instance.EnterLevel(LevelType.level, level.All[0].id);
            else
            {
                EventName.UIGotoMainCity.Raise();
                EventName.ModuleLoadingSucceed.Raise();
            }
        }
        EventName.UIMainInit.Raise();
    }

    /// <summary>Sets up what needs tables or the player's data.</summary>
    static void OnInitConfig()
    {
        State.SetCurrentWarType(WarType.None);
        State.isLoadedGameRes = true;
        GameFrameManager.Instance.OnInit();
        State.OnInitConfig();
        // Saves a level in play as it is, before its coins are cleared.
        LevelCacheManager.instance.OnInit();
        PlayerManager.instance.OnReset();
        PlayerManager.instance.OnInitSelfData();
        InputEventManager.Instance.Startup();
    }

    static void OnPaused(bool pause)
    {
        State.ApplicationPause = pause;
        if (!pause) return;
        GameNetWork.instance.OnReset();
        GameNetWork.instance.isApplicationPause = true;
    }

    static void OnQuit()
    {
        LogManager.OnApplicationQuit();
        State.SetWorldState(WorldState.Exit);
        State.SetRoundState(RoundState.None);
        GameNetWork.instance.Dispose();
    }
}
