namespace Starstack.Tables;

// What the server answers and pushes about shops, summons, tasks, daily rewards, mail and ranking.
#pragma warning disable IDE1006

// 3010 shop
public sealed class ShopGoodsInfo
{
    public int goods_id, limit_type, left_buy_times, max_buy_times;
}

public sealed class ShopInfo
{
    public int shop_id, left_ad_refresh_times, left_pay_refresh_times, left_free_refresh_times, left_refresh_time;
    public List<ShopGoodsInfo> goods_obj_list = [];
}

public sealed class ShopChangeInfo
{
    public ShopInfo shop_obj = new();
}

public sealed class ShopBaseInfo
{
    public bool daily_reward_collected;
}

// 3050 summons
public sealed class RecruitInfo
{
    public int recruit_type, left_free_times, left_ad_free_times, acc_draw_times;
    public List<int> wish_reward_id_list = [];
    public int daily_draw_times;
}

public sealed class RecruitGetInfo
{
    public List<RecruitInfo> type_obj_list = [];
}

public sealed class RecruitTypeUpdateObj
{
    public RecruitInfo recruit_type_obj = new();
}

/// <summary>One draw. The list has what the player got instead of a hero they already had.</summary>
public sealed class RecruitDrawObj
{
    public int reward_id;
    public itemInfo source_item = new();
    public List<itemInfo> converted_item_list = [];
}

public sealed class RecruitDrawObjInfo
{
    public List<RecruitDrawObj> reward_obj_list = [];
}

// 6050 starter pack, 6060 money shop, 9006 orders
public sealed class NewbieGiftGetInfo
{
    public bool is_buyed;
    public List<int> collected_id_list = [];
    public int logined_days;
}

public sealed class NewbieGiftCollectInfo
{
    public List<itemInfo> reward_item_list = [];
}

public sealed class RechargeShopGoodsObj
{
    public int goods_id, buyed_times;
}

public sealed class RechargeShopInfo
{
    public List<RechargeShopGoodsObj> goods_obj_list = [];
}

public sealed class RechargeShopObjInfo
{
    public RechargeShopGoodsObj goods_obj = new();
}

public sealed class s2c_rechage_new_order_id
{
    public long order_id;
}

// 6010 privilege cards
public sealed class PrivilegeCardObj
{
    public int id, left_time;
    public bool daily_reward_collected;
}

public sealed class PrivilegeCardGetInfo
{
    public bool daily_reward_collected;
    public List<PrivilegeCardObj> privilege_card_obj_list = [];
}

public sealed class PrivilegeCardResponse
{
    public PrivilegeCardObj privilege_card_obj = new();
}

// 3040 tasks
public sealed class DailyTaskGetInfo
{
    /// <summary>Open tasks: the task as the key, its progress as the value.</summary>
    public List<iikv> task_list = [];
    public List<int> finish_task_id_list = [], collected_task_process_id_list = [];

    /// <summary>Points by kind of task, 1 to 5.</summary>
    public List<iikv> task_progress_list = [];
}

public sealed class UpdateTaskInfo
{
    public iikv task = new();
}

// 5010 seven days, 5011 sign-in, 5021 gift codes, 5026 idle rewards, 5031 online rewards, 5036 thousand draws
public sealed class SevenloginGetInfo
{
    public List<int> collected_id_list = [];
    public int logined_days;
}

public sealed class DailySigninGetInfo
{
    public List<int> logined_day_list = [], collected_day_list = [];
}

/// <summary>What a gift code brought, or how many milliseconds the next try has to wait.</summary>
public sealed class GetCdkeyExchangeInfo : ItemListReply
{
    public int left_cd_time;
}

public sealed class AfkGetinfo
{
    public int last_collected_reward_timestamp;
    public List<itemInfo> reward_list = [];
    public int quick_times, left_diamond_buy_times, left_ad_buy_times;
}

public sealed class AfkReward
{
    public List<itemInfo> reward_list = [];
}

public sealed class UpdateQuickTimes
{
    public int quick_times;
}

public sealed class s2c_online_reward_get_info
{
    public int onlined_time;
    public List<int> collected_reward_list = [];
}

public sealed class ThousandDrawInfo
{
    public int next_reward_id;
}

// 3066 mail
public sealed class EmailInfo
{
    public long id;
    public int cfg_id;
    public string sender_name = "";

    /// <summary>1 new, 2 read, 3 gone.</summary>
    public int state;
    public string title = "", content = "";
    public List<string> content_args = [];
    public List<itemInfo> item_list = [];
    public int send_timestamp, expire_timestamp, type;
}

public sealed class EmailChangeInfo
{
    public List<EmailInfo> email_obj_list = [];
}

public sealed class EmailUpdateInfo
{
    public EmailInfo email_obj = new();
}

public sealed class EmailDeleteLListInfo
{
    public List<long> id_list = [];
}

public sealed class EmailCollectAllInfo : ItemListReply;

// 3070 ranking
public sealed class RoleBaseInfo
{
    public long role_id;
    public string name = "";
    public int head_id;
}

public sealed class SendRankRoleInfo
{
    public RoleBaseInfo role_base_info = new();
    public int ranking, score;
}

public sealed class NetRankInfo
{
    public List<SendRankRoleInfo> rank_role_info_list = [];
    public int ranking, score;
}

public sealed class SendRankRewardInfo
{
    public int reward_id;

    /// <summary>Only the player who reached the target first.</summary>
    public List<RoleBaseInfo> role_base_info_list = [];
    public bool is_collected;
}

public sealed class NetRankRewardInfo
{
    public List<SendRankRewardInfo> rank_target_reward_info_list = [];
}

public sealed class NetUpdateRankRewardInfo
{
    public SendRankRewardInfo rank_target_reward_info = new();
}
