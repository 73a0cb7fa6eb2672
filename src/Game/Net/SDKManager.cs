using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A product as the store describes it. The price is in millionths of the currency's unit.</summary>
public readonly record struct ProductDetails(string productId, long priceAmountMicros, string formattedPrice, string priceCurrencyCode);

/// <summary>An account of another provider that is linked to the player.</summary>
public sealed class ThirdPartyBindingInfo
{
    public string nick_name = "", open_id = "";
}

/// <summary>Where in the game an advert is offered.</summary>
public enum ADPalcementType
{
    None = 0, MysteriousShop = 4, PowerBuy, EverydaySignin, QuickOnHook, RecruitmentHigh, ExpeditionCatfood,
    BattleResurgence, BattleReinforcements, BattleCountBuy,
}

/// <summary>
/// The game's way to sign-in providers, store and adverts. In developers' builds, which never call the host
/// (<see cref="IHostLayer"/>), purchases succeed at once and an advert is a second's wait.
/// </summary>
public sealed class SDKManager : MonoSingleton<SDKManager>
{
    readonly Dictionary<string, ProductDetails> productDetails = [];
    readonly Dictionary<string, ThirdPartyBindingInfo> accountBindingDic = [];
    Action<string>? adCallback;

    /// <summary>Whether an account switch is under way.</summary>
    public bool IsSwitchAccount { get; set; }

    static bool Release => State.isRelease;

    public void SdkLogin(string type) => SDKGatherCustom.sdkLogin(type);
    public void SilentloginFirebase() => SDKGatherCustom.silentloginFirebase();
    public void GoogleLogin() => SDKGatherCustom.googleLogin();
    public void FacebookLogin() => SDKGatherCustom.facebookLogin();
    public void GoogleBinding() => SDKGatherCustom.googleBinding();
    public void FacebookBinding() => SDKGatherCustom.facebookBinding();

    /// <summary>Signs in as a guest, without asking the host.</summary>
    public void VisitorLogin()
    {
        if (!Release) return;
        SDKParamTool.Current.OpenId = SDKParamTool.Current.AccessToken = "";
        OperatorRequestManager.instance.SendEnterApp();
    }

    /// <summary>Buys a product. In players' builds the host reports the result, and the goods come from the server.</summary>
    public void Purchase(string productId, Action<string>? succeeded)
    {
        if (Release) SDKGatherCustom.playItem(productId);
        else succeeded?.Invoke("");
    }

    /// <summary>Asks the store for all prices, unless some are known.</summary>
    public void GetShopInfoAll()
    {
        if (!Release || productDetails.Count > 0) return;
        foreach (var price in recharge_price.All) SDKGatherCustom.GetQueryProductsData(price.google_id);
    }

    public void AddProductDetails(ProductDetails details) => productDetails.TryAdd(details.productId, details);

    /// <summary>A product's details; empty for one that the store hasn't described.</summary>
    public ProductDetails GetProductDetails(string productId) =>
        productDetails.GetValueOrDefault(productId, new ProductDetails("", 0, "", ""));

    public void AddAccountBinding(string channel, ThirdPartyBindingInfo info)
    {
        if (channel.Length > 0) accountBindingDic.TryAdd(channel, info);
    }

    public void RemoveAccountBinding(string channel) => accountBindingDic.Remove(channel);
    public ThirdPartyBindingInfo? GetAccountBinding(string channel) => accountBindingDic.GetValueOrDefault(channel);
    public void ClearBindingInfo() => accountBindingDic.Clear();
    public bool isBinding =>
        accountBindingDic.ContainsKey(nameof(SignInChannels.Facebook)) || accountBindingDic.ContainsKey(nameof(SignInChannels.Google));

    /// <summary>Shows an advert, then pays. Players with the card against adverts are paid at once.</summary>
    public void WatchAd(ADPalcementType placement, Action pay)
    {
        if (SetUpManger.instance.isFreeAd) pay();
        else ShowAd(placement, _ => pay());
    }

    /// <summary>Shows an advert and calls back once it was watched to the end.</summary>
    public void ShowAd(ADPalcementType placement, Action<string> watched)
    {
        if (!Release)
        {
            GameUIManager.Open(UIModule.AdTestPanel, watched);
            return;
        }
        ActionEventManager.AdPalcement = placement;
        adCallback = watched;
        SDKGatherCustom.ShowRewardedAd();
    }

    public bool IsAd => adCallback != null;

    /// <summary>Takes the callback that waits for the advert.</summary>
    internal Action<string>? TakeAdCallback()
    {
        var waiting = adCallback;
        adCallback = null;
        return waiting;
    }

    public void SetAndroidLog(string key, string text, string eventName, bool end) =>
        SDKGatherCustom.AddAndroidLog(key, text, eventName, end);
}
