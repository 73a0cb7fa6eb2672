using System.Text.Json;
using System.Text.Json.Nodes;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The client of the operator's platform: sign-in, purchases, linked accounts and events. Each request is signed; the token
/// of the last sign-in goes along and is kept, encrypted, for the next start.
/// </summary>
public sealed class OperatorRequestManager : Singleton<OperatorRequestManager>
{
    const int linkMaxCount = 5;

    /// <summary>What players read while they wait.</summary>
    public const int Paying = 1523;
    const int LookingUp = 1524, Linking = 1525, Unlinking = 1526;

    // What players read afterwards. An account in use is the one that the player signs in with.
    const int Linked = 1045, LinkFailed = 1046, Unlinked = 1047, UnlinkFailed = 1048, LinkedElsewhere = 1049, InUse = 1050;

    /// <summary>The key of the platform's token in the preferences, where it is encrypted.</summary>
    public const string loginKey = "loginKey";

    const string unconfirmedKey = "unprovedPurchases";

    readonly HashSet<long> confirming = [];
    int linkCount, linkRepeatCount;
    bool isUpdate;

    /// <summary>Where the platform is; the program sets it.</summary>
    public string BaseAddress { get; set; } = "";

    static SDKParamTool.Identity Me => SDKParamTool.Current;
    static long RoleId => Player?.roleId ?? 0;
    static ServerRequest BackOffice => ServerRequest.instance;
    static Preferences Preferences => Stage.Current.Preferences;

    /// <summary>Signs the player in with the account that the host (<see cref="IHostLayer"/>) has named, or as a guest.</summary>
    public void SendEnterApp()
    {
        isUpdate = false;
        EventName.SDKSwitchUser.Raise();
        Me.loginToken = Preferences.GetSecret(loginKey);
        SDKGatherCustom.UpdateGameState(1);
        EventName.LoginWaitCallback.Raise();
        Me.appsflyerId = SDKGatherCustom.GetAppsflyerUID();
        var body = new JsonObject
        {
            ["uni_id"] = Stage.Current.Device.Id, ["appsflyer_id"] = Me.appsflyerId, ["ch_id"] = Me.afChId, ["app_id"] = Me.AppId,
            ["os"] = 0, ["user_agent"] = SDKGatherCustom.GetUserAgent(), ["now_version"] = Me.andriodVersion, ["idfv"] = "",
            ["gaid"] = SDKGatherCustom.GetOAID(), ["open_id"] = Me.OpenId, ["bind_ch"] = Me.BindCh, ["access_token"] = Me.AccessToken,
            ["app_instance_id"] = Me.appInstanceId, ["token"] = Me.loginToken,
        };
        SDKManager.Instance.SetAndroidLog("sendLoginReqest", "开始登陆", SDKGatherCustom.loginBeforeEvent, true);
        BackOffice.SaveErrorLog(GameLog.Login, "SendEnterApp", Me.OpenId);
        BackOffice.SaveErrorLog(GameLog.LoginRepeat, $"SendEnterRepeatCount:{++linkRepeatCount}", Me.OpenId);
        SDKGatherCustom.RecordLoginSteps("5", "0");
        linkCount = 0;
        Me.prevBindCh = Me.BindCh;
        OnLoginPlatform(body);
    }

    /// <summary>Signs players in anew at the start screen. Developers enter a name there instead.</summary>
    public void EnterAgain()
    {
        if (!State.isRelease) return;
        SendEnterApp();
        // If the server doesn't answer, the start screen has no button to try again: this offers one.
        SignInCourse.Watch();
    }

    /// <summary>Forgets the old token if the kind of account has changed: it must not sign in the new player.</summary>
    public void OnReset()
    {
        linkCount = linkRepeatCount = 0;
        if (Me.prevBindCh != Me.BindCh) KeepToken("");
    }

    public void SendUpdateUserInfo()
    {
        isUpdate = true;
        SDKManager.Instance.SetAndroidLog("steps", "sendUpdateUserInfoRequest", SDKGatherCustom.updateUserInfoEvent, false);
        Post("user/updateUserInfo", new()
        {
            ["user_id"] = Me.OperatorUserId, ["app_id"] = Me.AppId, ["game_user_id"] = RoleId, ["appsflyer_id"] = Me.appsflyerId,
            ["ch_id"] = Me.afChId, ["app_instance_id"] = Me.appInstanceId,
        }, (code, _) =>
        {
            SDKManager.Instance.SetAndroidLog("steps", "sendUpdateUserInfoSuccess", SDKGatherCustom.updateUserInfoEvent, false);
            if (code != 0) return;
            SendUserThirdPartyInfo();
            foreach (var purchase in Unconfirmed.Where(purchase => purchase.Player == RoleId)) Confirm(purchase, () => { });
        });
    }

    /// <summary>Sends the user info again because an id in it has changed, if it has been sent since the sign-in.</summary>
    public void UpdateUserInfoAgain()
    {
        if (isUpdate) SendUpdateUserInfo();
    }

    /// <summary>
    /// Reports a purchase and, if the store has taken money, proves it with the store's token. Until the platform has confirmed
    /// a paid purchase, it is kept and reported again after each sign-in.
    /// </summary>
    public void SendAddOrder(int amount, int localAmount, string currencyCode, string currencySymbol, string productId, bool isSucceed)
    {
        long id = Me.TakeOrder(productId);
        var order = new JsonObject
        {
            ["id"] = id, ["uni_id"] = Me.platformUniId, ["app_id"] = Me.AppId, ["user_id"] = RoleId, ["rtype"] = 1, ["os"] = 0,
            ["amount"] = amount, ["loc_amount"] = localAmount, ["cur_code"] = currencyCode, ["cur_symbol"] = currencySymbol,
            ["product_id"] = productId,
        };
        OpenWait(Paying);
        if (!isSucceed || HostMessages.Split(SDKGatherCustom.GetauthCallBack()) is not [var purchaseToken, var tradeId, ..])
        {
            Post("order/addOrder", order, (_, _) => CloseWait(), CloseWait);
            return;
        }
        var purchase = new Purchase(id, RoleId, order, new()
        {
            ["id"] = id, ["uni_id"] = Me.platformUniId, ["app_id"] = Me.AppId, ["package_name"] = Me.PackageName,
            ["product_id"] = productId, ["pay_type"] = "google", ["trade_id"] = tradeId, ["purchase_token"] = purchaseToken,
        });
        Unconfirmed = [.. Unconfirmed, purchase];
        Confirm(purchase, CloseWait);
    }

    /// <summary>Asks for the last order; the platform's answer only ends the wait.</summary>
    public void SendGetOrder()
    {
        OpenWait(LookingUp);
        Post("order/getOrder", [], (_, _) => CloseWait(), CloseWait);
    }

    sealed record Purchase(long Id, long Player, JsonObject Order, JsonObject Proof);

    /// <summary>Paid purchases that the platform hasn't confirmed yet.</summary>
    static List<Purchase> Unconfirmed
    {
        get => Preferences.GetSecret(unconfirmedKey) is { Length: > 0 } kept ? Json.Read<List<Purchase>>(kept) : [];
        set
        {
            Preferences.SetSecret(unconfirmedKey, value.Count == 0 ? "" : Json.Write(value));
            Preferences.Save();
        }
    }

    void Confirm(Purchase purchase, Action ended)
    {
        if (!confirming.Add(purchase.Id)) return;
        ended += () => confirming.Remove(purchase.Id);
        Post("order/addOrder", purchase.Order, (_, data) =>
        {
            if (data == null) ended();
            else Post("order/oauthCallBack", purchase.Proof, (code, _) =>
            {
                if (code == 0) Unconfirmed = [.. Unconfirmed.Where(other => other.Id != purchase.Id)];
                ended();
            }, ended);
        }, ended, reads: "data");
    }

    public void SendAddEvent(string parameters, string type, string subType) => Post("event/addEvent", new()
    {
        ["uni_id"] = Stage.Current.Device.Id, ["user_id"] = RoleId, ["source_app_id"] = Me.AppId, ["event_type"] = type,
        ["event_sub_type"] = subType, ["event_time"] = Stage.Current.Clock.UnixSeconds, ["source"] = 0, ["event_params"] = parameters,
    });

    /// <summary>Links the player to the account that the host has just signed in.</summary>
    public void SendBindThirdPartyAccount()
    {
        var (channel, account) = (Me.BindCh, Me.OpenId);
        var name = channel switch
        {
            SignInChannels.Facebook => Me.facebookUserName,
            SignInChannels.Google => Me.googleUserName,
            SignInChannels.GooglePlay => Me.googlePlayUserName,
            _ => "",
        };
        var body = new JsonObject
        {
            ["id"] = RoleId, ["user_id"] = Me.OperatorUserId, ["uni_id"] = Me.platformUniId, ["app_id"] = Me.AppId,
            ["bind_ch"] = channel, ["open_id"] = account, ["access_token"] = Me.AccessToken,
        };
        if (SignInChannels.NameOf(channel) != "") body["nick_name"] = name;
        OpenWait(Linking);
        Post("user/bindThirdPartyAccount", body, (code, _) =>
        {
            CloseWait();
            GameHelp.ShowTip(code == 0 ? Linked : LinkedElsewhere);
            if (code != 0) return;
            SDKManager.Instance.AddAccountBinding(SignInChannels.NameOf(channel),
                new ThirdPartyBindingInfo { nick_name = name, open_id = account });
            EventName.SdkAccountBinding.Raise();
        }, () => FailedWait(LinkFailed));
    }

    public void SendUnBindThirdPartyAccount(int channel, string account)
    {
        // The player signs in with this account: without the link, the next sign-in would lead to a new player.
        if ((channel, account) == (Me.BindCh, Me.OpenId))
        {
            GameHelp.ShowTip(InUse);
            return;
        }
        OpenWait(Unlinking);
        Post("user/unBindThirdPartyAccount", new()
        {
            ["id"] = RoleId, ["user_id"] = Me.OperatorUserId, ["uni_id"] = Me.platformUniId, ["app_id"] = Me.AppId,
            ["bind_ch"] = channel, ["open_id"] = account,
        }, (code, _) =>
        {
            CloseWait();
            GameHelp.ShowTip(code == 0 ? Unlinked : InUse);
            if (code != 0) return;
            SDKManager.Instance.RemoveAccountBinding(SignInChannels.NameOf(channel));
            EventName.SdkAccountUnBinding.Raise();
        }, () => FailedWait(UnlinkFailed));
    }

    /// <summary>Fetches the accounts that are linked to the player.</summary>
    public void SendUserThirdPartyInfo()
    {
        var url = $"{BaseAddress}user/userThirdPartyInfo?id={RoleId}&user_id={Me.OperatorUserId}&uni_id={Uri.EscapeDataString(Me.platformUniId)}&app_id={Me.AppId}";
        GameHttpManager.Instance.OnGetRequest(url, answer =>
        {
            if (Read(answer, "data") is not { } reply) return;
            SDKManager.Instance.ClearBindingInfo();
            foreach (var (channel, info) in reply.Data ?? [])
                if (info is JsonObject) SDKManager.Instance.AddAccountBinding(channel, Json.Read<ThirdPartyBindingInfo>(info));
        }, ("Authorization", SDKParamTool.AuthorizationNew), ("Token", Me.OperatorToken));
    }

    public override void Dispose() { }

    /// <summary>Posts the sign-in. Without an answer it tries again at once, a few times; a refusal is final.</summary>
    void OnLoginPlatform(JsonObject body)
    {
        if (++linkCount >= linkMaxCount)
        {
            BackOffice.SaveErrorLog(GameLog.LoginPlatform, "LoginPlatform link error", linkCount.ToString());
            // The start screen must not wait forever in silence.
            EventName.LoginAccountFailure.Raise("platform");
            return;
        }
        GameHttpManager.Instance.PostRequest(BaseAddress + "user/enterAppByAccount", body.ToJsonString(), answer =>
        {
            if (Read(answer, "code") is { } reply) OnSignedIn(reply, answer);
            else
            {
                BackOffice.SaveErrorLog(GameLog.Login, "SendEnterAppFailure", Me.OpenId);
                SDKManager.Instance.SetAndroidLog("sendLoginFailure", "游戏登录平台失败", SDKGatherCustom.loginBeforeEvent, true);
                BackOffice.SaveErrorLog(GameLog.LoginPlatform, "LoginPlatform error", answer.Error ?? "");
                OnLoginPlatform(body);
            }
        }, ("Authorization", SDKParamTool.AuthorizationNew));
    }

    void OnSignedIn(Reply reply, HttpAnswer answer)
    {
        SDKGatherCustom.RecordLoginSteps("6", "0");
        BackOffice.SaveErrorLog(GameLog.Login, "SendEnterAppSuccess", Me.OpenId);
        SDKManager.Instance.SetAndroidLog("method", Me.BindCh.ToString(), SDKGatherCustom.loginEvents, true);
        if (reply.Code != 0)
        {
            KeepToken("");
            EventName.LoginAccountFailure.Raise(null);
            BackOffice.SaveErrorLog(GameLog.LoginPlatform, "LoginPlatform error", $"code:{reply.Code}");
            return;
        }
        linkCount = 0;
        SDKGatherCustom.RecordLoginSteps("7", "0");
        KeepToken(answer.Headers.GetValueOrDefault("Token", ""));
        SDKGatherCustom.SaveToken(Me.OperatorToken);
        if (reply.Data is { } data)
        {
            Me.OperatorUserId = Json.Read<long>(data["p_user_id"]);
            Me.platformUniId = (string?)data["uni_id"] ?? "";
        }
        BackOffice.SaveErrorLog(GameLog.LoginPlatform,
            reply.Data != null ? "LoginPlatform success" : "LoginPlatform data error", $"code:{reply.Code}");
        EventName.SdkLoginSucceed.Raise();
        EventName.LoginSucceedCallback.Raise(Me.OperatorToken);
        SDKGatherCustom.sdkInitGameUserId(Me.OperatorUserId.ToString());
    }

    static void KeepToken(string token)
    {
        Me.OperatorToken = token;
        Preferences.SetSecret(loginKey, token);
        Preferences.Save();
    }

    void Post(string path, JsonObject body, Action<int, JsonObject?>? answered = null, Action? failed = null, string reads = "code")
    {
        (string, string)[] headers = Me.OperatorToken.Length > 0
            ? [("Authorization", SDKParamTool.AuthorizationNew), ("Token", Me.OperatorToken)]
            : [("Authorization", SDKParamTool.AuthorizationNew)];
        GameHttpManager.Instance.PostRequest(BaseAddress + path, body.ToJsonString(), answer =>
        {
            if (Read(answer, reads) is { } reply) answered?.Invoke(reply.Code, reply.Data);
            else
            {
                LogHelp.LogWarningCom($"the operator's platform failed to answer {path}: {answer.Error ?? "its reply can't be read"}");
                failed?.Invoke();
            }
        }, headers);
    }

    sealed record Reply(int Code, JsonObject? Data);

    /// <summary>Reads a reply; nothing if it lacks the wanted key.</summary>
    static Reply? Read(HttpAnswer answer, string key)
    {
        try
        {
            if (answer.Text == null || JsonNode.Parse(answer.Text) is not JsonObject reply || !reply.ContainsKey(key)) return null;
            return new Reply(reply["code"] is JsonValue code && code.TryGetValue(out int number) ? number : 0, reply["data"] as JsonObject);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static void OpenWait(int text) => GameUIManager.Open(UIModule.WaitPanel, Text(text));

    static void CloseWait() => GameUIManager.Close(UIModule.WaitPanel);

    static void FailedWait(int tip)
    {
        CloseWait();
        GameHelp.ShowTip(tip);
    }
}
