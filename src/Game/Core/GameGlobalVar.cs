using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The state that the whole game shares. Every subsystem keeps its part in a file next to its code; this one holds
/// build, servers, login and world.
/// </summary>
public sealed partial class GameGlobalVar : Singleton<GameGlobalVar>
{
    // Build and run
    public string version = "1.2.2";
    public string releaseVersion = "1.2.2";

    /// <summary>
    /// Whether this is the players' build: sign-in through the host (<see cref="IHostLayer"/>), no developer panels, no log
    /// files.
    /// </summary>
    public bool isRelease = true;
    public bool isNetRelease = true;
    public bool isDebug;
    public bool isDebugLog;
    public bool isAsync;
    public int launchCount;
    public langageType langType
    {
        get;
        set
        {
            field = value;
            Label.LowPunctuation = value == langageType.zh;
        }
    } = langageType.tw;
    public DeviceRegion deviceRegion;
    public long gameAwakeTime;
    public bool IsStartApplication;
    public string? AccountName { get; private set; }

    // Servers. The program sets the addresses: they belong to the machine that it runs on.
    public string currentServerUrl = "";
    public string intranetServerUrl = "";
    public string intranetTestServerUrl = "";
    public string extranetDevServerUrl = "";
    public string backstageExtranetURL = "";
    public string backstageExtranetDevURL = "";
    public string privacyPolicyUrl = "";
    public NetType netType;

    /// <summary>Seconds between heartbeats to the server.</summary>
    public float heartTime = 5;
    public bool isConnectAgain { get; private set; }

    // Login
    /// <summary>Answers that the login still waits for; 99 while a sign-in from the start screen is unanswered.</summary>
    public int LoginCount;
    public bool IsLoadConfigComplete;
    public List<LoginRequestInfo> LoginReqList = [];
    public int loginReqLogHandler;
    public bool isLoginAddFunctionId = true;
    public LoginStateType gateState;

    // World
    public WorldState worldState { get; private set; }

    /// <summary>Starts as 0, which is none of the named states.</summary>
    public RoundState roundState { get; private set; }
    public WarType currentWarType { get; private set; }
    public MapType currentMapType;
    public bool isResumeLevel { get; private set; }

    public void SetWorldState(WorldState state)
    {
        worldState = state;
        GameLog.Log($"===SetWorldState===:{state}");
    }

    public void SetRoundState(RoundState state)
    {
        roundState = state;
        GameLog.Log($"===SetRoundState===:{state}");
    }

    public void SetCurrentWarType(WarType type)
    {
        currentWarType = type;
        GameLog.Log($"===SetCurrentWarType===:{type}");
    }

    public void SetIsResumeLevel(bool resume)
    {
        isResumeLevel = resume;
        GameLog.Log($"===SetIsResumeLevel===:{resume}");
    }

    public void SetConnectAgain(bool again)
    {
        isConnectAgain = again;
        GameLog.Log($"===isConnectAgain===:{again}");
    }

    public void SetAccountName(string name)
    {
        AccountName = name;
        GameLog.Log("=====AccountName:" + name);
    }

    /// <summary>Notes a login request as sent or answered.</summary>
    public void UpdateLoginReq(LoginRequestInfo kind, bool add)
    {
        if (add) LoginReqList.Add(kind);
        else LoginReqList.Remove(kind);
        GameLog.Log($"LoginReqList.count:{LoginReqList.Count}");
    }

    /// <summary>Does nothing: the state lives as long as the game.</summary>
    public override void Dispose() { }
}
