using System.Text.Json.Serialization;

namespace Starstack.Tables;

// What the client sends, by module. Field names and their order are the wire's. Absent lists go out as null.
#pragma warning disable IDE1006

/// <summary>Sent by requests without arguments, and by answers that have nothing to tell.</summary>
public sealed record EmptyRequest;

/// <summary>The outgoing frame.</summary>
public sealed record SendBaseNetInfo(int req_id, int proto_mod, int proto_id, object proto_data);

// 9001 sign-in, 9002 developer commands, 9003 features, 9007 key-value store
public sealed record c2s_user_login(int login_type, string login_code, string game_version);
public sealed record SendLoginInfo(string account);
public sealed record ItemGmCmd(string cmd, string args);
public sealed record OpenFunctionEntity(int function_id);
public sealed record c2s_kvstore_set_Info(string key, string value);
public sealed record c2s_kvstore_get(string key)
{
    /// <summary>Receives the text.</summary>
    [JsonIgnore] public Action<string>? Received { get; init; }
}

// 1003 role
public sealed record NetHeroBuyStamin(int shop_id);
public sealed record RoleHead(int head_id);
public sealed record RoleInitName(string name);
public sealed record RoleInitNamePrefix(string name_prefix);

// 1010 heroes
/// <summary>Raises a hero's level, or first gets the hero the souls or experience for it. The game shows the new level at once.</summary>
public interface IRaisesHero
{
    int hero_id { get; }
}

public sealed record Hero_lv_up(int hero_id) : IRaisesHero;
public sealed record Hero_quality_up(int hero_id);
public sealed record NetHeroListInfo_Up_Queue(int queue_id, int queue_pos, int hero_id);
public sealed record NetHeroListInfo_Down_Queue(int queue_id, int queue_pos);
public sealed record HeroSoulConvert(int hero_id, int soul_num) : IRaisesHero
{
    /// <summary>Whether the souls are for a level, not for a quality. Only the game uses this.</summary>
    [JsonIgnore] public bool ForLevel { get; init; }
}
public sealed record HeroExpConvert(int hero_id, int exp_num) : IRaisesHero;
public sealed record NetHeroSendOpenQueue(int queue_id);
public sealed record HeroGetAttrInfoIds(int hero_id);

// 3030 bag
public sealed record backpack_use_item(int item_id, int num);
public sealed record decomposition_item(Dictionary<int, int>? item_map);
public sealed record Backpack_decomposition_item(List<itemInfo>? item_list);

// 3060 settings, 4030 tutorial, 4050 story
public sealed record SettingSet(int value, int key);
public sealed record SaveGuideInfo(int guide_group, List<int> guide_id_list);
public sealed record SendGuideLogInfo(int guide_group, int state);
public sealed record SendPlotGroupInfo(int group_id, List<int>? content_id_list);

/// <summary>How a fight went. It is recorded once, however often it is sent.</summary>
public abstract record BattleReport
{
    /// <summary>The fight's own name; without one each report counts.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? battle { get; init; }
}

// 2020 main levels
public sealed record SendChapterInfo(int chapter_id);
public sealed record passLevel(int level_id, int round, int star, int hero_queue_id, int difficulty) : BattleReport;
public sealed record ChapterTreasureBox(int box_id);
public sealed record levelQuickPassLevel(int level_id, int hero_queue_id, int difficulty);

// 2011 daily copies, 2012 tower, 2013 expedition, 2014 trials, 1020 temple
public sealed record DailyCopyBuyTime(int type, int buy_type);
public sealed record DailyCopyPassCopy(int copy_id, int round, int hero_queue_id, int score) : BattleReport;
public sealed record TowerBuyTicket(int buy_type);
public sealed record TowerPass(int layer_id, int hero_queue_id, int round, int star) : BattleReport;
public sealed record TowerRewardLayid(int layer_id);
public sealed record TowerStarupQueue(int pos);
public sealed record ExpeditionBuyCatfood(int buy_type);
public sealed record ExpeditionStar(int hero_queue_id);
public sealed record ExpeditionLvupHero(int hero_id);
public sealed record ExpeditionMoveHero(int old_position, int new_position);
public sealed record ExpeditionExplore;
public sealed record ExpeditionHandleEvent(List<int>? event_args);
public sealed record c2s_temple_trials_buy_ticket(int buy_type);
public sealed record c2s_temple_trials_pass_level(int level_id, int hero_queue_id, int round, int star, int kill_monster_num,
    bool is_win) : BattleReport;
public sealed record TempleLvUpInfo(int catgod_id, int lv);

// 1030 artifacts
public sealed record ArtifactProductInfo(int id, itemInfo? main_item, itemInfo? auxiliary_item);
public sealed record SyntheticArtifactInfo(List<long>? artifact_uid_list);
public sealed record ArtifactStrengthenInfo(long artifact_uid);
public sealed record ArtifactAttributeLockInfo(long artifact_uid, int index, bool is_locked);
public sealed record ArtifactFormationUpInfo(long artifact_uid, int formation_id);
public sealed record ArtifactFormationDownInfo(int formation_id);
public sealed record Artifactdecomposition(List<long>? artifact_uid_list);
public sealed record ArtifactActivateBondsInfo(int bonds_id);
public sealed record ArtifactLockInfo(long uid, bool is_locked);

// 1040 equipment
public sealed record SendEquipmentStrengthenInfo(long equipment_uid);
public sealed record SendEquipmentSynthesisInfo(List<long>? equipment_uid_list, int consume_steel_num);
public sealed record SendEquipmentLockedInfo(long equipment_uid, bool is_locked);
public sealed record SendEquipmentEquipInfo(int hero_id, int group_id, long equipment_uid)
{
    /// <summary>Whether the game shows the change already, so that the answer changes nothing.</summary>
    [JsonIgnore] public bool IsShown { get; init; }
}
public sealed record SendEquipmentUnEquipInfo(int hero_id, int group_id)
{
    /// <inheritdoc cref="SendEquipmentEquipInfo.IsShown"/>
    [JsonIgnore] public bool IsShown { get; init; }

    /// <summary>Whether another hero is to wear the piece. Only the game uses this.</summary>
    [JsonIgnore] public bool ForAnother { get; init; }

    /// <summary>Whether the answer makes the game show how the line-up's power has changed.</summary>
    [JsonIgnore] public bool isDownEquip { get; init; }
}
public sealed record Equipmentdecomposition(List<long>? equipment_uid_list);

// 3010 shop, 3050 summons, 9006 orders, 6050 starter pack, 6010 privilege cards
public sealed record ShopGetInfo(int shop_id);
public sealed record ShopRefresh(int refresh_type, int shop_id);
public sealed record ShopBuyGoods(int goods_id, int shop_id, int times);
public sealed record RecruitAdBuyInfo(int recruit_type);
public sealed record RecruitSetWishInfo(int recruit_type, List<int>? wish_reward_id_list);
public sealed record RecruitDrawInfo(int recruit_type, int draw_type, int is_several);
public sealed record c2s_rechage_new_order_id(int goods_id, int os);
public sealed record SendNewbieGiftCollect(int id);
public sealed record PrivilegeCardCollectID(int privilege_card_id);

// 3040 tasks, 5010 seven days, 5011 sign-in, 5021 gift codes, 5026 idle rewards, 5031 online rewards
public sealed record FinishTask(int task_id);
public sealed record TaskProgressReward(int task_progress_id);
public sealed record SevenloginCollect(int id);
public sealed record DailySigninResingin(int type, int day);
public sealed record CdkeyExchange(string cdkey);
public sealed record AfkBuyQuickTimes(int buy_type);
public sealed record c2s_online_reward_collect_reward(List<int>? reward_id_list);

// 3066 mail, 3070 ranking, 9008 other players
public sealed record EmailGetInfo(long id);
public sealed record SendGetRankInfo(int rank_id, int begin_ranking, int end_ranking);
public sealed record SendGetRankRewardInfo(int rank_id);
public sealed record SendCollectRankRewardInfo(int reward_id);
public sealed record SendMirrorRoleInfo(long target_id);

// 4010 town, 4015 research, 3044 bounties, 9005 revival and speed-ups
public sealed record TownUnlockBuilding(int building_id);
public sealed record HeroUpBuildSlot(int hero_id, int building_id, int position);
public sealed record TownRefreshProduce(int building_id, List<iikv>? hero_addition_list);
public sealed record SendTownInstituteUpgradeInfo(int science_id, List<iikv>? hero_addition_list);
public sealed record SendTownInstituteSpeedup(int science_id);
public sealed record TownBountyBuyType(int buy_type);
public sealed record TownBountyRefreshType(int refresh_type);
public sealed record TownBountyStartMission(int mission_index, List<int>? hero_list);
public sealed record TownBountyFinishMission(int finish_type, int mission_index);
public sealed record SendModuleSpeedupInfo(int mod_id, int target_id, List<itemInfo>? item_list);
