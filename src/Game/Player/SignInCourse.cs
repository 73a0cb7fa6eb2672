using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The end of a sign-in, the ways back to the start screen, and what shows that the connection is in trouble.</summary>
public static class SignInCourse
{
    const float WatchInterval = 5;
    const int Reports = 3;

    static ServerRequest BackOffice => ServerRequest.instance;

    /// <summary>Whether a level is being played: then the battle's top bar shows.</summary>
    static bool IsInLevel => GameUIManager.isVisible(UIModule.LevelProgressUI);

    /// <summary>Pauses a level while there is no connection.</summary>
    static void AwaitConnection(bool waits)
    {
        var holds = Stage.Current.Clock.Holds;
        if (waits && IsInLevel) holds.Add(GameNetWork.instance);
        else holds.Remove(GameNetWork.instance);
    }

    /// <summary>Notes the arrival of an answer that the login waits for. Others are ignored.</summary>
    public static void Answered(LoginRequestInfo kind)
    {
        if (!State.LoginReqList.Contains(kind)) return;
        State.UpdateLoginReq(kind, false);
        EnterGame();
    }

    /// <summary>Counts down the answers to wait for; after the last one the game begins.</summary>
    internal static void EnterGame()
    {
        State.LoginCount--;
        GameLog.Log($"EnterGame:{State.LoginCount},{State.LoginReqList.Count}");
        Watch();
        if (State.LoginCount != 0) return;
        CloseNetConnectPanel();
        GuideManger.ResetGuide();
        if (State.IsStartApplication)
        {
            State.IsStartApplication = false;
            BackOffice.SaveRoleLoginLog(2, State.gameAwakeTime, GameHelp.GetCurrentTimeStamp());
        }
        BackOffice.SaveErrorLog(GameLog.Login, "请求登陆模块数据返回完成", "完成计数:0");
        // A banned player sees why, and nothing else.
        if (State.gateState == LoginStateType.Banned) return;
        State.failSelectGrowthModuleType = GrowthModuleType.None;
        GameUIManager.OnCloseAll();
        EventName.LoginComplete.Raise();
        if (!Player.isFirstLogin)
        {
            Player.isFirstLogin = true;
            if (!GameHelp.isNewPlayer() && GameHelp.GetTeamLevel() >= 2)
            {
                GameHelp.OpenFunctionPanelConfig(FunctionShowConditionType.LevelCompletion, false);
                GameHelp.OpenFunctionPanelConfig(FunctionShowConditionType.TeamLevel, false);
            }
        }
    }

    /// <summary>Whether the player isn't signed in yet, or some of the sign-in's answers are still missing.</summary>
    public static bool IsSigningIn => State.LoginCount > 0 || !Player.isLogin;

    /// <summary>Reports the missing answers when none has come for 5, 10 and 15 seconds.</summary>
    public static void Watch()
    {
        GameTimerManager.instance.Remove(State.loginReqLogHandler);
        if (IsSigningIn) State.loginReqLogHandler = GameTimerManager.instance.DoTimer(WatchInterval, ReportMissing, Reports);
    }

    static void ReportMissing(float _)
    {
        BackOffice.SaveErrorLog(GameLog.Login, "请求登陆模块数据", $"完成计数:{State.LoginCount}");
        var missing = "";
        foreach (var kind in State.LoginReqList)
        {
            missing += $"未返回的请求:{kind}\n";
            BackOffice.SaveErrorLog(GameLog.Login, "请求登陆模块数据", missing);
            LogManager.Log(missing, Player.account, LogLevel.Error);
        }
        LogHelp.LogWarningCom($"===666==计数{State.LoginCount},===msg:{missing}");
        // This opens in the top layer, since the start screen may be in the one below.
        GameUIManager.Open(UIModule.LoginFailedPanel, string.Join(", ", State.LoginReqList));
    }

    /// <summary>Ends the watch when another message takes over; the next sign-in starts it anew.</summary>
    public static void EndWatch()
    {
        GameTimerManager.instance.Remove(State.loginReqLogHandler);
        GameUIManager.Close(UIModule.LoginFailedPanel);
    }

    /// <summary>Forgets what belongs to one sign-in.</summary>
    public static void ClearGameGlobalData()
    {
        GuideManger.Forget();
        State.openFunctionIdList.Clear();
    }

    /// <summary>Returns to the start screen when the server wants a new sign-in.</summary>
    public static void OnLoginAgain()
    {
        LeaveGame(endLevel: true);
        GameNetWork.instance.ClearCacheReq();
        OpenStartScreen();
    }

    /// <summary>Leaves for the start screen. A level that isn't ended goes on after the next sign-in.</summary>
    public static void ExitGame(bool isExit)
    {
        PlayerPrefsDataManger.Instance.AutoSaveData();
        GameNetWork.instance.Dispose();
        LeaveGame(isExit);
        OpenStartScreen();
    }

    /// <summary>Returns to the start screen, where the player signs in from the beginning.</summary>
    public static void BeginAnew()
    {
        GameNetWork.instance.OnInSocket();
        ExitGame(false);
        OperatorRequestManager.instance.EnterAgain();
    }

    static void LeaveGame(bool endLevel)
    {
        Player.SignOut();
        GameUIManager.OnCloseAll();
        HorizontalLevelManager.instance.Clear();
        LevelManager.Instance.OnExit(endLevel);
        AwaitConnection(false);
    }

    public static void OpenStartScreen() =>
        GameUIManager.Open(State.isRelease ? UIModule.GameLoading : UIModule.LoadingPannel, layer: UILayerConfig.UIMainLayer);

    // The connection
    public static void OpenNetConnectPanel()
    {
        EndWatch();
        if (!GameUIManager.isVisible(UIModule.NetConnectPanel)) GameUIManager.Open(UIModule.NetConnectPanel);
        AwaitConnection(true);
    }

    public static void CloseNetConnectPanel()
    {
        if (GameUIManager.GetBasePannel(UIModule.NetConnectPanel) is { isEnable: true } overlay) overlay.OnClose();
        AwaitConnection(false);
    }

    /// <summary>Says why there is no connection. The first reason stays until the player has answered.</summary>
    public static void OpenNetworkErrorPanel(LoginStateType state, bool isOnline, string? why = null)
    {
        EndWatch();
        if (!GameUIManager.isVisible(UIModule.NetworkErrorPanel))
            GameUIManager.Open(UIModule.NetworkErrorPanel, new NetworkErrorPanel.OpenData(state, isOnline, why));
        CloseNetConnectPanel();
    }

    public static void CloseNetworkErrorPanel() => GameUIManager.Close(UIModule.NetworkErrorPanel);
}
