using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The home screen: a chapter with the level to play next, and the ways to everything else around it. This file: how it opens
/// and what it listens to.
/// </summary>
public sealed partial class MainlevelsUI : BasePannel
{
    const float Settled = 0.1f;

    /// <summary>What it hears while it is open.</summary>
    (string Event, Action<object?> Hear)[]? listeners;

    PlayerInfoItem header = null!;
    FireFloteText power = null!;

    static playerModel Player => PlayerManager.instance.SelfPlayer;
    static GameGlobalVar State => GameGlobalVar.instance;
    static LevelParam Levels => LevelManager.Instance.lvlLogic.levelParam;

    public override void OnInitData(object? datas)
    {
        if (listeners == null) Build();
        Listen(false);
        Listen(true);
        PlaceEntrances();
    }

    void Build()
    {
        header = Find<PlayerInfoItem>("top");
        power = Find<FireFloteText>("mid/bg/FireBG/FireBGText");
        BuildLevels();
        BuildEntrances();
        BuildRewards();
        listeners =
        [
            (EventName.PlayerLvChange, _ => ShowHeader()),
            (EventName.PlayerLevelUp, _ => ShowFunction()),
            (EventName.FunctionOpen, OnFunctionOpen),
            (EventName.OpenStartPackPanel, _ => GameHelp.OpenStarterPack(true)),
            (EventName.ChangeName, _ => ShowHeader()),
            (EventName.OnReceiveBox, _ => UpdateLevelBoxUI()),
            (EventName.LevelBoxInfoChange, _ => OnLevelInfo()),
            (EventName.UITaskChange, _ => RefreshMainTask()),
            (EventName.PropItemChange, _ => UpdateRecruitmentRedPoint()),
            (EventName.ReshAfkTimeUI, _ => StartTicking()),
            (EventName.OnlineRewardInit, _ => ShowOnlineReward()),
            (EventName.CanOnlineRewardChange, _ => ShowOnlineReward()),
            (EventName.OnlineRewardReceive, _ => ShowFunction()),
        ];
    }

    /// <summary>Two things are heard during fights, too.</summary>
    protected override void OnCreated()
    {
        EventManager.AddListener(EventName.OnLoginInitLevel, _ => InitLevelCostInfo());
        EventManager.AddListener(EventName.closeFireWeapen, _ => GameHelp.CloseEquipmentTips());
    }

    void Listen(bool on)
    {
        foreach (var (name, hear) in listeners!)
            if (on) EventManager.AddListener(name, hear);
            else EventManager.RemoveListener(name, hear);
    }

    public override void OnEnable()
    {
        TownDataManger.Instance.CalCurrentFireNum();
        power.ShowTotalText();
        ShowHeader();
        ShowFunction();
        choice.Open();
        ShowLevel();
        UpdateRedPoint();
        RefreshMainTask();
        StartTicking();
        Player.onlineRewardInfo.SetTime(OnlineRewardInfo.funcId);
        SDKManager.Instance.GetShopInfoAll();
        GameHelp.OpenFunctionPanel();
        GameTimerManager.instance.DoTimer(Settled, OfferStarterPack);
    }

    public override void OnDisable()
    {
        if (listeners == null) return;
        Listen(false);
        StopTicking();
    }

    public override void ClearData()
    {
        choice.Forget();
    }

    public override void SwitchLanguages()
    {
        if (isEnable) OnEnable();
    }

    void ShowHeader() => header.UpdateUI(isShow: false, isChangeCoin: true, isChangeDiamond: true);

    static void OfferStarterPack(float _)
    {
        State.isLoginAddFunctionId = false;
        GameHelp.OpenStarterPack(true);
    }
}
