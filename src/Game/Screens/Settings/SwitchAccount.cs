using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The ways to sign in to another account. The host (<see cref="IHostLayer"/>) signs the player in, and then the game signs in
/// to the operator's platform anew.
/// </summary>
public sealed class SwitchAccount : Component
{
    const int GooglePlay = 1, Guest = 4;

    public Button? googleBtn, facebookBtn, googlePlayBtn, guestBtn, closeBtn;

    string currentSwitchType = "";

    protected override void OnCreated()
    {
        googleBtn?.Clicked.Add(() => Switch("google", SDKManager.Instance.GoogleLogin));
        facebookBtn?.Clicked.Add(() => Switch("facebook", SDKManager.Instance.FacebookLogin));
        googlePlayBtn?.Clicked.Add(() => Switch("googleplay", () => SDKGatherCustom.SwitchAccount(GooglePlay)));
        guestBtn?.Clicked.Add(() => Switch("guest", () => SDKGatherCustom.SwitchAccount(Guest)));
        closeBtn?.Clicked.Add(() =>
        {
            Object.Active = false;
            SDKManager.Instance.IsSwitchAccount = false;
        });
    }

    void Switch(string type, Action signIn)
    {
        if (!State.isRelease) return;
        SDKManager.Instance.IsSwitchAccount = true;
        currentSwitchType = type;
        // A second try replaces one that never ended.
        EventManager.RemoveListener(EventName.SdkLoginResult, OnResult);
        EventManager.AddListener(EventName.SdkLoginResult, OnResult);
        SDKGatherCustom.fireBaseLogEvent("change_account_begin", type, "begin");
        signIn();
    }

    /// <param name="message">Its fields are a kind (only 0 matters here), a status (200 for success) and perhaps a text.</param>
    void OnResult(object? message)
    {
        EventManager.RemoveListener(EventName.SdkLoginResult, OnResult);
        var fields = HostMessages.Split(message);
        bool done = fields is ["0", "200", ..];
        // The next sign-in is an ordinary one again.
        if (!done) SDKManager.Instance.IsSwitchAccount = false;
        if (fields.Length < 2 || fields[0] != "0") return;
        var text = fields.ElementAtOrDefault(2) ?? "";
        SDKGatherCustom.fireBaseLogEvent(done ? "change_account_finished" : "change_account_failed", currentSwitchType, text);
        if (!done) ServerRequest.instance.SaveErrorLog("switchLogin", currentSwitchType, text);
    }
}
