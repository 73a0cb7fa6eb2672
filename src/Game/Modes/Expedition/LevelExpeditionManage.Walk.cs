using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The walk itself, phase by phase. The main screen shows the buttons of each, and learns of a new one by
/// <see cref="EventName.ExpeditionRefreshState"/>. All delays run on the fight's clock: a pause holds them, leaving ends them.
/// </summary>
public sealed partial class LevelExpeditionManage
{
    const int Delay = 316, Home = 7190;

    /// <summary>Seconds to look at a box that was already there, to look at a fight's last blow, and to wait before asking again.</summary>
    const double Look = 0.5, LastBlow = 1, Again = 2;

    int waits = -1;

    /// <summary>Whether the finger is on a locked box that is still coming.</summary>
    bool isOnBox;

    static HorizontalLevelScene Scene => HorizontalLevelManager.instance.lvlScene;

    /// <summary>The last event that the cats have met.</summary>
    public expedition_event_content? Met => expedition_event_content.Get(param.event_id);

    void ListenToWalk()
    {
        EventName.ExpeditionGiveup.Hear(() =>
        {
            GameUIManager.Close(UIModule.LevelExpeditionReadyPannel);
            GameHelp.ShowTip(Home);
        });
        On(EventName.ExpeditionExplore, () => SetState(ExpeditionState.ExploreEventStar));
        On(EventName.ExpeditionNodeEnterScene, OnArrived);
        On(EventName.HorizontalLvlMonsterEnterEnd, OnArrived);
        OnValue(EventName.HorizontalLvlRoundEnd, OnRoundEnd);
        OnValue(EventName.ExpeditionHandleEvent, OnHandled);
        OnValue(EventName.ExpeditionSettlement, OnSettled);
        On(EventName.ExpeditionLvupHero, () => Scene.ShowHeroes());
        On(EventName.MaincopyExpeditionRefresh, () => Scene.ShowHeroes());
        On(EventName.onStartGame, OnSignedIn);
        // Raised when a list of rewards closes. If they were the last event's, the cats set out again.
        On(EventName.ExpeditionAutoExplore, () =>
        {
            if (param.expeditionState == ExpeditionState.Wait && param.state != LevelExpeditionParam.NoRun) Explore();
        });
        // After a pause the cats set out again, and a free box that was refused is requested again.
        On(EventName.ContinueExpedition, () =>
        {
            if (param.expeditionState is ExpeditionState.ExploreStar or ExpeditionState.ExploreEventRun) SetState(param.expeditionState);
        });

        // Players can tap a locked box before it is there.
        var input = InputEventManager.Instance;
        input.onFinger1EnterEvent += pointer =>
            isOnBox = HorizontalLevelManager.IsThere && param.expeditionState == ExpeditionState.ExploreEventStar
            && !UIUtils.IsClickUILayer()
            && GameEntityManager.Touched(pointer)?.Get<ExpeditionBoxNode>() is { EventType: Expeditions.LockedBox };
        input.onFinger1EndEvent += _ =>
        {
            if (isOnBox) Ask();
            isOnBox = false;
        };

        // What was refused can be tried again.
        Answers.Refused<ExpeditionExplore>(_ => Return(ExpeditionState.ExploreStar, ExpeditionState.ExploreReady));
        Answers.Refused<ExpeditionMoveHero>(_ =>
        {
            if (HorizontalLevelManager.IsThere) Scene.ShowHeroes();
        });
        Answers.Refused<ExpeditionHandleEvent>(_ => Return(ExpeditionState.ExploreEventEnd, ExpeditionState.ExploreEventStar));
        Answers.Refused(Protocol.Expedition.GetExpeditionSettlement(), () =>
            Later(Again, () => Return(ExpeditionState.ExploreEventSettlement, ExpeditionState.ExploreEventSettlement)));

        static void On(GameEvent what, Action act) => what.Hear(() =>
        {
            if (HorizontalLevelManager.IsThere) act();
        });

        static void OnValue<T>(Event<T> what, Action<T> act) => what.Hear(news =>
        {
            if (HorizontalLevelManager.IsThere) act(news);
        });
    }

    /// <summary>Enters the path: at its start, or where the player left the run.</summary>
    public void OnEnterHorizontalLevel()
    {
        EventName.EnterHorizontalLevel.Raise();
        GameUIManager.CloseWindows();
        GameUIManager.Close(UIModule.MaincopyPanelUI, UIModule.MainlevelsUI);
        HorizontalLevelManager.instance.OnEnterLevel(() =>
        {
            GameUIManager.Open(UIModule.LevelExpeditionMainPannel);
            param.Resume();
            SetState(param.expeditionState);
        });
    }

    /// <summary>
    /// Restores the walk after a lost connection, which has closed all screens. A run that has moved on meanwhile is entered
    /// again.
    /// </summary>
    void OnSignedIn()
    {
        if (param.state == LevelExpeditionParam.NoRun) HorizontalLevelManager.instance.OnExit();
        else if (param.HasMovedOn) OnEnterHorizontalLevel();
        else
        {
            GameUIManager.Open(UIModule.LevelExpeditionMainPannel);
            if (param.expeditionState == ExpeditionState.ExploreEventRun) Ask();
        }
    }

    void SetState(ExpeditionState next)
    {
        param.SetExpeditionState(next);
        Fight.Current.Cancel(waits);
        // While the cats are busy, a press on the board no longer closes what the player has opened about one.
        GameHelp.CloseEquipmentTips();
        bool comes = next == ExpeditionState.ExploreEventStar && param.IsMoveEnter;
        if (next != ExpeditionState.ExploreEventRun2) Scene.SetWalking(comes || next == ExpeditionState.ExploreStar);
        EventName.ExpeditionRefreshState.Raise();
        switch (next)
        {
            // After a pause the answer may still be on its way.
            case ExpeditionState.ExploreStar when !Answers.Awaits<ExpeditionExplore>(): Later(Seconds(), Net.SnedExpeditionExplore); break;
            case ExpeditionState.ExploreEventStar: Meet(); break;
            case ExpeditionState.ExploreEventRun: Ask(); break;
            case ExpeditionState.ExploreEventSettlement: Net.SnedExpeditionSttlement(); break;
        }
    }

    /// <summary>Does something a moment later, unless the phase has changed by then. A second call replaces the first.</summary>
    void Later(double seconds, Action call)
    {
        Fight.Current.Cancel(waits);
        waits = Fight.Current.After(seconds, call);
    }

    /// <summary>Goes back from one phase to another, if the first is still on.</summary>
    void Return(ExpeditionState from, ExpeditionState to)
    {
        if (!HorizontalLevelManager.IsThere || param.expeditionState != from) return;
        param.AppearAtOnce();
        ClearEvent();
        SetState(to);
    }

    /// <summary>How long the cats walk until the next event: whole seconds, less than the upper bound.</summary>
    static int Seconds()
    {
        int[] bounds = sundry.Get(Delay)?.parameter ?? [];
        return Fight.Current.Chance.Range(bounds.At(0), Math.Max(bounds.At(0) + 1, bounds.At(1)));
    }

    /// <summary>Makes the cats walk on, if there is food for it.</summary>
    public void Explore()
    {
        var rules = gameplay_manage.Get(Openings.Expedition)!;
        bool canPay = param.catfood >= rules.ticket_cost;
        if (!canPay && !TicketOffer.OpenShop(Openings.Expedition)) GameHelp.ShowPropLanguageTip(rules.ticket);
        SetState(canPay ? ExpeditionState.ExploreStar : ExpeditionState.ExploreReady);
    }

    /// <summary>Makes the cats sit down.</summary>
    public void Rest() => SetState(ExpeditionState.ExploreReady);

    /// <summary>Shows the event: already there, or coming along with the landscape.</summary>
    void Meet()
    {
        if (Met is not { } met) return;
        if (param.IsMoveEnter) param.SetRecordInfo(new event_handle_log_obj { round_id = param.round_id, event_id = met.id });
        if (met.type == Expeditions.Fight) Scene.OnInitLvSceneMonster(met.monster.At(0, 1), param.IsMoveEnter);
        else Scene.CreateNode(met.type, param.IsMoveEnter);
        if (!param.IsMoveEnter) OnArrived();
    }

    void OnArrived()
    {
        if (param.expeditionState == ExpeditionState.ExploreEventStar) SetState(ExpeditionState.ExploreEventRun);
    }

    /// <summary>Opens a free box at once, and asks about a locked one; for other events the screen has buttons.</summary>
    void Ask()
    {
        if (Met?.type == Expeditions.LockedBox && !GameUIManager.isVisible(UIModule.LevelExpeditionOpenBoxTipPannel))
            GameUIManager.Open(UIModule.LevelExpeditionOpenBoxTipPannel);
        // This doesn't call Answer, which changes the phase: a refusal would then lead back here, and the request would repeat forever.
        if (Met?.type == Expeditions.Box && !Answers.Awaits<ExpeditionHandleEvent>())
            Later(param.IsMoveEnter ? 0 : Look, () => Net.SnedExpeditionHandleEvent([Expeditions.Yes]));
    }

    /// <summary>Answers an event. Until the server has decided, nothing else is asked.</summary>
    public void Answer(int answer)
    {
        SetState(ExpeditionState.ExploreEventEnd);
        Net.SnedExpeditionHandleEvent([answer]);
    }

    /// <summary>Gives what the event asks for, if the player has it.</summary>
    public void Accept()
    {
        if (Met is not { } met) return;
        var price = Expeditions.Price(met, GameHelp.GetPropNum);
        if (price.Find(item => !GameHelp.CanAfford(item)) is { } missing) GameHelp.ShowPropLanguageTip(missing.id);
        else if (met.type == Expeditions.Gambler) GameUIManager.Open(UIModule.LevelExpeditionInviteEventPanel);
        else Answer(Expeditions.Yes);
    }

    public void StartFight()
    {
        SetState(ExpeditionState.ExploreEventRun2);
        Fight.Current.SetOut();
        Scene.ShowBars(true);
    }

    void OnRoundEnd(levelResult result)
    {
        GameEntityManager.instance.OnClearEntity();
        EffectManager.instance.OnClear();
        State.SetWorldState(WorldState.Combine);
        GameHelp.PlayRandomMusic(SoundType.MainMenu);
        bool won = result == levelResult.CatWin;
        // A victory has its sound when the rewards show.
        if (!won) GameSound.PlaySound(SoundIds.RoundLost);
        Later(LastBlow, () => Answer(won ? Expeditions.Yes : Expeditions.No));
    }

    /// <summary>Shows the rewards once the server has decided. After that the cats walk on by themselves.</summary>
    void OnHandled(List<itemInfo> found)
    {
        ClearEvent();
        if (param.state == LevelExpeditionParam.SettlementWaits)
        {
            SetState(ExpeditionState.ExploreEventSettlement);
            return;
        }
        param.SetRecordInfo(param.answered);
        SetState(ExpeditionState.Wait);
        if (param.answered.buff_list.Count > 0) Scene.ShowSoup();
        if (found.Count > 0) GameUIManager.Open(UIModule.CommonGetRewardPanel, found);
        else Explore();
    }

    /// <summary>Clears the way, and puts the heroes on their stations.</summary>
    void ClearEvent()
    {
        Scene.RemoveNode();
        if (GameEnemyManager.instance.GetEnemyList().Count == 0 && GameCatManager.instance.GetWarAreaCats().Count == 0) return;
        GameEnemyManager.instance.OnClearEntity();
        Scene.OnInitCats();
    }

    void OnSettled(List<itemInfo> found)
    {
        SetState(ExpeditionState.Wait);
        GameUIManager.Open(UIModule.LevelExpeditionSettlementPannel, found);
    }
}
