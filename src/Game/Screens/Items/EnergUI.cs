using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Three ways to more stamina: dried fish, an advert, diamonds.</summary>
public sealed class EnergUI : BasePannel
{
    const int Fish = 22101;
    const int Boost = 3401, LeftToday = 3403, YouHave = 1003, Pieces = 2026, Tries = 2048;

    static StaminaSystem Stamina => StaminaSystem.Instance;
    static itemInfo Price => stamina.Get(MoreFor.Diamonds)!.cost.Items().First();

    protected override void OnCreated()
    {
        Press("blackBtn", OnClose);
        Press("bg/useBg/useBtn", UseEnergProp);
        Press("bg/advert/buyBtn", AdIncreaseEnerg);
        Press("bg/diamonds/buyBtn", IncreaseEnerg);
        Hear([EventName.UpdateBagUI, EventName.MainEnergUpdateUI], Refresh);
        HearRefused<NetHeroBuyStamin>(_ => Refresh());
    }

    public override void OnEnable() => Refresh();
    public override void SwitchLanguages() => Refresh();

    void Refresh()
    {
        int fish = GameHelp.GetPropNum(Fish);
        Find<ItemCell>("bg/useBg/props").Show(Fish);
        Find<ItemCell>("bg/useBg/props").Count = $"{fish}";
        SetText("bg/useBg/name", GameHelp.GetItemName(Fish));
        Say("bg/useBg/des", item.Get(Fish)?.des_langId ?? 0);
        SetText("bg/useBg/owned", Text(YouHave) + Text(Pieces, fish));
        FindButton("bg/useBg/useBtn").Interactable = fish > 0;
        ShowOffer("bg/advert", MoreFor.Advert, Stamina.adEnergLimitCount);
        ShowOffer("bg/diamonds", MoreFor.Diamonds, Stamina.diamondEnergLimitCount);
        SetText("bg/diamonds/buyBtn/pay/text", $"{Price.num}");
    }

    void ShowOffer(string card, int row, int left)
    {
        var gain = stamina.Get(row)!.goods.Items().First();
        SetText(card + "/title", $"{GameHelp.GetItemName(gain.id)}{Text(Boost)} ×{gain.num}");
        SetText(card + "/left", LangageContent.Named(LeftToday, Inks.GreenIfEnough(left)));
        FindButton(card + "/buyBtn").Interactable = true;
    }

    void AdIncreaseEnerg()
    {
        if (HasTries(Stamina.adEnergLimitCount))
            SDKManager.Instance.WatchAd(ADPalcementType.PowerBuy, () => Buy("bg/advert", MoreFor.Advert));
    }

    void IncreaseEnerg()
    {
        if (!GameHelp.CanAfford(Price)) GameHelp.OpenPropWherePanel(Price.id);
        else if (HasTries(Stamina.diamondEnergLimitCount)) Buy("bg/diamonds", MoreFor.Diamonds);
    }

    static bool HasTries(int left)
    {
        if (left <= 0) GameHelp.ShowPropLanguageTip(Tries);
        return left > 0;
    }

    void Buy(string card, int offer)
    {
        FindButton(card + "/buyBtn").Interactable = false;
        Net.SendBuyStamina(offer);
    }

    static void UseEnergProp()
    {
        if (GameHelp.GetPropNum(Fish) > 0) Net.SendUseItem(Fish, 1);
    }
}
