namespace Starstack.Game;

/// <summary>
/// Keeps the one connection to the game server: opens it, watches over it with a heartbeat, signs in again after a loss
/// and gives up after a number of tries. Frames wait here while there is no connection.
/// </summary>
public sealed partial class GameNetWork : Singleton<GameNetWork>
{
    const int connectMaxCount = 6;
    const float FirstDelay = 0.1f, DelayStep = 0.3f, DelayAfterPause = 0.06f;

    readonly Queue<(int Id, string Text)> cacheReq = new(), cacheReqNotLogin = new();
    WebSockets? myWSocket;
    NetStatus netStatus;
    int heartBeat = -1, reconnect = -1;

    /// <summary>Tries since the last open connection: each makes the next one wait longer.</summary>
    int connectCount;

    /// <summary>Whether a connection has been open before; the next one signs in again.</summary>
    bool isInit;

    public GameNetLogic netLogic { get; } = new();

    /// <summary>
    /// Whether the program was in the background: the next lost connection is then restored sooner, and without a message.
    /// </summary>
    public bool isApplicationPause { get; set; }

    public bool IsOpen => myWSocket is { IsOpen: true };

    public NetStatus GetNetStatus() => netStatus;

    /// <summary>Whether all tries are used up.</summary>
    public bool IsMaxConnect() => connectCount >= connectMaxCount;

    /// <summary>Tries to connect. After a few tries with a player signed in, the error screen asks what to do.</summary>
    public void Connect()
    {
        if (IsMaxConnect())
        {
            connectCount = 0;
            GameHelp.OpenNetworkErrorPanel(State.gateState, isOnline: true);
            return;
        }
        if (HasRole)
        {
            State.SetConnectAgain(State.LoginCount < 1);
            connectCount++;
        }
        connectSocket();
    }

    /// <summary>Connects without counting a try.</summary>
    public void NetConnect(bool isConnectAgain)
    {
        State.SetConnectAgain(isConnectAgain);
        connectSocket();
    }

    /// <summary>Connects again after an advert, if the connection was lost meanwhile.</summary>
    public void AdReconnect()
    {
        if (myWSocket is { IsOpen: false }) connectSocket();
    }

    void connectSocket()
    {
        // Closes the previous connection, or the server would have two for one player.
        CloseConnection();
        myWSocket = new WebSockets { onOpen = OnOpen, onClose = OnClose, onError = OnError, onData = OnData };
        SetStatus(NetStatus.Connecting);
        ServerRequest.instance.SaveErrorLog(GameLog.NetWork, "InitWebsocket url", State.currentServerUrl);
        myWSocket.Init(State.currentServerUrl);
    }

    void OnOpen()
    {
        if (!isInit) ReSendCacheReq();
        OnCheckNetWorkStatus(5);
        if (isInit && State.AccountName != "" && !SignInAgain())
        {
            SetStatus(NetStatus.close);
            return;
        }
        isInit = true;
        connectCount = 0;
        SetStatus(NetStatus.Connected);
        StartHeartBeat();
    }

    /// <summary>Signs in again after a loss, or shows why it can't. False if the connection was given up.</summary>
    bool SignInAgain()
    {
        switch (State.gateState)
        {
            case LoginStateType.None:
                // A sign-in may be queued already. Without the platform's token there is nothing to sign in with yet.
                if (cacheReq.Count > 0) ReSendCacheReq();
                else if (!State.isRelease || SDKParamTool.OperatorToken.Length > 0) netLogic.SignIn();
                return true;
            case LoginStateType.Normal: // the server wants a new sign-in from the start screen
                OnInSocket();
                GameHelp.OnLoginAgain();
                OperatorRequestManager.instance.EnterAgain();
                return false;
            case LoginStateType.Banned:
                State.SetAccountName("");
                break;
            case LoginStateType.Maintenance or LoginStateType.Kicked or LoginStateType.ForceLogout:
                break;
            default:
                return true;
        }
        GameHelp.OpenNetworkErrorPanel(State.gateState, isOnline: true);
        return true;
    }

    void OnClose() => Lost("closeWebsocket", "websocket close");

    void OnError() => Lost("errorWebsocket", "errorWebsocket");

    void Lost(string title, string content)
    {
        SetStatus(NetStatus.close);
        CloseConnection();
        StopHeartBeat();
        if (State.gateState != LoginStateType.Banned) OnReconnect();
        ServerRequest.instance.SaveErrorLog(GameLog.NetWork, title, content);
    }

    void OnReconnect()
    {
        ServerRequest.instance.SaveErrorLog(GameLog.NetWork, "OnReconnect",
            $"isApplicationPause:{isApplicationPause},type:{NameOf(State.gateState)},connectCount:{connectCount}");
        if (HasRole && !isApplicationPause) GameHelp.OpenNetConnectPanel();
        reconnect =
            GameTimerManager.instance.DoTimer(isApplicationPause ? DelayAfterPause : FirstDelay + connectCount * DelayStep, _ => Connect());
        isApplicationPause = false;
    }

    /// <summary>Closes the connection, and cancels the next try. Unanswered requests count as refused.</summary>
    void CloseConnection()
    {
        myWSocket?.Destroy();
        foreach (int id in unanswered) Notes.Refuse(id);
        unanswered.Clear();
        GameTimerManager.instance.Remove(reconnect);
    }

    /// <summary>Drops the connection and its state, before a new sign-in.</summary>
    public void OnInSocket()
    {
        CloseConnection();
        isInit = false;
        connectCount = 0;
        State.gateState = LoginStateType.None;
        State.SetConnectAgain(false);
    }

    public void OnReset() => connectCount = 0;

    public override void Dispose()
    {
        StopHeartBeat();
        ClearCacheReq();
        CloseConnection();
    }

    void SetStatus(NetStatus status)
    {
        netStatus = status;
        EventName.Connected.Raise(status);
    }

    static bool HasRole => Player is { roleId: not 0 };

    static string NameOf(LoginStateType state) => state switch
    {
        LoginStateType.None => "None",
        LoginStateType.Normal => "正常",
        LoginStateType.Maintenance => "系统维护",
        LoginStateType.Kicked => "顶号",
        LoginStateType.Banned => "封号",
        LoginStateType.ForceLogout => "强制下线",
        _ => "",
    };

    // Heartbeat. Like all timers it stops while the window is minimised; the server allows for that.
    void StartHeartBeat()
    {
        StopHeartBeat();
        heartBeat = GameTimerManager.instance.DoTimer(State.heartTime, Beat, 0);
    }

    void StopHeartBeat()
    {
        GameTimerManager.instance.Remove(heartBeat);
        heartBeat = -1;
    }

    void Beat(float _)
    {
        if (IsOpen) netLogic.SendHeartBeat();
    }
}
