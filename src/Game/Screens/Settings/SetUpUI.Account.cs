using Starstack.Engine;

namespace Starstack.Game;

// The account: links to sign-in services, and the way to another account.
public sealed partial class SetUpUI
{
    const int Facebook = 1, Google = 3;

    BindingAccount unbinding = null!;
    SwitchAccountTips switchWarning = null!;
    SwitchAccount switchChoice = null!;

    static bool Release => GameGlobalVar.instance.isRelease;
    static SDKManager Sdk => SDKManager.Instance;

    void InitAccount()
    {
        unbinding = Find<BindingAccount>("bindingAccount");
        switchWarning = Find<SwitchAccountTips>("switchAccountTips");
        switchChoice = Find<SwitchAccount>("switchAccount");
        Press("bg3/googleBtn", () => BindOrUnbind("Google", Google, Sdk.GoogleBinding));
        Press("bg3/facebookBtn", () => BindOrUnbind("Facebook", Facebook, Sdk.FacebookBinding));
        Press("switBtn", OnSwit);
        Hear([EventName.SdkAccountBinding, EventName.SdkAccountUnBinding], RefreshBindingState);
    }

    void ShowAccount()
    {
        foreach (var sheet in new Component[] { unbinding, switchWarning, switchChoice }) sheet.Object.Active = false;
        RefreshBindingState();
    }

    void RefreshBindingState()
    {
        var me = SDKParamTool.Current;
        ShowBinding("bg3/googleBtn", "Google", me.googleUserName);
        ShowBinding("bg3/facebookBtn", "Facebook", me.facebookUserName);
    }

    void ShowBinding(string button, string channel, string user)
    {
        bool bound = Account(channel).Length > 0;
        SetActive(button + "/state1", !bound);
        SetActive(button + "/state2", bound);
        SetText(button + "/stateName2", bound ? $"{channel} {user}" : "");
    }

    static string Account(string channel) => Sdk.GetAccountBinding(channel)?.open_id ?? "";

    void BindOrUnbind(string channel, int type, Action bind)
    {
        if (!Release) return;
        if (Account(channel) is { Length: > 0 } account) unbinding.Open(account, type);
        else bind();
    }

    void OnSwit()
    {
        if (!Release) GameHelp.ExitGame(true);
        else if (Sdk.isBinding) OpenSwitch();
        else switchWarning.Open(OpenSwitch);
    }

    void OpenSwitch() => switchChoice.Object.Active = true;
}
