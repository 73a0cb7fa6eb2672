using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The players' start screen: a bar that runs while they sign in and everything loads. It closes when the next screen
/// is there.
/// </summary>
public sealed class GameLoading : BasePannel
{
    const float Length = 18, HoldAt = 0.9f, Finish = 0.5f;

    float allTime = Length, curTime;
    bool isModuleLoadingSucceed;
    Slider slider = null!;

    // It has its own texts, as tables may be missing. Simplified Chinese, traditional Chinese, English.
    static readonly Dictionary<string, string[]> Texts = new()
    {
        ["rootNode/tip"] = ["两只一样的猫咪，能合成更强的一只", "兩隻一樣的貓咪，能合成更強的一隻", "Two cats of a kind make a stronger one"],
        ["alertNode/titleTxt"] = ["提示", "提示", "Tips"],
        ["alertNode/txtTip"] = ["发现新版本！请前往商店更新，体验全新内容。", "發現新版本！請前往商店更新，體驗全新內容。",
            "A new version has been found! Please go to the store to update and experience new content."],
        ["alertNode/btnParent/confirmBtn/txtLoginAgain"] = ["立刻更新", "立刻更新", "Update Now"],
        ["switchAccount/titleText"] = ["登  录", "登  錄", "Sign  in"],
        ["switchAccount/desText"] =
            ["请连接账号，安全保护游戏资料!", "請連接賬號，安全保護遊戲資料!", "Please connect your account to securely protect your game data!"],
        ["switchAccount/googlePlayBtn/btnName"] = ["使用Google Play游戏登录", "使用Google Play遊戲登錄", "Sign in with Google play game"],
        ["switchAccount/googleBtn/btnName"] = ["使用Google登录", "使用Google登錄", "Sign in with Google"],
        ["switchAccount/faceBookBtn/btnName"] = ["使用faceBook登录", "使用faceBook登錄", "Sign in with FaceBook"],
        ["switchAccount/guestBtn/btnName"] = ["使用游客登录", "使用遊客登錄", "Play as Guest"],
    };

    // The buttons of the account box, and their numbers for SDKGatherCustom.SwitchAccount
    static readonly Dictionary<string, int> Accounts =
        new() { ["googlePlayBtn"] = 1, ["googleBtn"] = 2, ["faceBookBtn"] = 3, ["guestBtn"] = 4 };

    protected override void OnCreated()
    {
        slider = FindSlider("rootNode/Slider");
        Press("alertNode/btnParent/confirmBtn/btnLoginAgain", SDKGatherCustom.OpenGooglePlayStore);
        foreach (var (button, way) in Accounts)
            Press($"switchAccount/{button}", () =>
            {
                SetActive("switchAccount", false);
                SDKGatherCustom.SwitchAccount(way);
            });
        Hear(EventName.SdkLogin, () => SDKManager.Instance.SdkLogin("firebase"));
        Hear(EventName.SdkLoginSucceed, OnSdkLoginSucceed);
        Hear(EventName.ModuleLoadingSucceed, OnModuleLoadingSucceed);
        Hear(EventName.SDKVersionNotMatch, () => SetActive("alertNode", true));
        Hear(EventName.LoginAccountFailure, OnLoginAccountFailure);
    }

    public override void OnInitData(object? datas)
    {
        (isModuleLoadingSucceed, curTime, allTime) = (false, 0, Length);
        SDKGatherCustom.RecordLoginSteps("4", "0");
        FindImage("bgName").Sprite = ResManager.Instance.LoadLanguageSprite("loadName");
        OnProgress(0);
        VersionManager.instance.Reset();
        VersionManager.instance.CheckVersion();
        GameNetWork.instance.OnCheckNetWorkStatus(3);
    }

    public override void OnEnable()
    {
        SayAll();
        SetActive("alertNode", false);
        SetActive("switchAccount", false);
    }

    void SayAll()
    {
        foreach (var (path, texts) in Texts)
            SetText(path, texts[State.langType switch { langageType.tw => 1, langageType.en => 2, _ => 0 }]);
    }

    static void OnSdkLoginSucceed()
    {
        LoginManger.instance.OnInit();
        ConfigManager.instance.OnInit();
        VersionManager.instance.OnPlatformFinish();
    }

    /// <param name="unreached">The server that didn't answer at all; null if the account was refused.</param>
    void OnLoginAccountFailure(string? unreached)
    {
        const int noConnection = 1031;
        SignInCourse.EndWatch();
        SayAll();
        if (unreached != null) Say("switchAccount/desText", noConnection);
        SetActive("switchAccount", true);
    }

    void OnModuleLoadingSucceed()
    {
        isModuleLoadingSucceed = true;
        allTime = curTime + Finish;
    }

    protected override void OnFrame()
    {
        if (curTime / allTime >= HoldAt && !isModuleLoadingSucceed) return;
        curTime += (float)Stage.Current.Clock.Delta;
        OnProgress(curTime / allTime);
    }

    public void OnProgress(float percent)
    {
        if (percent >= 1)
        {
            percent = 1;
            Hide();
        }
        ModuleLoadingBar.ShowProgress(this, "rootNode/Slider/sliderText", slider, percent);
    }
}
