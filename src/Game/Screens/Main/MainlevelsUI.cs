namespace Starstack.Game;

/// <summary>
/// The home screen: a chapter with the level to play next, and buttons to everything else around it. This file: how it opens
/// and what it listens to.
/// </summary>
public sealed partial class MainlevelsUI : BasePannel
{
    const float Settled = 0.1f;

    PlayerInfoItem header = null!;
    FireFloteText power = null!;

    protected override void OnCreated()
    {
        header = Find<PlayerInfoItem>("top");
        power = Find<FireFloteText>("mid/bg/FireBG/FireBGText");
        Hear([EventName.RefeshHeroListFireId, EventName.UpDateFireText], power.ShowTotalText);
        BuildLevels();
        BuildEntrances();
        BuildRewards();
        Hear(EventName.PlayerLevelUp, ShowFunction);
        Hear(EventName.FunctionOpen, OnFunctionOpen);
        Hear(EventName.OpenStartPackPanel, OfferSoon);
        // The second event also says that an announcement is over: chests show what they hold only then, not behind it.
        Hear([EventName.OnReceiveBox, EventName.OpenStartPackPanel], UpdateLevelBoxUI);
        Hear(EventName.LevelBoxInfoChange, OnLevelInfo);
        Hear(EventName.UITaskChange, RefreshMainTask);
        Hear(EventName.PropItemChange, DoorPage.ShowBadges);
        Hear(EventName.ReshAfkTimeUI, StartTicking);
        Hear(EventName.OnlineRewardInit, ShowOnlineReward);
        Hear(EventName.OnlineRewardReceive, ShowFunction);
        // Heard even while this is closed. The game itself could do without: each opening shows the price anew.
        EventName.OnLoginInitLevel.Hear(InitLevelCostInfo);
    }

    public override void OnInitData(object? datas) => PlaceEntrances();

    public override void OnEnable()
    {
        Town.CalCurrentFireNum();
        power.ShowTotalText();
        header.UpdateUI();
        ShowFunction();
        choice.Open();
        ShowLevel();
        UpdateRedPoint();
        RefreshMainTask();
        StartTicking();
        SDKManager.Instance.GetShopInfoAll();
        // Players on their way to improve something after a defeat hear of new features when they come back.
        if (State.failSelectGrowthModuleType == GrowthModuleType.None) GameHelp.OpenFunctionPanel();
        OfferSoon();
    }

    public override void OnDisable() => StopTicking();

    public override void ClearData() => choice.Forget();

    public override void SwitchLanguages()
    {
        if (isEnable) OnEnable();
    }

    /// <summary>Offers the starter pack a moment later, when screens that are opening or closing have settled.</summary>
    static void OfferSoon() => GameTimerManager.instance.DoTimer(Settled, OfferStarterPack);

    static void OfferStarterPack(float _)
    {
        State.isLoginAddFunctionId = false;
        GameHelp.OpenStarterPack(false);
    }
}
