using Starstack.Engine;
using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>What answers and pushes do, by module.</summary>
public sealed partial class PlayerNetLogic
{
    const int Eureka = 7367;

    public void AddEvent()
    {
        On<GameWayGateInfo>(Protocol.GameWay.GetGateKickout(), gate => State.gateState = (LoginStateType)gate.type);
        On<NetPlayerInfo>(Protocol.User.ToLoginId(), OnLoginData);
        AddRole();
        AddHeroes();
        AddModes();
        AddShops();
        AddTasksAndRewards();
        AddGear();
        AddTown();
    }

    static void AddRole()
    {
        OnLoginAnswer<NetRoleBaseInfo>(Protocol.Role.ToRoleInfoId(), LoginRequestInfo.reqRoleInfo, info =>
        {
            Player.SetPlayerRoleInfo(info);
            StaminaSystem.Instance.OnInit();
        });
        On(Protocol.Role.ToRefresh_stamina(), StaminaSystem.Instance.OnRestored);
        To<NetHeroBuyStamin>(Protocol.Role.ToRoleInfoBuyStamina(), asked => StaminaSystem.Instance.OnBought(asked.shop_id));
        To<RoleInitName>(Protocol.Role.ToRoleChangeName(), asked =>
        {
            Player.PlayerName = asked.name;
            EventName.ChangeName.Raise();
            EventName.ChangeNameSucceed.Raise();
        });
        On<RoleInitName>(Protocol.Role.ToRoleInitName(), info =>
        {
            Player.PlayerName = info.name;
            EventName.ChangeName.Raise();
        });
        On<ChangeICon>(Protocol.Role.ToRoleNewHeadId(), info => Player.ToRoleNewHeadId(info.head_id));
        On<NetRoleUpdateInfo>(Protocol.Role.ToRoleInfoUpdate(), info => Player.UpdatePlayerInfo(info));
        On<ChangeNetBaseInfo>(Protocol.Item.GetItemChangeInfo(), info => Player.UpdateItemChangeInfo(info));
        On<NetMirrorRoleInfo>(Protocol.MirrorRoleInfo.GetMirrorRoleInfo(), info => Player.UpdateServerMirrorRoleData(info));
        OnLoginAnswer<s2c_kvstore_get_info>(Protocol.PlayerPrefsInfo.GetKvstoreList(), LoginRequestInfo.reqUpServerCache, info =>
            PlayerPrefNet.Restore(info.kv_list ?? []));
        To<c2s_kvstore_get, s2c_kvstore_get>(Protocol.PlayerPrefsInfo.GetKvstoreGet(), (asked, info) => asked.Received?.Invoke(info.value));
        OnLoginAnswer<SettingGetInfo>(Protocol.Setting.ToGetSetting(), LoginRequestInfo.reqGameSet, info => Player.GetSettingInfo(info));
        OnLoginAnswer<GuideInfo>(Protocol.Guide.GetNewbieGetInfo(), LoginRequestInfo.reqGuide, info => Player.GetGuideInfo(info));
        OnLoginAnswer<PlotInfo>(Protocol.Plot.GetPlotInfo(), LoginRequestInfo.reqPlot, info => Player.GetPlotInfo(info));
    }

    static void AddHeroes()
    {
        OnLoginAnswer<NetHeroListInfo>(Protocol.Hero.ToHeroInfoId(), LoginRequestInfo.ReqHeroList, OnAllHero);
        To<Hero_quality_up>(Protocol.Hero.ToHeroQualityUpId(), asked => EventName.SeverHeroQualityUp.Raise(asked.hero_id));
        // The converted items were all that the hero lacked for its next level or quality: now it rises.
        To<HeroSoulConvert>(Protocol.Hero.ToHeroConvertToHeroSoul(), asked =>
        {
            if (asked.ForLevel) Net.SendHeroLvUp(asked.hero_id);
            else Net.SendHeroQualityUp(asked.hero_id);
        });
        To<HeroExpConvert>(Protocol.Hero.ToHeroConvertToHeroExp(), asked => Net.SendHeroLvUp(asked.hero_id));
        To<Hero_lv_up>(Protocol.Hero.ToHeroLvUpId(), asked =>
        {
            Player.SettleLevel(asked.hero_id);
            EventName.SeverHeroUpLevel.Raise(asked.hero_id);
        });
        Refused<IRaisesHero>(asked => Player.SettleLevel(asked.hero_id));
        On<NetHeroBaseObjInfo>(Protocol.Hero.ToHeroBaseObjUpdate(), OnHeroBaseObjUpdate);
        On<NetRepeatHeroInfo>(Protocol.Hero.ToHeroRepeatHero(), OnToHeroRepeatHero);
    }

    /// <summary>
    /// Takes all heroes and line-ups. A new player's first line-up is empty, and gets the heroes that all players start with.
    /// </summary>
    static void OnAllHero(NetHeroListInfo info)
    {
        Player.SetHeroList(info);
        State.fireIDs = [.. Enumerable.Range(0, LineUps.Count).Select(_ => new List<int>(new int[LineUps.Places]))];
        State.isOpenDeque = Enumerable.Range(1, LineUps.Count).ToDictionary(queue => queue, _ => false);
        var queues = info.hero_queue_list.OrderBy(queue => queue.queue_id).Take(LineUps.Count).ToList();
        info.hero_queue_list = queues;
        for (int i = 0; i < queues.Count; i++)
        {
            var heroes = queues[i].hero_pos_list ?? [];
            foreach (var hero in heroes.Where(hero => hero.value is >= 1 and <= LineUps.Places))
                State.fireIDs[i][hero.value - 1] = hero.key;
            if (heroes.Count > 0 || i == 0 || queues[i].queue_id == 1) State.isOpenDeque[i + 1] = true;
            if (heroes.Count == 0 && queues[i].queue_id == 1) PlaceFirstHeroes(State.fireIDs[i]);
        }
        // Keeps the line-up that fights, even if another is in use: a walk that goes on after a reconnect may have its own.
        HeroQueues.Send(State.currentHeroQueueId - 1);
    }

    static void PlaceFirstHeroes(List<int> places)
    {
        var heroes = sundry.Get(SundryRows.FirstHeroes)?.parameter ?? [];
        for (int i = 0; i < Math.Min(heroes.Length, places.Count); i++)
        {
            places[i] = heroes[i];
            Net.Hero_up_queue(1, heroes[i], i + 1);
        }
    }

    static void OnHeroBaseObjUpdate(NetHeroBaseObjInfo info)
    {
        var (heroId, hero) = (info.hero_id, info.hero_base_obj);
        bool isNew = !Player.heroDatas.ContainsKey(heroId);
        Player.UpdateHeroListInfo(heroId, hero);
        Player.AddHeroData(heroId, hero);
        if (!Player.heroListInfo.hero_base_obj_list.Contains(hero)) Player.heroListInfo.hero_base_obj_list.Add(hero);
        EventName.ListAddCat.Raise(heroId);
        if (isNew) GameHelp.AllCatRedPointCal();
    }

    /// <summary>Shows that a hero came as souls because the player already had it. Most sources of heroes show that themselves.</summary>
    static void OnToHeroRepeatHero(NetRepeatHeroInfo info)
    {
        if (info.source is SourceType.ItemUseAcquired or SourceType.ComposeItemAcquired or SourceType.RecruitAcquired
            or SourceType.SevenDayLoginAcquired) return;
        if (GameUIManager.isVisible(UIModule.CallCatShowPanel)) EventName.AddCallCatShowNum.Raise(info.item_list);
        else GameHelp.OpenCallCatShow(
            info.source == SourceType.StarterPackReward ? UILayerConfig.UITipsLayer : UILayerConfig.UIGeneralNoticeLayer,
            info.item_list, isShowRewardPanel: false);
    }

    static void AddModes()
    {
        OnLoginAnswer<TempleGetInfo>(Protocol.Temple.GetTempleInfo(), LoginRequestInfo.reqTemple, info => Player.UpdateTempleInfo(info));
        To<TempleLvUpInfo>(Protocol.Temple.GetTempleLvUp(), asked => Player.AddTempleCatLv(asked.catgod_id, asked.lv));
        On(Protocol.Temple.GetTempleReset(), Player.ClearAllTempleCatLv);
        OnLoginAnswer<DailyCopyGetInfo>(Protocol.DailyCopy.ToDailyCopyGetInfo(), LoginRequestInfo.reqDailyCopy, info =>
            Player.SetDailyCopyInfo(info));
        On<DailyCopyGetInfoTicks>(Protocol.DailyCopy.ToDailyCopUpdateTick(), info => Player.SetDailyCopyObj(info));
        To<DailyCopyBuyTime>(Protocol.DailyCopy.ToDailyCopyBuyTimes(), asked => playerModel.ShowMoreTries(CopySteps.Mode(asked.type)));
        OnLoginAnswer<TowerGetInfo>(Protocol.Towers.TowerGetInfo(), LoginRequestInfo.reqTower, info =>
        {
            // This answer is older than a star just handed out: the stars stay as shown until the next answer about the tower.
            if (Awaits<TowerStarupQueue>())
            {
                var shown = TowerData.Instance.TowerMainData;
                (info.queue_starup_times, info.queue_starlv_list) = (shown.queue_starup_times, shown.queue_starlv_list);
                Net.SendTowerInfo();
            }
            Player.TowerGetInfo(info);
        });
        To<TowerBuyTicket>(Protocol.Towers.TowerBuyTicket(), asked => playerModel.TowerTicketBought(asked.buy_type));
        To<TowerRewardLayid>(Protocol.Towers.TowerReceiveProgressReward(), asked => TowerData.Instance.OnTowerBoxTaken(asked.layer_id));
        // Stars show as handed out before the answer. If refused, the tower's state is fetched again.
        Refused<TowerStarupQueue>(_ => Net.SendTowerInfo());
        On<TowerPasslayerData>(Protocol.Towers.ProtoTowerPass(), info => Player.GetTowerPassDatas(info));
        On<TowerUpdateTickets>(Protocol.Towers.TowerUpdateTickets(), info => Player.TowerUpdateTickets(info));
        On<s2c_temple_trials_get_info>(Protocol.TempleTrials.GetTempleRrialsGetInfo(), info => Player.SetTempleRrialsGetInfo(info));
        To<c2s_temple_trials_buy_ticket>(Protocol.TempleTrials.GetTempleTrialsBuyTicket(), asked =>
            Player.SetTempleTrialsBuyTicket(asked.buy_type));
        On<s2c_temple_trials_pass_level>(Protocol.TempleTrials.GetTempleTrialsPassLevel(), info => Player.SetTempleTrialsPassLevel(info));
        On<s2c_temple_trials_update_tickets>(Protocol.TempleTrials.GetTempleTrialsUpdateTickets(), info =>
            Player.SetTempleTrialsUpdateTickets(info));
        On<MainLevelSweetItem>(Protocol.level.ToLevelQuickPassitem(), info => Player.MainLevelGetReward(info));
        Refused<levelQuickPassLevel>(_ => Levels.sweetTimes++);
        On(Protocol.level.ToLevelUpdateSweetBuyTimes(), () =>
        {
            Levels.daily_buy_quick_pass_times--;
            EventName.ReshSweepMainLevelUI.Raise();
        });
        On<MainLevelSweetTimes>(Protocol.level.ToLevelUpdateSweetTimes(), info => Player.MainLevelSweetTimes(info));
    }

    static void AddShops()
    {
        OnLoginAnswer<ShopBaseInfo>(Protocol.Shop.GetShopBaseInfo(), LoginRequestInfo.reqShopBaseInfo, info =>
            Player.GetShopBaseInfo(info));
        On<ShopChangeInfo>(Protocol.Shop.GetShopInfo(), info => Player.GetShopChangeInfo(info));
        On<ShopChangeInfo>(Protocol.Shop.GetShopRefreshInfo(), info => Player.UpdateShopChangeInfo(info));
        To<ShopBuyGoods>(Protocol.Shop.GetShopBuyGoodsInfo(), asked =>
        {
            Player.UpdateShopGoodsData(asked.goods_id, asked.times);
            EventName.BuyShopPropEvent.Raise();
        });
        On(Protocol.Shop.GetShopCollectDailyReward(), () =>
        {
            Player.UpdateShopBaseInfo(true);
            EventName.CollectedShopDailyReward.Raise();
            RedDotManager.instance.Set(RedConfig.ShopRedPath, 0);
        });
        OnLoginAnswer<RecruitGetInfo>(Protocol.Recruit.GetRecruitInfo(), LoginRequestInfo.reqRecrutment, info =>
            Player.GetRecruitInfo(info));
        To<RecruitAdBuyInfo>(Protocol.Recruit.GetRecruitAdBuyInfo(), asked =>
        {
            Player.AddAdFreeLotteryTime(asked.recruit_type, -1);
            Player.AddFreeLotteryTime(asked.recruit_type, 1);
            EventName.CallMainFreeTimeChange.Raise();
        });
        To<RecruitDrawInfo, RecruitDrawObjInfo>(Protocol.Recruit.GetRecruitDrawInfo(), OnGetRecruitDrawInfo);
        // Wishes show as made before the answer. If refused, the doors' state is fetched again.
        Refused<RecruitSetWishInfo>(_ => Net.SendGetRecruitInfo());
        // Takes only this number from the push: the client counts the rest itself when the answer comes.
        On<RecruitTypeUpdateObj>(Protocol.Recruit.GetRecruitTypeObjUpdate(), info =>
        {
            if (Player.lotteryDatas.TryGetValue(info.recruit_type_obj.recruit_type, out var known))
                known.acc_draw_times = info.recruit_type_obj.acc_draw_times;
        });
        OnLoginAnswer<NewbieGiftGetInfo>(Protocol.NewbieGift.GetNewbieGiftInfo(), LoginRequestInfo.reqNewGift, info =>
        {
            Player.GetNewbieGiftInfo(info);
            ShowStarterPackBadge();
        });
        To<SendNewbieGiftCollect, NewbieGiftCollectInfo>(Protocol.NewbieGift.GetNewbieGiftCollectInfo(), OnGetNewbieGiftCollectInfo);
        OnLoginAnswer<RechargeShopInfo>(Protocol.RechargeShop.GetRechargeShopInfo(), LoginRequestInfo.reqShop, info =>
            Player.GetRechargeShopInfo(info));
        On<RechargeShopObjInfo>(Protocol.RechargeShop.GetUpdateRechargeShopGoodsObj(), info => Player.UpdateRechargeShopInfo(info));
        To<c2s_rechage_new_order_id, s2c_rechage_new_order_id>(Protocol.Recharge.GetRechageNewOrderId(), (asked, info) =>
        {
            GameUIManager.Close(UIModule.WaitPanel);
            Player.GetRechageNewOrderId(asked, info);
        });
        Refused<c2s_rechage_new_order_id>(_ => GameUIManager.Close(UIModule.WaitPanel));
    }

    static void ShowStarterPackBadge() => RedDotManager.instance.Set(RedConfig.StarterPackRedPath, GameHelp.CanClaimStarterPackReward());

    static void OnGetRecruitDrawInfo(RecruitDrawInfo asked, RecruitDrawObjInfo info)
    {
        Player.AddRecruitLimitTime(asked.recruit_type, Draws.Count(asked.is_several == 1));
        if (asked.draw_type == (int)DrawPayment.Free) Player.AddFreeLotteryTime(asked.recruit_type, -1);
        (info.reward_obj_list.Count < 2 ? EventName.ServerRecruitDrawOne : EventName.ServerRecruitDrawTen)
            .Raise(new DrawResult(asked.recruit_type, info.reward_obj_list));
        if (asked.draw_type != (int)DrawPayment.Free) EventName.RecruitPropChange.Raise();
    }

    static void OnGetNewbieGiftCollectInfo(SendNewbieGiftCollect asked, NewbieGiftCollectInfo info)
    {
        Player.newbieGiftGetInfo.collected_id_list.Add(asked.id);
        EventName.ReceiveStartPack.Raise();
        if (new_gift.Get(asked.id) != null)
        {
            // A new hero introduces itself on CallCatShowPanel, which then shows all else: a reward panel would cover it.
            bool hasHero = info.reward_item_list.Exists(reward => item.Get(reward.id) is { type: ItemTypes.Hero, decomposition_type: 1 });
            if (hasHero || GameUIManager.isVisible(UIModule.CallCatShowPanel))
                GameHelp.OpenCallCatShow(UILayerConfig.UITipsLayer, info.reward_item_list, isShowRewardPanel: true);
            else GameHelp.OpenRewardPanel(info.reward_item_list);
        }
        ShowStarterPackBadge();
    }

    static void AddTasksAndRewards()
    {
        OnLoginAnswer<DailyTaskGetInfo>(Protocol.DailyTask.ToDailyTaskGetInfo(), LoginRequestInfo.reqDailyTast, info =>
            Player.SetDailyTask(info));
        Gains.SumUp<FinishTask>(Protocol.DailyTask.GetTaskCollectInfo(), asked =>
        {
            var done = task.Get(asked.task_id)!;
            TowerData.Instance.OnTaskTaken(done);
            EventName.TempleTaskChange.Raise(done.id);
            return done.task_reward;
        });
        Gains.SumUp<TaskProgressReward>(Protocol.DailyTask.GetTaskCollectProgressInfo(), asked =>
        {
            var chest = task_progress.Get(asked.task_progress_id)!;
            TowerData.Instance.OnBoxTaken(chest);
            return chest.reward;
        });
        On<UpdateTaskInfo>(Protocol.DailyTask.GetTaskUpdateInfo(), info => Player.UpdateTask(info));
        OnLoginAnswer<SevenloginGetInfo>(Protocol.Sevenlogin.ToGetSevenLoginlData(), LoginRequestInfo.reqSevenDay, info =>
            Player.SetSevenLoginInfo(info));
        OnLoginAnswer<DailySigninGetInfo>(Protocol.DailySigninGetInfo.GetDailySigninGetInfo(), LoginRequestInfo.resDailySignin, info =>
            Player.SetDailySigninGetInfo(info));
        // Gifts show as taken before the answer. If refused, their state is fetched again.
        Refused<SevenloginCollect>(_ => Net.SendSevenLogin());
        Refused<DailySigninResingin>(_ => Net.SendDailySigninLogin());
        On<GetCdkeyExchangeInfo>(Protocol.CdKey.GetSendCdkeyGetItemInfo(), info => Player.GetCdKeyItemInfo(info));
        OnLoginAnswer<s2c_online_reward_get_info>(Protocol.OnlineRewardGetInfo.GetOnlineRewardGetInfo(), LoginRequestInfo.reqOnleReward,
            info => Player.OnOnlineRewardGetInfo(info));
        To<c2s_online_reward_collect_reward>(Protocol.OnlineRewardGetInfo.GetOnlineRewardCollectReward(), asked =>
            Player.OnOnlineRewardCollectReward(asked.reward_id_list));

        OnLoginAnswer<EmailChangeInfo>(Protocol.Email.GetEmailInfo(), LoginRequestInfo.reqEmail, info => Player.GetEmailChangeInfo(info));
        On(Protocol.Email.GetEmailCollectInfo(), () => EventName.OnReceiveCommonReward.Raise());
        On<EmailCollectAllInfo>(Protocol.Email.GetEmailCollectAllInfo(), info => EventName.OnReceiveAllMail.Raise(info.item_list));
        To<EmailGetInfo>(Protocol.Email.GetEmailDeleteInfo(), asked =>
        {
            Player.DeleteMails([asked.id]);
            EventName.OnDeleteSingleMail.Raise(asked.id);
        });
        On<EmailDeleteLListInfo>(Protocol.Email.GetEmailDeleteAllInfo(), info =>
        {
            Player.DeleteMails(info.id_list);
            EventName.OnDeleteAllSingleMail.Raise(info.id_list);
        });
        On<EmailUpdateInfo>(Protocol.Email.GetEmailUpdateInfo(), info => Player.UpdateEmailChangeInfo(info));

        To<SendGetRankInfo, NetRankInfo>(Protocol.RankInfo.GetRankInfo(), (asked, info) => Player.SetServerRankData(info, asked.rank_id));
        To<SendGetRankRewardInfo, NetRankRewardInfo>(Protocol.RankInfo.GetTargetRewardInfo(), (asked, info) =>
        {
            Player.SetServerRankRewardData(info, asked.rank_id);
            GameHelp.ShowLeftBadges();
        });
        Gains.SumUp<SendCollectRankRewardInfo>(Protocol.RankInfo.GetCollectTargetReward(), asked =>
        {
            var target = rank_object.Get(asked.reward_id)!;
            Player.SetServerReceiveRankRewardData(target.id, target.rank_id);
            GameHelp.ShowLeftBadges();
            return target.reward;
        });
        On<NetUpdateRankRewardInfo>(Protocol.RankInfo.UpdateCollectTargetReward(), info =>
        {
            Player.UpdateServerRankRewardData(info);
            GameHelp.ShowLeftBadges();
        });
    }

    static void AddTown()
    {
        OnLoginAnswer<NetRepeatTownInstituteInfo>(Protocol.TownInstituteInfo.GetTownInstituteInfo(), LoginRequestInfo.reqTownInstitute,
            info => Player.GetTownInstituteInfo(info));
        To<SendTownInstituteUpgradeInfo>(Protocol.TownInstituteInfo.GetTownInstituteUpgradeScience(), asked =>
        {
            Player.techResearchTime = GameHelp.GetCurrentTimeStamp();
            Player.techInProgressId = asked.science_id;
            EventName.TechResearch.Raise();
        });
        On(Protocol.TownInstituteInfo.GetTownInstituteFinishUpgradeScience(), () =>
        {
            Player.OnResearched(Player.techInProgressId);
            Player.techInProgressId = 0;
            EventName.TechResearchComplete.Raise();
            GameHelp.ShowTip(Eureka);
            GameSound.PlaySound(SoundIds.Grown);
            Town.OpenHeroUpFireText();
        });
        On<NetRepeatTownInstituteScienceObjInfo>(Protocol.TownInstituteInfo.GetTownInstituteScienceObjUpdate(), info =>
            Player.UpdateTownInstituteScienceObj(info));
        On<NetRepeatTownInstituteScienceUpgradeInfo>(Protocol.TownInstituteInfo.GetTownInstituteScienceUpgrade(), info =>
            Player.UpdateTownInstituteScienceUpgrade(info));
        On(Protocol.Subdrys.GetProtoSpeedupInfo(), () => EventName.ServerTechResearchTimeChange.Raise());
    }
}
