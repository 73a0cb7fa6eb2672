using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// What the game runs in: sign-in, store, adverts and attribution. It is called by method name. What takes
/// time is answered later, with messages to <see cref="HostMessages"/>.
/// </summary>
public interface IHostLayer
{
    /// <summary>Calls a method of the host; null if it returns nothing.</summary>
    object? Call(string method, params object[] arguments);
}

/// <summary>The only place that calls into the host layer, and only in players' builds: all else runs without one.</summary>
public static class SDKGatherCustom
{
    /// <summary>Separates the fields of messages.</summary>
    public const string splitTag = "&&&:";

    public const string loginBeforeEvent = "loginBeforeEvent", loginEvents = "loginEvents",
        updateUserInfoEvent = "updateUserInfoEvent", loginEventNumber = "loginEventNumber";

    static readonly PerRun<IHostLayer?> host = new(() => null);

    /// <summary>The host of this run; the program sets it.</summary>
    public static IHostLayer? Host { get => host.Value; set => host.Value = value; }

    // Sign-in
    public static void sdkLogin(string type) => Call("sdkLogin", type);
    public static void sdkInitGameUserId(string userId) => Call("sdkSetUserId", userId);
    public static void silentloginFirebase() => Call("silentloginFirebase");
    public static void googleLogin() => Call("googleLogin");
    public static void googleBinding() => Call("googleBinding");
    public static void facebookLogin() => Call("facebookLogin");
    public static void facebookBinding() => Call("facebookBinding");
    public static void SaveToken(string token) => Call("saveLoginToken", token);

    /// <param name="type">1 Google Play, 2 Google, 3 Facebook, 4 guest.</param>
    public static void SwitchAccount(int type) => Call("SwitchAccount", type);

    // Store and adverts
    public static void playItem(string productId) => Call("purchaseItem", productId);
    public static void GetQueryProductsData(string productId) => Call("getQueryProductsData", productId);
    public static void ShowRewardedAd() => Call("showRewardedAd");
    public static void OpenGooglePlayStore() => Call("OpenGooglePlayStore");
    public static string GetauthCallBack() => Ask("getauthCallBack", "");

    // Reports
    public static void RecordLoginSteps(string step, string roleId) => Call("RecordLoginSteps", step, roleId);
    public static void UpdateGameState(int state) => Call("UpdateGameState", state);
    public static void fireBaseLogEvent(string name, string first, string second) => Call("fireBaseLogEvent", name, first, second);
    public static void showMediationDebugger() => Call("showMediationDebugger");
    public static void AddAndroidLog(string key, string text, string eventName, bool end) => Call("SetLoginLog", key, text, eventName, end);

    // The device
    public static string GetOAID() => Ask("getOAID", "");
    public static bool IsDebug() => Ask("getIsDebug", false);
    public static string GetAppsflyerUID() => Ask("getAppsflyerUID", "");
    public static string GetUserAgent() => Ask("getUserAgent", "");
    public static string GetDeepLinkSub2() => Ask("getDeepLinkSub2", "");
    public static bool isSimplifiedChinese() => Ask("isSimplifiedChinese", true);
    public static bool isTraditionalChinese() => Ask("isTraditionalChinese", false);

    // The build, as the host knows it
    public static string GetConfigReleaseVersion() => Ask("GetConfigReleaseVersion", "");
    public static string GetConfigAndroidVersion() => Ask("GetConfigAndroidVersion", "");
    public static bool GetConfigIsNetRelease() => Ask("GetConfigIsNetRelease", false);
    public static bool getConfigIsDebug() => Ask("getConfigIsDebug", false);

    static T Ask<T>(string method, T otherwise) => Call(method) is T answer ? answer : otherwise;

    static object? Call(string method, params object[] arguments)
    {
        if (!State.isRelease) return null;
        if (Host is { } there) return there.Call(method, arguments);
        Stage.Current.Log.WarnOnce($"{method} can't be called: there is no host");
        return null;
    }
}
