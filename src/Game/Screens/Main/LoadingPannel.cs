using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The developers' start screen: takes an account's name and a server.</summary>
public sealed class LoadingPannel : BasePannel
{
    const string cacheName = "cacheName", netType = "netType";

    static readonly Color Chosen = new(0.5f, 0.5f, 0.5f, 1);

    // The servers by their buttons, with their numbers in the preferences
    static readonly (string Button, int Type, Func<GameGlobalVar, string> Address, NetType Net)[] Servers =
    [
        ("intranetBtn", 1, state => state.intranetServerUrl, NetType.Intranet),
        ("extranetBtn", 2, state => state.extranetDevServerUrl, NetType.InternetDev),
        ("intranetTestBtn", 3, state => state.intranetTestServerUrl, NetType.Intranet),
    ];

    TextInput account = null!;
    Button loginBtn = null!;
    Slider slider = null!;

    static string Prompt => notice.Get(1)?.inputid_chs ?? "";

    protected override void OnCreated()
    {
        account = FindInputField("loginNode/msgNode/msgTxt");
        account.Text = PlayerPrefsUtils.GetStringPlayerPrefs(cacheName);
        loginBtn = FindButton("loginNode/loginBtn");
        slider = FindSlider("rootNode/Slider");
        foreach (var server in Servers) Press("netWorkNode/" + server.Button, () => SelectNetBtn(server.Type));
        loginBtn.Clicked.Add(OnLogin);
        Press("loginNode/noticeBtn", () =>
        {
            GameSound.PlaySound(SoundIds.Tap);
            GameUIManager.Open(UIModule.NoticePanel);
        });
    }

    public override void OnInitData(object? datas)
    {
        ShowLogin(true);
        loginBtn.Interactable = true;
        bool simplified = State.langType == langageType.zh;
        FindImage("ImageName").Sprite = ResManager.Instance.LoadLanguageSprite("loadName");
        SetText("loginNode/loginBtn/startText", simplified ? "进入游戏" : "進入遊戲");
        SetText("loginNode/noticeBtn/txtNotice", "公告");
        SetText("loginNode/msgNode/msgTxt/Placeholder", simplified ? "请输入账号ID" : "請輸入賬號ID");
        SelectNetBtn(int.TryParse(PlayerPrefsUtils.GetStringPlayerPrefs(netType), out int type) ? type : 1);
    }

    void ShowLogin(bool shown)
    {
        SetActive("loginNode", shown);
        SetActive("rootNode", !shown);
    }

    void SelectNetBtn(int type)
    {
        PlayerPrefsUtils.SetStringPlayerPrefs(netType, $"{type}", false);
        foreach (var server in Servers)
        {
            FindImage("netWorkNode/" + server.Button).Color = server.Type == type ? Chosen : Color.White;
            if (server.Type != type) continue;
            (State.currentServerUrl, State.netType) = (server.Address(State), server.Net);
            ServerRequest.instance.GetNoticeInfo();
        }
    }

    void OnLogin()
    {
        var name = account.Text;
        if (name == "" || name == Prompt)
        {
            GameSound.PlaySound(SoundIds.Denied);
            GameHelp.ShowTip(Prompt);
            return;
        }
        GameHelp.ClearGameGlobalData();
        GameNetWork.instance.Connect();
        GameSound.PlaySound(SoundIds.Enter);
        ShowLogin(false);
        PlayerManager.instance.playerNet.OnLogin(name);
        State.SetAccountName(name);
        loginBtn.Interactable = false;
        PlayerPrefsUtils.SetStringPlayerPrefs(cacheName, name, false);
        LoginManger.instance.OnInit();
        ConfigManager.instance.Progress = OnProgress;
        ConfigManager.instance.OnInit();
        GameNetWork.instance.OnCheckNetWorkStatus(3);
    }

    public void OnProgress(float percent) => ModuleLoadingBar.ShowProgress(this, "rootNode/Slider/sliderText", slider, percent);
}
