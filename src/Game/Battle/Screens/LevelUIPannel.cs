using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The bar below the board: coins, places, and what the player can do with them. It reports presses; cats and level do the rest.
/// </summary>
public sealed class LevelUIPannel : BasePannel
{
    const int StarUps = 1512, KnockFirst = 2040, CoinsOfDevelopers = 100;

    /// <summary>Seconds to read a hint over the shelf.</summary>
    const double Reading = 5;

    /// <summary>How far the bar moves down for a fight: as far as the board, less a margin below the fight button.</summary>
    const float Edge = 14, Fighting = (CameraManager.combineY - CameraManager.warY) * Camera.PixelsPerUnit + Edge;

    static readonly Vector2 Plain = new(192, 126), WithStars = new(240, 144);

    static LevelLogic Logic => LevelManager.Instance.lvlLogic;

    /// <summary>Whether the lesson about sending cats home is on, which lets the player press nothing else.</summary>
    static bool IsSendHomeLessonOn => GuideManger.RequiredAct == LessonAct.SendHome;

    SceneObject drawer = null!;
    UIButtonExtended callBtn = null!;

    /// <summary>Whether the last knock has brought a cat.</summary>
    bool hasCome;

    protected override void OnCreated()
    {
        drawer = FindGo("drawer");
        Press("FightBtn", OnClickHandler);
        callBtn = Find<UIButtonExtended>("drawer/callBtn");
        callBtn.OnClickEvent.Add(OnCallHandler);
        callBtn.OnLongPress.Add(KeepKnocking);
        Press("drawer/combineBtn", () => Arrange(EventName.AutoCombine));
        Press("drawer/sortBtn", () =>
        {
            GameSound.PlaySound(SoundIds.Sorted);
            Arrange(EventName.SortEntity);
        });
        Press("drawer/extendBtn", OnExtendsHandler);
        Press("moneyNode", () =>
        {
            if (State.isDebug) Player.UpdateCatMoney(CoinsOfDevelopers);
        });
        Hear(EventName.UILevelChange, OnUIChange);
        Hear(EventName.lvlPropertyChange, SetProperty);
        Hear(EventName.lvlPropertyChange, OnCheckVisible);
        Hear(EventName.call2StarsUpdate, SetCallSuperInfo);
        Hear(EventName.SortCombinShowTip, ShowTip);
        Hear(EventName.callCatTip, shown => SetActive("drawer/callBtn/callCatTip", shown));
        Hear(EventName.TriggerDropItemCollect, OnTriggerDropItem);
        Hear(EventName.AddMoneyEffect, OnAddMoneyEffect);
        Hear(EventName.PlotClose, OpenCard);
    }

    public override void OnEnable()
    {
        Object.Box.Anchored = new Vector2(0, IsTower ? Fighting : 0);
        SetActive("drawer/callBtn/callCatTip", false);
        HideTips();
        SetProperty();
        SetCallSuperInfo();
        OnCheckVisible();
        OpenCard();
        if (!Levels.plan.TellsStory) return;
        GuideManger.OpenGuide(GuideConditionType.EnterMainCityType, 0);
        // The player may have left the level in the middle of a round's lesson.
        TeachRound();
        PlotManger.OpenPlot(Levels.plan.Id, isAfter: false);
    }

    /// <summary>Shows the line-up before the first round, unless there is a story to read or a lesson to follow.</summary>
    void OpenCard()
    {
        const double Pause = 0.5;
        if (State.firstShowHero && Levels.finishLevelId > 0) Fight.Current.After(Pause, Open);

        void Open()
        {
            if (!State.firstShowHero || State.executePlotId != 0 || GameUIManager.isVisible(UIModule.FireHeroShowPanel)) return;
            if (IsLessonOpen) LevelManager.Instance.lvlScene.OnLineUpShown();
            else GameUIManager.Open(UIModule.FireHeroShowPanel, FindGo("drawer/callBtn").Position);
        }
    }

    // What it shows
    void SetProperty()
    {
        const string Invites = "#ffe27a", TooFew = "#ff8a7a";
        int money = Player.levelInfo.inLevelCatMoney, ready = GameCatManager.instance.GetReadyCatCount(), places = Logic.GetCatLimitCount();
        SetText("moneyNode/contentTxt", $"{money}");
        SetText("catMoneyNode/contentTxt", ready < places ? $"<color={Invites}>{ready}</color>/{places}" : $"{ready}/{places}");
        int place = cat_tofight.Get(Levels.CatCountLevel)?.consume ?? 0;
        SetActive("drawer/extendBtn/price", place > 0);
        var extend = Find<UIButtonEffect>("drawer/extendBtn");
        if (HasCat) extend.SetButtonNormalImage();
        else extend.SetButtonGrayImage();
        SetText("drawer/extendBtn/price/price/cat_m_txt", Price(place));
        SetText("drawer/callBtn/price/cat_m_txt", Price(Player.levelInfo.callCostCatMoney));

        string Price(int price) => price > money ? $"<color={TooFew}>{price}</color>" : $"{price}";
    }

    /// <summary>Shows on the button how many of the next cats come with two stars, if any.</summary>
    void SetCallSuperInfo()
    {
        int count = GameCatManager.instance.Get2StarNum();
        var button = FindImage("drawer/callBtn");
        button.Sprite = ResManager.Instance.LoadSprite(count > 0 ? "button-green" : "button-blue");
        button.Box.Size = count > 0 ? WithStars : Plain;
        SetActive("drawer/callBtn/price/minCallNumTxt", count > 0);
        SetActive("drawer/callBtn/callNumTxt", count > 0);
        SetText("drawer/callBtn/callNumTxt", $"{Text(StarUps)} {count}");
    }

    void OnUIChange(int view)
    {
        if (view == WarBgNode.Merging) TeachRound();
        Object.KillTweens();
        Object.AnchorToY(view == WarBgNode.Merging && !IsTower ? 0 : Fighting, GameGlobalVar.levelCameraMoveTime).Ease(Ease.Linear);
        OnCheckVisible();
    }

    /// <summary>
    /// Gives the lesson that comes before a round. If there is an offer, LevelRandomEventLogic does so once the player has
    /// answered.
    /// </summary>
    void TeachRound()
    {
        if (!State.isTriggerUiRandomEvent && !Logic.Rounds.HasOffer && !IsLessonOpen)
            GuideManger.OpenGuide(GuideConditionType.CompleteLevelRoundType, 0);
    }

    /// <summary>Whether this is the tower, where no cat is called, merged or paid for, and the view stays on the fight.</summary>
    static bool IsTower => !Levels.plan.HasShelf;

    void OnCheckVisible()
    {
        drawer.Active = !IsTower;
        SetActive("moneyNode", drawer.Active);
        SetActive("catMoneyNode", drawer.Active);
        // Whatever is bought during a fight waits for the next round. A trial has no next round.
        bool isTooLate = Levels.plan.IsOneFight && State.worldState == WorldState.War;
        SetActive("drawer/extendBtn", !isTooLate);
        SetActive("drawer/callBtn", !isTooLate);
        SetActive("FightBtn", State.worldState != WorldState.War && !LevelManager.Instance.lvlScene.HasPendingOffers);
    }

    // What it does
    void OnClickHandler()
    {
        if (State.worldState == WorldState.War || !TowerData.Instance.isCanClickStart || IsSendHomeLessonOn
            || GameCatManager.instance.CheckCatEmpty()) return;
        HideTips();
        // A lesson about the board can't go on during the fight. If it came with the round, it comes again with it.
        GuideManger.CloseOverlay();
        EventName.OnLevelStatusTips.Raise(levelResult.None);
        Fight.Current.SetOut();
        EventName.RoleInfoChange.Raise();
        EventName.closeFireWeapen.Raise();
        OnCheckVisible();
    }

    void OnCallHandler()
    {
        Fight.Current.Picture.isMaxTen = false;
        EventName.callCatTip.Raise(false);
        Fight.Current.Cancel(State.callCatTiptimerHandler);
        if (IsSendHomeLessonOn) return;
        int cats = GameCatManager.instance.GetAllEntities().Count;
        EventName.CreateRandEntity.Raise();
        hasCome = GameCatManager.instance.GetAllEntities().Count > cats;
        EventName.closeFireWeapen.Raise();
        ShowTip();
    }

    /// <summary>Goes on knocking while the button is held, until no more cats come or a lesson wants something else.</summary>
    void KeepKnocking()
    {
        if ((hasCome || !callBtn.IsLongPressing) && GuideManger.RequiredAct == 0) OnCallHandler();
    }

    /// <summary>Whether a lesson speaks: nothing else does then.</summary>
    static bool IsLessonOpen => GameUIManager.isVisible(UIModule.GuidePanel);

    void Arrange(Event how)
    {
        HideTips();
        how.Raise();
        EventName.closeFireWeapen.Raise();
    }

    /// <summary>Whether there is a cat. Only then are places for sale, or no coins might be left to call one.</summary>
    static bool HasCat => GameCatManager.instance.GetAllEntities().Count > 0;

    void OnExtendsHandler()
    {
        if (IsSendHomeLessonOn) return;
        if (!HasCat)
        {
            GameHelp.ShowTip(KnockFirst);
            return;
        }
        EventName.ExtendsCount.Raise();
        EventName.closeFireWeapen.Raise();
    }

    // Hints
    void ShowTip()
    {
        if (Levels.finishLevelId == 0 || IsLessonOpen) return;
        // The player may have merged all pairs by hand: then the hint goes.
        if (!GameCatManager.instance.IsCombineInCombineArea()) SetActive("drawer/combineBtn/callCatTip", false);
        var tip = SetUpManger.instance.ShowFireTip();
        if (tip == TipType.non) return;
        HideTips();
        var hint = FindGo(tip == TipType.sortHeroBool ? "drawer/sortBtn/callCatTip" : "drawer/combineBtn/callCatTip");
        hint.Active = true;
        Fight.Current.After(Reading, () => hint.Active = false);
    }

    void HideTips()
    {
        SetActive("drawer/combineBtn/callCatTip", false);
        SetActive("drawer/sortBtn/callCatTip", false);
    }

    // Coins of a round
    void OnTriggerDropItem()
    {
        var purse = GameHelp.UIToWorldPosition(FindGo("moneyNode/imgIcon"));
        foreach (var kind in (DropItemType[])[DropItemType.money, DropItemType.equip])
            ItemDropManager.instance.OnTriggerCollectItem(kind, purse, GameGlobalVar.levelDropItemFlyTime);
    }

    void OnAddMoneyEffect(int coins)
    {
        var purse = FindGo("moneyNode/imgIcon");
        GameHelp.ShowTextSpriteTip($"+{coins}", GameHelp.UIToWorldPosition(purse), Color.White, GameManger.Instance.textNode);
        purse.KillTweens();
        purse.LocalScale = new Vector3(1.35f);
        purse.ScaleTo(1, 0.4).Ease(Ease.OutBack);
    }
}
