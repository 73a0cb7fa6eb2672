using System.Globalization;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// What the host layer (<see cref="IHostLayer"/>) tells the game: a name and a text with fields. Messages that don't fit are
/// ignored. Tokens are never logged.
/// </summary>
public static class HostMessages
{
    public static string[] Split(object? message) => (message as string ?? "").Split(SDKGatherCustom.splitTag);

    /// <summary>Hands a message to its handler. Call it on the main thread.</summary>
    public static void Receive(string handler, string message)
    {
        var fields = Split(message);
        var identity = SDKParamTool.Current;
        switch (handler)
        {
            case "OnAndroidMessageVersion" when fields.Length >= 2:
                identity.andriodVersion = fields[0];
                State.isDebugLog = fields[1] == "1";
                break;
            case "OnAndroidMessageToken":
                OnToken(fields);
                break;
            case "OnAndroidMessageTokenBinding":
                // Only links another account: the player goes on with their own.
                var own = (identity.AccessToken, identity.OpenId, identity.BindCh);
                if (StoreAccount(fields)) OperatorRequestManager.instance.SendBindThirdPartyAccount();
                (identity.AccessToken, identity.OpenId, identity.BindCh) = own;
                break;
            case "OnAndroidMessageChIdUpdateInfo":
                LogUpdate("SetChid", "ch_id", message);
                identity.afChId = message;
                if (message != "0") OperatorRequestManager.instance.SendUpdateUserInfo();
                break;
            case "OnAndroidMessageAppsflyerIdUpdateInfo":
                LogUpdate("SetAppslyer", "appsflyer_id", message);
                identity.appsflyerId = message;
                OperatorRequestManager.instance.UpdateUserInfoAgain();
                break;
            case "OnAndroidMessageAppInstanceIdUpdateInfo":
                LogUpdate("SetAppInstanceId", "app_instance_id", message);
                identity.appInstanceId = message;
                OperatorRequestManager.instance.UpdateUserInfoAgain();
                break;
            case "OnAndroidMessageAdClick":
                ActionEventManager.ClickAdEvent(message, 1, 1, "Max");
                break;
            case "OnAndroidMessageAdUpdate":
                OnAdWatched(message, fields);
                break;
            case "OnAndroidMessageQueryProductData" when fields.Length >= 4 && long.TryParse(fields[1], out long price):
                SDKManager.Instance.AddProductDetails(new ProductDetails(fields[0], price, fields[2], fields[3]));
                break;
            case "OnAndroidMessageAddOrder":
                OnPurchased(fields);
                break;
            case "LoginResult":
                EventName.SdkLoginResult.Raise(message);
                break;
            case "AdCallBackEvent":
                EventName.AdCallBackEvent.Raise(message);
                break;
            case "LoginSteps":
                EventName.LoginSteps.Raise(message);
                break;
            case "androidErrorEvent":
                EventName.AndroidErrorEvent.Raise(message);
                break;
        }
    }

    static void LogUpdate(string key, string name, string id) =>
        SDKManager.Instance.SetAndroidLog(key, $"{name}更新:{id}", SDKGatherCustom.updateUserInfoEvent, false);

    /// <summary>Signs in to the platform, after the host has signed the player in.</summary>
    static void OnToken(string[] fields)
    {
        SDKManager.Instance.SetAndroidLog("SetToken", "游戏开始登录启动", SDKGatherCustom.loginBeforeEvent, false);
        var before = SDKParamTool.Current.OpenId;
        if (!StoreAccount(fields)) return;
        ServerRequest.instance.SaveErrorLog(GameLog.Login, "OnAndroidMessageToken 0", before);
        if (fields.Length >= 5) SDKParamTool.Current.appInstanceId = fields[4];
        OperatorRequestManager.instance.SendEnterApp();
    }

    static bool StoreAccount(string[] fields)
    {
        if (fields.Length < 3 || !int.TryParse(fields[2], out int channel)) return false;
        var identity = SDKParamTool.Current;
        (identity.AccessToken, identity.OpenId, identity.BindCh) = (fields[0], fields[1], channel);
        if (fields.Length < 4) return true;
        switch (channel)
        {
            case SignInChannels.Facebook: identity.facebookUserName = fields[3]; break;
            case SignInChannels.Google: identity.googleUserName = fields[3]; break;
            case SignInChannels.GooglePlay: identity.googlePlayUserName = fields[3]; break;
        }
        return true;
    }

    static void OnAdWatched(string message, string[] fields)
    {
        SDKManager.Instance.TakeAdCallback()?.Invoke(message);
        if (fields.Length < 3 || !double.TryParse(fields[1], CultureInfo.InvariantCulture, out double revenue)) return;
        ActionEventManager.WatchAdEvent(fields[0], revenue, fields[2], "USD", "Max", 1, 1);
        GameNetWork.instance.AdReconnect();
    }

    static void OnPurchased(string[] fields)
    {
        if (fields.Length < 5 || !long.TryParse(fields[1], out long micros) || !int.TryParse(fields[4], out int success)) return;
        if (MoneyGoods.Price(fields[0]) is not { } row) return;
        var symbol = string.Concat(fields[2].Where(c => !char.IsAsciiDigit(c) && c != '.'));
        OperatorRequestManager.instance.SendAddOrder(row.price_en, (int)(micros / 10000), fields[3], symbol, fields[0], success != 0);
    }
}
