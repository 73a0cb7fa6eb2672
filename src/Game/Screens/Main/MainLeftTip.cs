using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The drawer of the home screen: who plays, and the ways to mail, rankings and settings.</summary>
public sealed class MainLeftTip : BasePannel
{
    static playerModel Player => PlayerManager.instance.SelfPlayer;

    public override void OnInitEvent()
    {
        base.OnInitEvent();
        Bind("bg/mailbox", Openings.Mail, UILayerConfig.UICallHeroLayer, UIModule.MailPanelClass, UIModule.MailPanelName, ConstConfig.MailPrefab);
        Bind("bg/sort", Openings.Rankings, UILayerConfig.UIMainLayer, UIModule.RankPanelClass, UIModule.RankPanelName, ConstConfig.RankPrefabRoot);
        Bind("bg/set", Openings.Settings, UILayerConfig.UITaskLayer, UIModule.SetUpPanelClass, UIModule.SetUpPanelName, ConstConfig.bag);
        // Nothing lies behind these yet: their features are closed and say so.
        FindButton("bg/qianDao")!.Clicked.Add(() => GameHelp.OpenFunctionPanelConfig(Openings.ClubSignIn, null));
        FindButton("bg/tradeUnion")!.Clicked.Add(() => GameHelp.OpenFunctionPanelConfig(Openings.Club, null));
        FindButton("bg/closeBtn")!.Clicked.Add(OnClose);
        FindButton("blackBg")!.Clicked.Add(OnClose);
        FindButton("bg/adBtn")!.Clicked.Add(SDKGatherCustom.showMediationDebugger);
        FindGo("bg/adBtn")!.Active = SDKGatherCustom.IsDebug();
        EventManager.AddListener(EventName.ChangeHeroIconPanel, _ => ShowAvatar());
    }

    void Bind(string path, int feature, string layer, string pannelClass, string template, string folder) =>
        FindButton(path)!.Clicked.Add(() => GameHelp.OpenFunctionPanelConfig(feature, () => GameUIManager.Instance.OnOpenModulePannel(layer, pannelClass, template, folder)));

    public override void OnEnable()
    {
        base.OnEnable();
        SetText("bg/hero/lv", $"Lv:{Player.playerExp.Lv}");
        SetText("bg/hero/name", Player.PlayerName);
        FindImage("bg/hero/ExperienceSlider/fill")!.FillAmount = PlayerInfoItem.ExperienceShare;
        FindGo("bg/mailbox")!.Active = GameHelp.ShowFunctionPanelConfig(Openings.Mail);
        FindGo("bg/set")!.Active = GameHelp.ShowFunctionPanelConfig(Openings.Settings);
        RedDotManager.instance.Set(RedConfig.MailRedPath, GameHelp.CanClaimMailReward());
        RedDotManager.instance.Set(RedConfig.RankRedPath, GameHelp.CanClaimRankReward());
        GameHelp.setLeftRedPoint();
        if (GameHelp.IsOpenFunctionPanelConfig(Openings.SignIn)) RedDotManager.instance.Set(RedConfig.qianDaoRedPath, TowerData.Instance.sevenRedPoint + TowerData.Instance.dailySignin);
        ShowAvatar();
    }

    void ShowAvatar() => UIUtils.SetSprite(FindImage("bg/hero/heroIcon/bg/heroIcon"), ConstConfig.iconRoot + item.Get(Player.roleInfo.head_id)?.icon);
}
