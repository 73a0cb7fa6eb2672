using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Says why the player is no longer connected, and what can be done.</summary>
public sealed class NetworkErrorPanel : BasePannel<NetworkErrorPanel.OpenData>
{
    /// <param name="IsOnline">Only matters for maintenance: false if the server has merely refused a request, so that players in
    /// the game can go on.</param>
    /// <param name="Why">Why a sign-in was refused; null to show the state's own text.</param>
    public sealed record OpenData(LoginStateType LoginStateType, bool IsOnline, string? Why = null);

    const int ExpiredToken = 9001008;

    static GameNetWork Connection => GameNetWork.instance;

    protected override void OnCreated()
    {
        Press("btnParent/connect/btnConnect", OnConnectPressed);
        Press("btnParent/loginAgain/btnLoginAgain", OnLoginPressed);
    }

    /// <summary>Pauses the game until the player has answered.</summary>
    public override void OnEnable()
    {
        Object.Stage.Clock.Holds.Add(this);
        var (tip, connect, login) = Data.LoginStateType switch
        {
            LoginStateType.Maintenance => (1039, 0, 1501),
            LoginStateType.Kicked => (1036, 1038, 1033),
            LoginStateType.Banned or LoginStateType.ForceLogout => (1037, 0, 1501),
            LoginStateType.Token => (error_code.Get(ExpiredToken)?.lang_id ?? 0, 0, 1033),
            _ => (1031, 1032, 1033),
        };
        SetText("txtTip", Data.Why ?? Text(tip));
        Say("btnParent/connect/txtConnect", connect);
        Say("btnParent/loginAgain/txtLoginAgain", login);
        SetActive("btnParent/connect", connect != 0);
    }

    public override void OnDisable() => Object.Stage.Clock.Holds.Remove(this);

    void OnConnectPressed()
    {
        if (Data.LoginStateType == LoginStateType.Kicked) SignInCourse.BeginAnew();
        else Reconnect();
    }

    void OnLoginPressed()
    {
        switch (Data)
        {
            // Players who are in the game go on with it.
            case { LoginStateType: LoginStateType.Maintenance, IsOnline: false } when !SignInCourse.IsSigningIn: OnClose(); break;
            case { LoginStateType: LoginStateType.Kicked }: SignInAgain(); break;
            default: SignInCourse.BeginAnew(); break;
        }
    }

    void Reconnect()
    {
        State.gateState = LoginStateType.None;
        GameHelp.OpenNetConnectPanel();
        Connection.NetConnect(isConnectAgain: true);
        Hide();
    }

    static void SignInAgain()
    {
        // The account was played elsewhere: all data are asked for again.
        Player.SignOut();
        Connection.OnInSocket();
        Connection.Connect();
        // Until the new data arrive, nothing that shows the old data can be pressed.
        GameHelp.OpenNetConnectPanel();
        GameHelp.CloseNetworkErrorPanel();
        Connection.netLogic.SignIn();
    }
}
