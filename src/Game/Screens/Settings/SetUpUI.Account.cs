using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

// The account: links to sign-in services, and the way to another account.
public sealed partial class SetUpUI
{
    BindingAccount unbinding = null!;
    SwitchAccountTips switchWarning = null!;
    SwitchAccount switchChoice = null!;

    static bool Release => State.isRelease;
    static SDKManager Sdk => SDKManager.Instance;

    void InitAccount()
    {
        unbinding = Find<BindingAccount>("bindingAccount");
        switchWarning = Find<SwitchAccountTips>("switchAccountTips");
        switchChoice = Find<SwitchAccount>("switchAccount");
        Press("bg3/googleBtn", () => BindOrUnbind(SignInChannels.Google, Sdk.GoogleBinding));
        Press("bg3/facebookBtn", () => BindOrUnbind(SignInChannels.Facebook, Sdk.FacebookBinding));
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
        ShowBinding("bg3/googleBtn", SignInChannels.Google, me.googleUserName);
        ShowBinding("bg3/facebookBtn", SignInChannels.Facebook, me.facebookUserName);
    }

    /// <param name="user">
    /// The player's name at the service, if they have signed in there since the game started. If the platform has kept a name for
    /// the link, that one shows instead.
    /// </param>
    void ShowBinding(string button, int channel, string user)
    {
        bool bound = Account(channel).Length > 0;
        if (Binding(channel) is { nick_name.Length: > 0 } linked) user = linked.nick_name;
        SetActive(button + "/state1", !bound);
        SetActive(button + "/state2", bound);
        SetText(button + "/stateName2", bound ? $"{SignInChannels.NameOf(channel)} {user}" : "");
    }

    static ThirdPartyBindingInfo? Binding(int channel) => Sdk.GetAccountBinding(SignInChannels.NameOf(channel));
    static string Account(int channel) => Binding(channel)?.open_id ?? "";

    void BindOrUnbind(int channel, Action bind)
    {
        if (!Release) return;
        if (Account(channel) is { Length: > 0 } account) unbinding.Open(account, channel);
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
