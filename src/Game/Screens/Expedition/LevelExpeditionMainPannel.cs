using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shown over the walk: progress, what has happened, and the buttons of the current phase.</summary>
public sealed class LevelExpeditionMainPannel : BasePannel
{
    const int Stops = 7123, HighestLevel = 3001, ChestFills = 7121;

    static LevelExpeditionManage Manage => LevelExpeditionManage.instance;

    static int ChestAt => sundry.Number(SundryRows.ExpeditionChest, 100);

    protected override void OnCreated()
    {
        Press("down/content/buttonExplore", Manage.Explore);
        Press("down/content/buttonPause", Manage.Rest);
        Press("down/content/buttonFight", Manage.StartFight);
        foreach (var pair in (string[])["buttonHelp", "buttonJoin"])
        {
            Press($"down/content/{pair}/yes", Manage.Accept);
            Press($"down/content/{pair}/no", () => Manage.Answer(Expeditions.No));
        }
        Press("down/content/buttonBox", () => GameUIManager.Open(UIModule.LookRewardPanel));
        Press("down/content/boxReward/boxRewardButton", () =>
        {
            if (Walk.explore_acc_value >= ChestAt) Net.SnedExpeditionCollectProgressChest();
            else GameHelp.ShowTip(ChestFills);
        });
        Press("down/content/catfood", () => TicketOffer.Ask(Openings.Expedition));
        Press("down/content/btnClose", () =>
        {
            GameSound.PlaySound(SoundIds.Tap);
            HorizontalLevelManager.instance.OnExit();
        });
        Press("top/buttonPause", PauseEndUI.Pause);
        Press("top/addSpeed", () => GameHelp.OpenFunctionPanelConfig(Openings.Speed, () =>
        {
            bool on = State.GetAddSpeed(LevelType.expedition) < 1;
            State.SetAddSpeedStatus(on, on ? 1 : 0, LevelType.expedition);
            ShowSpeed();
        }));
        Record.Init<LevelExpeditionRecordTemplate>((cell, i) =>
            cell.InitRecordShow(Walk.event_handle_log_obj_list[i], isLast: i + 1 == Walk.event_handle_log_obj_list.Count));

        Hear(EventName.ExpeditionRefreshState, ShowPhase);
        Hear(EventName.ExpeditionLvupHero, ShowPhase);
        Hear(EventName.ExpeditionRefreshRecord, ShowRecord);
        Hear([EventName.ExpeditionLvup, EventName.ExpeditionUpdateExp, EventName.ExpeditionUpdateExploreAccValue], ShowProgress);
        Hear([EventName.ExpeditionCatFood, EventName.ExpeditionRefreshCatfood, EventName.ExpeditionUpdateCatfood], ShowFood);
        Hear([EventName.DiamondChange, EventName.CoinChange], ShowPurse);
        // The boss's bar needs the space.
        Hear(EventName.ShowBossHp, _ =>
        {
            SetActive("top/exp", false);
            SetActive("top/autTip", false);
        });
        Hear(EventName.HideBossHp, () => SetActive("top/exp", true));
        Hear(EventName.ExpeditionCollectProgressChest, found => GameUIManager.Open(UIModule.CommonGetRewardPanel, found));
        Every(1, CountDown);
    }

    public override void OnEnable()
    {
        SetActive("top/exp", true);
        ShowProgress();
        ShowPurse();
        ShowSpeed();
        ShowPhase();
        ShowRecord();
    }

    /// <summary>Shows the buttons of the phase, or instead of them the stars to be given.</summary>
    void ShowPhase()
    {
        var phase = Walk.expeditionState;
        bool isReady = phase is ExpeditionState.Ready or ExpeditionState.ExploreReady,
            gives = phase == ExpeditionState.Ready && Walk.left_hero_star_up_times > 0;
        int asks = phase == ExpeditionState.ExploreEventRun ? Manage.Met?.type ?? 0 : 0;
        // After the settlement there is nothing left to show.
        SetActive("top", Walk.state != LevelExpeditionParam.NoRun);
        SetActive("down/UpgradeStarTemplate", gives);
        SetActive("down/content", !gives);
        SetActive("top/autTip", phase == ExpeditionState.ExploreStar || phase == ExpeditionState.ExploreEventStar && Walk.IsMoveEnter);
        SetActive("down/content/buttonExplore", isReady);
        SetActive("down/content/buttonPause", phase == ExpeditionState.ExploreStar);
        SetActive("down/content/buttonFight", asks == Expeditions.Fight);
        SetActive("down/content/buttonHelp", asks == Expeditions.Kitten);
        SetActive("down/content/buttonJoin", asks is Expeditions.Gambler or Expeditions.Witch);
        ShowFood();
        ShowRound();
    }

    void ShowRound() => SetText("top/round/roundText", $"{Walk.round_id}/{Walk.Rounds}{Text(Stops)}");

    void ShowProgress()
    {
        int needed = expedition.Get(Walk.lv)?.need_exp ?? 0;
        SetText("top/exp/textExpLv", $"{Walk.lv}");
        Fill("top/exp/imageExp", Walk.exp, needed);
        if (Walk.lv == expedition.All[^1].id)
        {
            FindImage("top/exp/imageExp/fill").FillAmount = 1;
            Say("top/exp/imageExp/text", HighestLevel);
        }
        Fill("down/content/boxReward/boxRewardSlider", Walk.explore_acc_value, ChestAt);
        bool isFull = Walk.explore_acc_value >= ChestAt;
        SetActive("down/content/boxReward/boxLightImage", isFull);
        var chest = Find<TreasureChestShake>("down/content/boxReward/boxRewardButton");
        if (isFull) chest.Play();
        else chest.Stop();
        ShowRound();

        void Fill(string bar, int count, int all)
        {
            FindImage($"{bar}/fill").FillAmount = all > 0 ? Math.Clamp(count / (float)all, 0, 1) : 0;
            SetText($"{bar}/text", $"{count}/{all}");
        }
    }

    void ShowPurse()
    {
        SetText("down/content/goldTemplate/text", Player.roleInfo.gold.ToFormattedString());
        SetText("down/content/diamondTemplate/text", Player.roleInfo.diamond.ToFormattedString());
    }

    void ShowFood()
    {
        SetText("down/content/catfood/textCatFoodNum", $"{Walk.catfood}/{Walk.catfood_max}");
        SetActive("down/content/btnClose",
            Walk.expeditionState is ExpeditionState.Ready or ExpeditionState.ExploreReady && Walk.catfood < 1);
        CountDown();
    }

    /// <summary>Counts down to the next food, then asks the server how much there is.</summary>
    void CountDown()
    {
        bool isFull = Walk.catfood >= Walk.catfood_max;
        int left = (int)(Walk.start_restore_catfood_timestamp - GameHelp.GetCurrentTimeStamp());
        SetText("down/content/textCatFoodTimer", GameHelp.SecondsToTimeFormat(isFull ? 0 : Math.Max(0, left)));
        if (isFull || left > 0) return;
        Walk.BeginNextPeriod();
        Net.SnedExpeditionRefreshCatfood();
    }

    void ShowSpeed() => SetSprite("top/addSpeed/icon", State.GetAddSpeed(LevelType.expedition) > 0 ? "speed-2" : "speed-1");

    /// <summary>Empties the diary first, as its list doesn't rewrite lines that it already shows.</summary>
    public override void SwitchLanguages()
    {
        Record.ShowList(0);
        if (isEnable) ShowRecord();
    }

    UICircularScrollView Record => FindUICircularScrollView("down/content/ScrollView");

    void ShowRecord()
    {
        var list = Record;
        int lines = Walk.event_handle_log_obj_list.Count;
        list.ShowList(lines);
        // The line before was written as the last one, which it no longer is.
        if (lines > 1) list.UpdateCell(lines - 1);
        list.ShowBottom();
    }
}
