using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The drawer of the home screen: the player, and the buttons to mail, rankings and settings.</summary>
public sealed class MainLeftTip : BasePannel
{
    protected override void OnCreated()
    {
        Bind("bg/mailbox", Openings.Mail, UIModule.MailPanel);
        Bind("bg/sort", Openings.Rankings, UIModule.RankPanel);
        Bind("bg/set", Openings.Settings, UIModule.SetUpUI);
        // These lead nowhere yet: their features are closed and say so.
        Press("bg/qianDao", () => GameHelp.OpenFunctionPanelConfig(Openings.ClubSignIn, null));
        Press("bg/tradeUnion", () => GameHelp.OpenFunctionPanelConfig(Openings.Club, null));
        Press(["bg/closeBtn", "blackBg"], OnClose);
        Press("bg/adBtn", SDKGatherCustom.showMediationDebugger);
        SetActive("bg/adBtn", SDKGatherCustom.IsDebug());
        Hear(EventName.ChangeHeroIconPanel, ShowAvatar);
    }

    void Bind(string path, int feature, ScreenName screen) =>
        Press(path, () => GameHelp.OpenFunctionPanelConfig(feature, () => GameUIManager.Open(screen)));

    public override void OnEnable()
    {
        var team = Player.playerExp;
        SetText("bg/name", Player.PlayerName);
        SwitchLanguages();
        SetText("bg/hero/experience", team.ProgressText);
        FindImage("bg/hero/ExperienceSlider/fill").FillAmount = team.Progress;
        SetActive("bg/mailbox", GameHelp.ShowFunctionPanelConfig(Openings.Mail));
        SetActive("bg/set", GameHelp.ShowFunctionPanelConfig(Openings.Settings));
        GameHelp.ShowLeftBadges();
        GiftDaysPanel.ShowBadge();
        ShowAvatar();
    }

    public override void SwitchLanguages() => SetText("bg/hero/lv", LangageContent.Level(Player.playerExp.Lv));

    void ShowAvatar()
    {
        Find<AvatarCell>("bg/hero/heroIcon").Show(Player.roleInfo.head_id);
        if (cat.Get(Player.roleInfo.head_id) is { } hero) HeroFigures.Show(Find<ScreenSkeleton>("bg/seat/cat"), hero.id);
    }
}
