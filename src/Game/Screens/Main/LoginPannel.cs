using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Signs in with an account of another service or as a guest, without the start screen. No other screen leads here, and the
/// buttons only work in players' builds.
/// </summary>
public sealed class LoginPannel : BasePannel
{
    const string SDKLoginType = "SDKLoginType", Version = "0.0.236";
    const int SigningIn = 1042;

    static SDKManager Accounts => SDKManager.Instance;

    protected override void OnCreated()
    {
        Press("center/login/ButtonFacebook", Accounts.FacebookLogin);
        Press("center/login/ButtonGoogle", Accounts.GoogleLogin);
        Press("center/login/ButtonGuest", Accounts.VisitorLogin);
        Hear(EventName.LoginWaitCallback, () => Show(isWaiting: true));
        Hear(EventName.LoginSucceedCallback, Enter);
        Hear(EventName.LoginAccountFailure, _ => Show(isWaiting: false));
        Hear(EventName.UIMainInit, OnClose);
    }

    public override void OnEnable()
    {
        State.currentServerUrl = State.extranetDevServerUrl;
        if (!GameNetWork.instance.IsOpen) GameNetWork.instance.Connect();
        Say("center/wait/txt", SigningIn);
        Show(isWaiting: false);
        // If the preferences hold a way to sign in, uses it without asking. The game itself never stores one there.
        switch (PlayerPrefsUtils.GetStringPlayerPrefs(SDKLoginType))
        {
            case "0": Accounts.VisitorLogin(); break;
            case "1": Accounts.FacebookLogin(); break;
            case "3": Accounts.GoogleLogin(); break;
        }
    }

    void Show(bool isWaiting)
    {
        SetActive("center/login", !isWaiting);
        SetActive("center/wait", isWaiting);
    }

    static void Enter(string token)
    {
        // The home screen still shows the previous player's progress.
        GameUIManager.Close(UIModule.MainlevelsUI);
        GameHelp.ClearGameGlobalData();
        SDKParamTool.Current.OperatorToken = token;
        GameSound.PlaySound(SoundIds.Enter);
        LoginManger.instance.OnInit();
        ConfigManager.instance.OnInit();
        Net.SendUserLogin(1, token, Version);
    }
}
