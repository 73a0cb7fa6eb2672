using System.Globalization;
using Starstack.Engine;
using Starstack.Game;
using static Starstack.Tables.SignInChannels;

namespace Starstack.Desktop;

/// <summary>
/// Stands in for the phone around the game. It signs in as this installation's guest or with a test account, one for each provider,
/// and the next time the same way. Purchases cost nothing, and the only adverts are its own; both say "test".
/// </summary>
public sealed class DesktopHost(Stage stage) : IHostLayer
{
    const string Tag = SDKGatherCustom.splitTag;

    const string LastWay = "lastSignIn", AccountsOwner = "accountsOwner";

    public object? Call(string method, params object[] arguments)
    {
        switch (method)
        {
            case "sdkLogin": SignIn(PlayerPrefsUtils.GetIntPlayerPrefs(LastWay)); break;
            case "googleLogin": SignIn(Google); break;
            case "facebookLogin": SignIn(Facebook); break;
            case "SwitchAccount": SignIn(arguments[0] switch { 1 => GooglePlay, 2 => Google, 3 => Facebook, _ => Guest }); break;
            case "googleBinding": SendAccount("OnAndroidMessageTokenBinding", Google); break;
            case "facebookBinding": SendAccount("OnAndroidMessageTokenBinding", Facebook); break;
            case "getQueryProductsData" when arguments is [string product] && Price(product) is { } price:
                AnswerLater("OnAndroidMessageQueryProductData", string.Join(Tag, product, price * 10_000L, Formatted(price), "TEST"));
                break;
            case "purchaseItem" when arguments is [string product] && Price(product) is { } price:
                GameUIManager.Open(UIModule.StoreTestPanel, new StoreTestPanel.OpenData(Formatted(price),
                    bought => AnswerLater("OnAndroidMessageAddOrder",
                        string.Join(Tag, product, price * 10_000L, "TEST", "TEST", bought ? 1 : 0))));
                break;
            case "showRewardedAd":
                GameUIManager.Open(UIModule.AdTestPanel,
                    new Action<string>(_ => AnswerLater("OnAndroidMessageAdUpdate", $"test{Tag}0{Tag}test")));
                break;
            case "getauthCallBack": return $"test{Tag}test";
            case "getOAID" or "getAppsflyerUID": return "";
            case "getUserAgent": return stage.Device.Model;
            case "isSimplifiedChinese": return IsChinese && !IsTraditional;
            case "isTraditionalChinese": return IsChinese && IsTraditional;
        }
        return null;
    }

    // Some systems name the script, with the language ("zh-Hant" in "TW") or instead of the region ("zh" in "Hant").
    string Locale => $"{stage.Device.Language}-{stage.Device.Region}";
    bool IsChinese => Locale.StartsWith("zh-");
    bool IsTraditional => Locale.Contains("-Hant") || !Locale.Contains("-Hans") && stage.Device.Region is "TW" or "HK" or "MO";

    void SignIn(int way)
    {
        PlayerPrefsUtils.SetIntPlayerPrefs(LastWay, way);
        SendAccount("OnAndroidMessageToken", way);
    }

    void SendAccount(string handler, int way)
    {
        var account = way == Guest ? "" : $"test-{way}-{Owner}";
        AnswerLater(handler, string.Join(Tag, way == Guest ? [account, account, way] : (object[])[account, account, way, "TEST"]));
        AnswerLater("LoginResult", $"0{Tag}200");
    }

    /// <summary>
    /// Whom the provider accounts belong to: the installation in the default folder if there is one, so that all save folders on
    /// this machine have the same accounts. Each folder stores the name and keeps it when moved.
    /// </summary>
    string Owner
    {
        get
        {
            if (!PlayerPrefsUtils.HasKey(AccountsOwner))
                PlayerPrefsUtils.SetStringPlayerPrefs(AccountsOwner, DesktopFolders.UsualId ?? stage.Device.Id, false);
            return PlayerPrefsUtils.GetStringPlayerPrefs(AccountsOwner);
        }
    }

    /// <summary>The price of a product in hundredths; null if there is no such product.</summary>
    static int? Price(string product) => MoneyGoods.Price(product)?.price_en;

    static string Formatted(int price) => $"TEST {(price / 100m).ToString("0.00", CultureInfo.InvariantCulture)}";

    /// <summary>Sends an answer in the next frame: a real host doesn't answer within the call either.</summary>
    void AnswerLater(string handler, string message) => stage.Post(() => HostMessages.Receive(handler, message));
}
