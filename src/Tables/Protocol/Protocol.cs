namespace Starstack.Tables;

/// <summary>
/// Modules and operations of the game server's protocol. A reply or push reaches its listeners under the key of its
/// operation: both numbers, joined.
/// </summary>
public static class Protocol
{
    public static string Key(int module, int operation) => $"{module}{operation}";

    /// <summary>All operations by name, for commands that developers type.</summary>
    public static IEnumerable<(string Name, int Module, int Operation)> Operations =>
        from module in typeof(Protocol).GetNestedTypes()
        let number = module.GetField(nameof(Role.proto_mod))
        from operation in module.GetFields()
        where operation != number
        select (operation.Name, (int)number!.GetRawConstantValue()!, (int)operation.GetRawConstantValue()!);

    public static class Role
    {
        public const int proto_mod = 1003;
        public const int proto_roleInfo = 1010, proto_roleLvUp = 1020, proto_refresh_stamina = 1030,
            proto_roleInfoUpdate = 1510, proto_role_buy_stamina = 1040, proto_role_change_head = 1050,
            proto_role_change_name = 1060, proto_role_init_name = 1070, proto_role_new_head_id = 1520;
        public static string ToRoleInfoId() => Key(proto_mod, proto_roleInfo);
        public static string ToRoleLvUpId() => Key(proto_mod, proto_roleLvUp);
        public static string ToRefresh_stamina() => Key(proto_mod, proto_refresh_stamina);
        public static string ToRoleInfoUpdate() => Key(proto_mod, proto_roleInfoUpdate);
        public static string ToRoleInfoBuyStamina() => Key(proto_mod, proto_role_buy_stamina);
        public static string ToRoleChangeName() => Key(proto_mod, proto_role_change_name);
        public static string ToRoleInitName() => Key(proto_mod, proto_role_init_name);
        public static string ToRoleNewHeadId() => Key(proto_mod, proto_role_new_head_id);
    }

    public static class Hero
    {
        public const int proto_mod = 1010;
        public const int proto_heroInfo = 1010, proto_hero_lv_up = 1020, proto_hero_quality_up = 1030,
            proto_hero_up_queue = 1040, proto_hero_down_queue = 1050, proto_hero_convert_hero_exp = 1080,
            proto_hero_convert_hero_soul = 1070, proto_s2c_hero_base_obj_update = 1570, proto_s2c_hero_open_queue = 1090,
            proto_s2c_hero_repeat_hero = 1580, proto_s2c_hero_get_attr_info = 1100, proto_s2c_hero_refresh_power = 1110;
        public static string ToHeroInfoId() => Key(proto_mod, proto_heroInfo);
        public static string ToHeroLvUpId() => Key(proto_mod, proto_hero_lv_up);
        public static string ToHeroQualityUpId() => Key(proto_mod, proto_hero_quality_up);
        public static string ToHero_up_queue() => Key(proto_mod, proto_hero_up_queue);
        public static string ToHero_down_queue() => Key(proto_mod, proto_hero_down_queue);
        public static string ToHeroConvertToHeroExp() => Key(proto_mod, proto_hero_convert_hero_exp);
        public static string ToHeroConvertToHeroSoul() => Key(proto_mod, proto_hero_convert_hero_soul);
        public static string ToHeroBaseObjUpdate() => Key(proto_mod, proto_s2c_hero_base_obj_update);
        public static string ToHeroOpenQueue() => Key(proto_mod, proto_s2c_hero_open_queue);
        public static string ToHeroRepeatHero() => Key(proto_mod, proto_s2c_hero_repeat_hero);
        public static string ToHeroHetAttrInfo() => Key(proto_mod, proto_s2c_hero_get_attr_info);
    }

    public static class Temple
    {
        public const int proto_mod = 1020;
        public const int proto_temple_get_info = 1010, proto_temple_lvup_catgod = 1020, proto_temple_reset_catgod = 1030,
            proto_temple_bless_point_update = 1050;
        public static string GetTempleInfo() => Key(proto_mod, proto_temple_get_info);
        public static string GetTempleLvUp() => Key(proto_mod, proto_temple_lvup_catgod);
        public static string GetTempleReset() => Key(proto_mod, proto_temple_reset_catgod);
        public static string GetTempleBlessPoint() => Key(proto_mod, proto_temple_bless_point_update);
    }

    public static class Artifact
    {
        public const int proto_mod = 1030;
        public const int proto_artifact_get_info = 1010, proto_artifact_product = 1020, proto_artifact_synthesis = 1030,
            proto_artifact_strengthen = 1040, proto_artifact_wash = 1050, proto_artifact_wash_replace = 1051,
            proto_artifact_attr_lock = 1060, proto_artifact_formation_up = 1080, proto_artifact_formation_down = 1090,
            proto_artifact_decomposition_obj = 1100, proto_artifact_activate_bonds = 1110,
            proto_artifact_obj_lock = 1120, proto_artifact_update_artifact_obj = 1510,
            proto_artifact_remove_artifact_obj = 1520;
        public static string GetArtifactGetInfo() => Key(proto_mod, proto_artifact_get_info);
        public static string GetArtifactProduct() => Key(proto_mod, proto_artifact_product);
        public static string GetSynthesisArtifactInfo() => Key(proto_mod, proto_artifact_synthesis);
        public static string GetArtifactStrengthenInfo() => Key(proto_mod, proto_artifact_strengthen);
        public static string GetArtifactWash() => Key(proto_mod, proto_artifact_wash);
        public static string GetArtifactWashReplace() => Key(proto_mod, proto_artifact_wash_replace);
        public static string GetArtifactAttributeLock() => Key(proto_mod, proto_artifact_attr_lock);
        public static string GetArtifactFormationUpInfo() => Key(proto_mod, proto_artifact_formation_up);
        public static string GetArtifactFormationDownInfo() => Key(proto_mod, proto_artifact_formation_down);
        public static string GetArtifactDecompositionInfo() => Key(proto_mod, proto_artifact_decomposition_obj);
        public static string GetArtifactActivateBondsInfo() => Key(proto_mod, proto_artifact_activate_bonds);
        public static string GetArtifactObjLock() => Key(proto_mod, proto_artifact_obj_lock);
        public static string GetUpdateArtifactInfo() => Key(proto_mod, proto_artifact_update_artifact_obj);
        public static string GetRemoveArtifactInfo() => Key(proto_mod, proto_artifact_remove_artifact_obj);
    }

    public static class HeroEquip
    {
        public const int proto_mod = 1040;
        public const int proto_equipment_get_info = 1010, proto_equipment_strengthen = 1020, proto_equipment_lock = 1040,
            proto_equipment_synthesis = 1030, proto_equipment_equip = 1050, proto_equipment_unequip = 1060,
            proto_equipment_update_equipment_obj = 1510, proto_equipment_remove_equipment_obj = 1520,
            proto_equipment_decomposition = 1070;
        public static string GetEquipmentInfo() => Key(proto_mod, proto_equipment_get_info);
        public static string GetEquipmentStrengthenInfo() => Key(proto_mod, proto_equipment_strengthen);
        public static string GetEquipmentLock() => Key(proto_mod, proto_equipment_lock);
        public static string GetEquipmentSynthesis() => Key(proto_mod, proto_equipment_synthesis);
        public static string GetEquipmentEquipInfo() => Key(proto_mod, proto_equipment_equip);
        public static string GetEquipmentUnEquipInfo() => Key(proto_mod, proto_equipment_unequip);
        public static string GetEquipmentUpdateInfo() => Key(proto_mod, proto_equipment_update_equipment_obj);
        public static string GetEquipmentRemoveInfo() => Key(proto_mod, proto_equipment_remove_equipment_obj);
        public static string GetEquipmentDecompositionInfo() => Key(proto_mod, proto_equipment_decomposition);
    }

    public static class DailyCopy
    {
        public const int proto_mod = 2011;
        public const int proto_daily_copy_get_info = 1010, proto_daily_copy_buy_times = 1020,
            proto_daily_copy_pass_copy = 1030, proto_daily_copy_obj_update = 1510;
        public static string ToDailyCopyGetInfo() => Key(proto_mod, proto_daily_copy_get_info);
        public static string ToDailyCopyBuyTimes() => Key(proto_mod, proto_daily_copy_buy_times);
        public static string ToDailyCopyPassCopy() => Key(proto_mod, proto_daily_copy_pass_copy);
        public static string ToDailyCopUpdateTick() => Key(proto_mod, proto_daily_copy_obj_update);
    }

    public static class Towers
    {
        public const int proto_mod = 2012;
        public const int proto_tower_get_info = 1010, proto_tower_buy_ticket = 1020, proto_tower_pass = 1030,
            proto_tower_receive_progress_reward = 1040, proto_tower_update_tickets = 1510,
            proto_tower_reset_queue_star = 1050, proto_queue_star_up_times = 1060;
        public static string TowerGetInfo() => Key(proto_mod, proto_tower_get_info);
        public static string TowerBuyTicket() => Key(proto_mod, proto_tower_buy_ticket);
        public static string ProtoTowerPass() => Key(proto_mod, proto_tower_pass);
        public static string TowerReceiveProgressReward() => Key(proto_mod, proto_tower_receive_progress_reward);
        public static string TowerUpdateTickets() => Key(proto_mod, proto_tower_update_tickets);
    }

    public static class Expedition
    {
        public const int proto_mod = 2013;
        public const int proto_expedition_getnfo = 1010, proto_expedition_buy_catfood = 1020,
            proto_expedition_refresh_catfood = 1030, proto_expedition_start = 1040, proto_expedition_lvup_hero = 1050,
            proto_expedition_move_hero = 1060, proto_expedition_ready = 1070, proto_expedition_explore = 1080,
            proto_expedition_handle_event = 1090, proto_expedition_settlement = 1100, proto_expedition_lvup = 1110,
            proto_expedition_update_exp = 1510, proto_expedition_update_state = 1520,
            proto_expedition_update_catfood = 1530, proto_expedition_giveup = 1120,
            proto_expedition_collect_progress_chest = 1130, proto_expedition_update_explore_acc_value = 1540;
        public static string GetExpeditionGetInfo() => Key(proto_mod, proto_expedition_getnfo);
        public static string GetExpeditionBuyCatfood() => Key(proto_mod, proto_expedition_buy_catfood);
        public static string GetExpeditionRefreshCatfood() => Key(proto_mod, proto_expedition_refresh_catfood);
        public static string GetExpeditionStart() => Key(proto_mod, proto_expedition_start);
        public static string GetexpeditionLvupHero() => Key(proto_mod, proto_expedition_lvup_hero);
        public static string GetExpeditionMoveHero() => Key(proto_mod, proto_expedition_move_hero);
        public static string GetExpeditionReady() => Key(proto_mod, proto_expedition_ready);
        public static string GetExpeditionExplore() => Key(proto_mod, proto_expedition_explore);
        public static string GetExpeditionHandleEvent() => Key(proto_mod, proto_expedition_handle_event);
        public static string GetExpeditionSettlement() => Key(proto_mod, proto_expedition_settlement);
        public static string GetExpeditionLvup() => Key(proto_mod, proto_expedition_lvup);
        public static string GetExpeditionUpdateExp() => Key(proto_mod, proto_expedition_update_exp);
        public static string GetExpeditionUpdateState() => Key(proto_mod, proto_expedition_update_state);
        public static string GetExpeditionUpdateCatfood() => Key(proto_mod, proto_expedition_update_catfood);
        public static string GetExpeditionGiveup() => Key(proto_mod, proto_expedition_giveup);
        public static string GetExpeditionCollectProgressChest() => Key(proto_mod, proto_expedition_collect_progress_chest);
        public static string GetExpeditionUpdateExploreAccValue() => Key(proto_mod, proto_expedition_update_explore_acc_value);
    }

    public static class TempleTrials
    {
        public const int proto_mod = 2014;
        public const int proto_temple_trials_get_info = 1010, proto_temple_trials_buy_ticket = 1020,
            proto_temple_trials_pass_level = 1030, proto_temple_trials_update_tickets = 1510;
        public static string GetTempleRrialsGetInfo() => Key(proto_mod, proto_temple_trials_get_info);
        public static string GetTempleTrialsBuyTicket() => Key(proto_mod, proto_temple_trials_buy_ticket);
        public static string GetTempleTrialsPassLevel() => Key(proto_mod, proto_temple_trials_pass_level);
        public static string GetTempleTrialsUpdateTickets() => Key(proto_mod, proto_temple_trials_update_tickets);
    }

    public static class ArenaInfo
    {
        public const int proto_mod = 2015;
        public const int proto_arena_get_info = 1010, proto_arena_get_rank = 1011, proto_arena_look_fight_ret = 1020,
            proto_arena_buy_tickets = 1030, proto_arena_set_fight_queue = 1040,
            proto_arena_collect_challenge_reward = 1050, proto_arena_collect_tier_reward = 1060,
            proto_arena_get_fight_list = 1070, proto_areana_get_fight_role_info = 1080, proto_arena_pass_fight = 1090,
            proto_arena_challenge = 1100, proto_arena_tickets_update = 1510;
        public static string GetArenaInfo() => Key(proto_mod, proto_arena_get_info);
        public static string GetArenaRankInfo() => Key(proto_mod, proto_arena_get_rank);
        public static string GetArenaFightRetInfo() => Key(proto_mod, proto_arena_look_fight_ret);
        public static string GetArenaBuyTickets() => Key(proto_mod, proto_arena_buy_tickets);
        public static string GetArenaSetFightQueue() => Key(proto_mod, proto_arena_set_fight_queue);
        public static string GetArenaCollectChallengeReward() => Key(proto_mod, proto_arena_collect_challenge_reward);
        public static string GetArenaCollectTierReward() => Key(proto_mod, proto_arena_collect_tier_reward);
        public static string GetArenaFightList() => Key(proto_mod, proto_arena_get_fight_list);
        public static string GetArenaFightRoleInfo() => Key(proto_mod, proto_areana_get_fight_role_info);
        public static string GetArenaPassFight() => Key(proto_mod, proto_arena_pass_fight);
        public static string GetArenaChallenge() => Key(proto_mod, proto_arena_challenge);
        public static string GetArenaTicketsUpdate() => Key(proto_mod, proto_arena_tickets_update);
    }

    public static class level
    {
        public const int proto_mod = 2020;
        public const int proto_levelInfo = 1010, proto_level_get_chapter_info = 1011, proto_level_pass = 1020,
            proto_level_treasure_box = 1030, proto_level_quick_pass_level = 1040, proto_level_quick_sweet_level = 1040,
            proto_level_buy_quick_pass_times = 1050, proto_level_update_level_sweep_info = 1510;
        public static string ToLevelInfoId() => Key(proto_mod, proto_levelInfo);
        public static string ToLevelLvChapterInfo() => Key(proto_mod, proto_level_get_chapter_info);
        public static string ToLevelPassId() => Key(proto_mod, proto_level_pass);
        public static string ToLevelTreasureId() => Key(proto_mod, proto_level_treasure_box);
        public static string ToLevelQuickPassId() => Key(proto_mod, proto_level_quick_pass_level);
        public static string ToLevelQuickPassitem() => Key(proto_mod, proto_level_quick_sweet_level);
        public static string ToLevelUpdateSweetBuyTimes() => Key(proto_mod, proto_level_buy_quick_pass_times);
        public static string ToLevelUpdateSweetTimes() => Key(proto_mod, proto_level_update_level_sweep_info);
    }

    public static class Shop
    {
        public const int proto_mod = 3010;
        public const int proto_shop_base_info = 1010, proto_shop_get_info = 1011, proto_shop_refresh_shop = 1020,
            proto_shop_buy_goods = 1030, proto_shop_collect_daily_reward = 1040;
        public static string GetShopBaseInfo() => Key(proto_mod, proto_shop_base_info);
        public static string GetShopInfo() => Key(proto_mod, proto_shop_get_info);
        public static string GetShopRefreshInfo() => Key(proto_mod, proto_shop_refresh_shop);
        public static string GetShopBuyGoodsInfo() => Key(proto_mod, proto_shop_buy_goods);
        public static string GetShopCollectDailyReward() => Key(proto_mod, proto_shop_collect_daily_reward);
    }

    public static class Bag
    {
        public const int proto_mod = 3030;
        public const int proto_bagBaseInfo = 1010, proto_useItem = 1020, proto_decomposition_Item = 1030,
            proto_backpack_synthetize_item = 1040, proto_change_item = 1540;
        public static string TobagBaseInfoId() => Key(proto_mod, proto_bagBaseInfo);
        public static string TouseItemId() => Key(proto_mod, proto_useItem);
        public static string ToDecompositionItemId() => Key(proto_mod, proto_decomposition_Item);
        public static string SynthetizeItem() => Key(proto_mod, proto_backpack_synthetize_item);
        public static string ToChangeItemId() => Key(proto_mod, proto_change_item);
    }

    public static class DailyTask
    {
        public const int proto_mod = 3040;
        public const int proto_task_get_info = 1010, proto_task_collect_task = 1020,
            proto_task_collect_task_progress_reward = 1040, task_update_task = 1510;
        public static string ToDailyTaskGetInfo() => Key(proto_mod, proto_task_get_info);
        public static string GetTaskCollectInfo() => Key(proto_mod, proto_task_collect_task);
        public static string GetTaskCollectProgressInfo() => Key(proto_mod, proto_task_collect_task_progress_reward);
        public static string GetTaskUpdateInfo() => Key(proto_mod, task_update_task);
    }

    public static class TownBounty
    {
        public const int proto_mod = 3044;
        public const int proto_town_bounty_get_info = 1010, proto_town_bounty_buy_survey_paper = 1020,
            proto_town_bounty_refresh_mission = 1030, proto_town_bounty_start_mission = 1040,
            proto_town_bounty_finish_mission = 1050, proto_town_bounty_mission_update = 1510,
            proto_town_bounty_survey_paper_update = 1520;
        public static string GetTownBountyinfo() => Key(proto_mod, proto_town_bounty_get_info);
        public static string GetTownBountyBuySurveyPaper() => Key(proto_mod, proto_town_bounty_buy_survey_paper);
        public static string GetTownBountyRefreshMission() => Key(proto_mod, proto_town_bounty_refresh_mission);
        public static string GetTownBountyStartMission() => Key(proto_mod, proto_town_bounty_start_mission);
        public static string GetTownBountyFinishMission() => Key(proto_mod, proto_town_bounty_finish_mission);
        public static string GetTownBountyMissionUpdate() => Key(proto_mod, proto_town_bounty_mission_update);
        public static string GetTownBountySurveyPaperUpdate() => Key(proto_mod, proto_town_bounty_survey_paper_update);
    }

    public static class Recruit
    {
        public const int proto_mod = 3050;
        public const int proto_recruit_get_info = 1010, proto_recruit_ad_buy_free_times = 1020,
            proto_recruit_set_wish_list = 1030, proto_recruit_draw = 1040, proto_recruit_type_obj_update = 1510;
        public static string GetRecruitInfo() => Key(proto_mod, proto_recruit_get_info);
        public static string GetRecruitAdBuyInfo() => Key(proto_mod, proto_recruit_ad_buy_free_times);
        public static string GetRecruitSetWishInfo() => Key(proto_mod, proto_recruit_set_wish_list);
        public static string GetRecruitDrawInfo() => Key(proto_mod, proto_recruit_draw);
        public static string GetRecruitTypeObjUpdate() => Key(proto_mod, proto_recruit_type_obj_update);
    }

    public static class Setting
    {
        public const int proto_mod = 3060;
        public const int getsetting = 1010, setting = 1020;
        public static string ToGetSetting() => Key(proto_mod, getsetting);
    }

    public static class Email
    {
        public const int proto_mod = 3066;
        public const int proto_email_get_info = 1010, proto_email_open_email = 1020, proto_email_collect_email = 1030,
            proto_email_delete_email = 1040, proto_email_collect_all_email = 1050, proto_email_delete_all_email = 1060,
            proto_email_update = 1510;
        public static string GetEmailInfo() => Key(proto_mod, proto_email_get_info);
        public static string GetEmailOpenInfo() => Key(proto_mod, proto_email_open_email);
        public static string GetEmailCollectInfo() => Key(proto_mod, proto_email_collect_email);
        public static string GetEmailDeleteInfo() => Key(proto_mod, proto_email_delete_email);
        public static string GetEmailCollectAllInfo() => Key(proto_mod, proto_email_collect_all_email);
        public static string GetEmailDeleteAllInfo() => Key(proto_mod, proto_email_delete_all_email);
        public static string GetEmailUpdateInfo() => Key(proto_mod, proto_email_update);
    }

    public static class RankInfo
    {
        public const int proto_mod = 3070;
        public const int proto_get_rank_info = 1020, proto_get_target_reward_info = 1030,
            proto_collect_target_reward = 1040, proto_rank_notify_new_target_reward = 1510;
        public static string GetRankInfo() => Key(proto_mod, proto_get_rank_info);
        public static string GetTargetRewardInfo() => Key(proto_mod, proto_get_target_reward_info);
        public static string GetCollectTargetReward() => Key(proto_mod, proto_collect_target_reward);
        public static string UpdateCollectTargetReward() => Key(proto_mod, proto_rank_notify_new_target_reward);
    }

    public static class GetTownInfo
    {
        public const int proto_mod = 4010;
        public const int proto_GetTownInfo = 1010, proto_town_unlock_building = 1020, proto_town_upgrade_building = 1030,
            proto_town_up_hero = 1040, proto_town_down_hero = 1050, proto_town_collect_produce = 1060,
            proto_town_hire_worker = 1070, proto_town_refresh_produce = 1080, proto_town_building_obj_update = 1510,
            town_building_hero_obj_update = 1520;
        public static string GetTownInfoServe() => Key(proto_mod, proto_GetTownInfo);
        public static string GetTownUnlockBuilding() => Key(proto_mod, proto_town_unlock_building);
        public static string GetTownUpgradeBuilding() => Key(proto_mod, proto_town_upgrade_building);
        public static string GetTownUpHero() => Key(proto_mod, proto_town_up_hero);
        public static string GeTownCollectProduce() => Key(proto_mod, proto_town_collect_produce);
        public static string GeTownHireWorker() => Key(proto_mod, proto_town_hire_worker);
        public static string GeTownBuildingObjUpdate() => Key(proto_mod, proto_town_building_obj_update);
        public static string GeTownBuildingHeroObjUpdate() => Key(proto_mod, town_building_hero_obj_update);
    }

    public static class TownInstituteInfo
    {
        public const int proto_mod = 4015;
        public const int proto_town_institute_get_info = 1010, proto_town_institute_upgrade_science = 1020,
            proto_town_institute_finish_upgrade_science = 1030, proto_town_institute_speedup_upgrade_science = 1040,
            proto_town_institute_science_obj_update = 1510, proto_town_institute_science_upgrade = 1520;
        public static string GetTownInstituteInfo() => Key(proto_mod, proto_town_institute_get_info);
        public static string GetTownInstituteUpgradeScience() => Key(proto_mod, proto_town_institute_upgrade_science);
        public static string GetTownInstituteFinishUpgradeScience() => Key(proto_mod, proto_town_institute_finish_upgrade_science);
        public static string GetTownInstituteSpeedupUpgradeScience() => Key(proto_mod, proto_town_institute_speedup_upgrade_science);
        public static string GetTownInstituteScienceObjUpdate() => Key(proto_mod, proto_town_institute_science_obj_update);
        public static string GetTownInstituteScienceUpgrade() => Key(proto_mod, proto_town_institute_science_upgrade);
    }

    public static class Guide
    {
        public const int proto_mod = 4030;
        public const int proto_newbie_get_info = 1010, proto_newbie_set_guide = 1020, proto_newbie_log_guide = 1030;
        public static string GetNewbieGetInfo() => Key(proto_mod, proto_newbie_get_info);
    }

    public static class Plot
    {
        public const int proto_mod = 4050;
        public const int proto_plot_get_info = 1010, proto_plot_set_group = 1020;
        public static string GetPlotInfo() => Key(proto_mod, proto_plot_get_info);
        public static string GetPlotSetGroupInfo() => Key(proto_mod, proto_plot_set_group);
    }

    public static class Sevenlogin
    {
        public const int proto_mod = 5010;
        public const int seven_login = 1010, seven_collect = 1020;
        public static string ToGetSevenLoginlData() => Key(proto_mod, seven_login);
    }

    public static class DailySigninGetInfo
    {
        public const int proto_mod = 5011;
        public const int proto_daily_signin_get_info = 1010, proto_daily_signin_collect = 1020,
            proto_daily_signin_resingin = 1030;
        public static string GetDailySigninGetInfo() => Key(proto_mod, proto_daily_signin_get_info);
    }

    public static class CdKey
    {
        public const int proto_mod = 5021;
        public const int proto_Get_cdkey = 1010, proto_Send_cdkey = 1020;
        public static string GetCdKeyTime() => Key(proto_mod, proto_Get_cdkey);
        public static string GetSendCdkeyGetItemInfo() => Key(proto_mod, proto_Send_cdkey);
    }

    public static class AfkGetInfoProtocol
    {
        public const int proto_mod = 5026;
        public const int proto_Afk_getnfo = 1010, proto_Afk_collect_reward = 1020, proto_Afk_quick_collect_reward = 1030,
            proto_Afk_buy_quick_times = 1040, proto_Afk_update_quick_times = 1510;
        public static string GetInfo() => Key(proto_mod, proto_Afk_getnfo);
        public static string GetCollectRewardInfo() => Key(proto_mod, proto_Afk_collect_reward);
        public static string GetAfkQuickRewardInfo() => Key(proto_mod, proto_Afk_quick_collect_reward);
        public static string GetAfkTpdateQuickTimes() => Key(proto_mod, proto_Afk_update_quick_times);
    }

    public static class OnlineRewardGetInfo
    {
        public const int proto_mod = 5031;
        public const int proto_online_reward_get_info = 1010, proto_online_reward_collect_reward = 1020;
        public static string GetOnlineRewardGetInfo() => Key(proto_mod, proto_online_reward_get_info);
        public static string GetOnlineRewardCollectReward() => Key(proto_mod, proto_online_reward_collect_reward);
    }

    public static class ThousandDrawGetInfo
    {
        public const int proto_mod = 5036;
        public const int proto_c2s_thousand_draw_get_info = 1010, proto_c2s_thousand_draw_collect_reward = 1020;
        public static string ThousandDrawGetInfos() => Key(proto_mod, proto_c2s_thousand_draw_get_info);
        public static string ThousandDrawCollectReward() => Key(proto_mod, proto_c2s_thousand_draw_collect_reward);
    }

    public static class PrivilegeCard
    {
        public const int proto_mod = 6010;
        public const int proto_privilege_card_get_info = 1010, proto_privilege_card_collect_daily_reward = 1020,
            proto_privilege_card_collect_card_daily_reward = 1030, proto_privilege_card_obj_update = 1510;
        public static string GetPrivilegeCardInfo() => Key(proto_mod, proto_privilege_card_get_info);
        public static string GetPrivilegeCardDailyReward() => Key(proto_mod, proto_privilege_card_collect_daily_reward);
        public static string GetPrivilegeCardCardDailyReward() => Key(proto_mod, proto_privilege_card_collect_card_daily_reward);
        public static string GetPrivilegeCardObjUpdate() => Key(proto_mod, proto_privilege_card_obj_update);
    }

    public static class NewbieGift
    {
        public const int proto_mod = 6050;
        public const int proto_newbie_gift_get_info = 1010, proto_newbie_gift_collect = 1020;
        public static string GetNewbieGiftInfo() => Key(proto_mod, proto_newbie_gift_get_info);
        public static string GetNewbieGiftCollectInfo() => Key(proto_mod, proto_newbie_gift_collect);
    }

    public static class RechargeShop
    {
        public const int proto_mod = 6060;
        public const int proto_recharge_shop_get_info = 1010, proto_recharge_shop_update_goods_obj = 1510;
        public static string GetRechargeShopInfo() => Key(proto_mod, proto_recharge_shop_get_info);
        public static string GetUpdateRechargeShopGoodsObj() => Key(proto_mod, proto_recharge_shop_update_goods_obj);
    }

    public static class GameWay
    {
        public const int proto_mod = 9000;
        public const int heart = 1010, gate_kickout = 1510;
        public static string ToHeartId() => Key(proto_mod, heart);
        public static string GetGateKickout() => Key(proto_mod, gate_kickout);
    }

    public static class User
    {
        public const int proto_mod = 9001;
        public const int login = 1010;
        public static string ToLoginId() => Key(proto_mod, login);
    }

    public static class UserInfo
    {
        public const int proto_mod = 9001;
        public const int proto_user_login = 1010;
        public static string GetUserLogin() => Key(proto_mod, proto_user_login);
    }

    public static class GM
    {
        public const int proto_mod = 9002;
        public const int itemGM = 1010;
        public static string ToItemGmId() => Key(proto_mod, itemGM);
    }

    public static class Function
    {
        public const int proto_mod = 9003;
        public const int proto_functionmgr_get_info = 1010, proto_functionmgr_open = 1020, proto_functionmgr_close = 1030;
        public static string ToFunctionInfoId() => Key(proto_mod, proto_functionmgr_get_info);
        public static string ToOpenFunctionInfoId() => Key(proto_mod, proto_functionmgr_open);
    }

    public static class Item
    {
        public const int proto_mod = 9004;
        public const int proto_item_change_info = 1510;
        public static string GetItemChangeInfo() => Key(proto_mod, proto_item_change_info);
    }

    public static class Subdrys
    {
        public const int proto_mod = 9005;
        public const int proto_subdry_revive = 1010, proto_subdry_speedup = 1020;
        public static string GetProtoSpeedupInfo() => Key(proto_mod, proto_subdry_speedup);
    }

    public static class Recharge
    {
        public const int proto_mod = 9006;
        public const int proto_rechage_new_order_id = 1020;
        public static string GetRechageNewOrderId() => Key(proto_mod, proto_rechage_new_order_id);
    }

    public static class PlayerPrefsInfo
    {
        public const int proto_mod = 9007;
        public const int proto_kvstore_List = 1010, proto_kvstore_Set = 1020, proto_kvstore_Get = 1030;
        public static string GetKvstoreList() => Key(proto_mod, proto_kvstore_List);
        public static string GetKvstoreSet() => Key(proto_mod, proto_kvstore_Set);
        public static string GetKvstoreGet() => Key(proto_mod, proto_kvstore_Get);
    }

    public static class MirrorRoleInfo
    {
        public const int proto_mod = 9008;
        public const int proto_get_role_mirror = 1020;
        public static string GetMirrorRoleInfo() => Key(proto_mod, proto_get_role_mirror);
    }
}
