using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The strip at the top of the main screens: the player, and what they have. A screen asks for a refresh when it opens; from then
/// on the strip follows every change by itself. The word "player-info" brings it into a template.
/// </summary>
public sealed class PlayerInfoItem : ScreenPart
{
    /// <summary>Set by the town's screen, which has these below the strip.</summary>
    public Label? stornText, woodText, ironText;

    protected override void OnCreated()
    {
        // With both flags false, players can edit their card.
        Press("bg/btnOpenPlayerInfo", () =>
            GameUIManager.Open(UIModule.PlayerInfoPanel, new PlayerInfoPanel.OpenData(IsMirrorRole: false, IsSelf: false)));
        Press("bg/physicalBg", () => GameUIManager.Open(UIModule.EnergUI));
        Press("bg/diamondBg", OpenShop);
        Hear([EventName.RoleInfoChange, EventName.MainEnergUpdateUI, EventName.PlayerLvChange], UpdateUI);
        Hear([EventName.CoinChange, EventName.DiamondChange], OnCurrency);
        Hear(EventName.ReshEnergText, ShowCountdown);
        Hear(EventName.ChangeName, ShowName);
        Hear(EventName.ChangeHeroIconPanel, ShowAvatar);
        Hear(EventName.BuildingNumAdd, OnTownChange);
    }

    protected override void OnShown()
    {
        ShowAvatar();
        ShowCountdown(StaminaSystem.Instance.waitTime);
    }

    public void UpdateUI()
    {
        SetText("bg/bgSlider/ExperienceText", $"{Player.playerExp.Lv}");
        FindImage("bg/ExperienceSlider/fill").FillAmount = Player.playerExp.Progress;
        SetText("bg/physicalBg/Text", $"{Player.roleInfo.stamina.ToFormattedString()}/{StaminaSystem.Instance.maxEnerg}");
        ShowName();
        ShowCurrencies();
        ShowTown();
    }

    void ShowName() => SetText("bg/heriNamebg/NameText", Player.PlayerName);

    void ShowAvatar() => Find<AvatarCell>("bg/heroIcon").Show(Player.roleInfo.head_id);

    void ShowCurrencies()
    {
        SetText("bg/coinBg/Text", Player.roleInfo.gold.ToFormattedString());
        SetText("bg/diamondBg/Text", Player.roleInfo.diamond.ToFormattedString());
    }

    void OnCurrency()
    {
        ShowCurrencies();
        Town.CalRedBuildPoint();
    }

    /// <summary>Seconds until the next point of stamina.</summary>
    void ShowCountdown(int seconds)
    {
        bool waits = Player.roleInfo.stamina < (team_lvup.Get(Player.playerExp.Lv)?.stamina_toplimit ?? 0);
        SetText("bg/physicalBg/timeText", waits ? $"{seconds % 3600 / 60}:{seconds % 60:D2}" : "");
    }

    void OnTownChange()
    {
        if (stornText == null) return;
        Town.CalRedBuildPoint();
        ShowTown();
    }

    void ShowTown()
    {
        if (stornText != null) stornText.Text = GameHelp.GetPropNum(Goods.Stone).ToFormattedString();
        if (woodText != null) woodText.Text = Player.roleInfo.wood.ToFormattedString();
        if (ironText != null) ironText.Text = Player.roleInfo.iron.ToFormattedString();
    }

    static void OpenShop()
    {
        if (GameHelp.IsOpenFunctionPanelConfig(Openings.DiamondShop)) GameHelp.GoThere(ui_jump.Get(Openings.DiamondShop)!);
    }
}
