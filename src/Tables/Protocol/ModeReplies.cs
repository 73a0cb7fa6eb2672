using System.Text.Json.Serialization;

namespace Starstack.Tables;

// What the server answers and pushes about levels and side modes.
#pragma warning disable IDE1006

// 2020 main levels
public sealed class LevelObjInfo
{
    public int level_id, difficulty, star, quick_pass_times;
}

public sealed class NetLevelInfo
{
    public int pass_highest_level_id;
    public List<int> collect_chapter_box_id_list = [];
    public List<LevelObjInfo> level_obj_list = [];
    public int left_quick_pass_times;

    /// <summary>Levels open but not won on a harder difficulty: the level as the key, the difficulty as the value.</summary>
    public List<iikv> unchallenge_level_list = [];
    public int daily_buy_quick_pass_times;
}

public sealed class ChapterLevelInfo
{
    public List<int> collect_chapter_box_id_list = [];
    public List<LevelObjInfo> level_obj_list = [];
}

/// <summary>The rewards of a pass; both lists are empty after a loss.</summary>
public sealed class RecruitDrawItemInfo : ItemListReply
{
    public List<itemInfo> first_pass_item_list = [];
}

public sealed class NetItemBaseInfo : ItemListReply;

public sealed class MainLevelSweetItem : ItemListReply;

public sealed class MainLevelSweetTimes
{
    public int left_quick_pass_times;

    /// <summary>How many more can be bought; sent when a day begins.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int? daily_buy_quick_pass_times;
}

// 1020 temple, 2014 its trials
public sealed class TempleGetInfo
{
    public int bless_point;

    /// <summary>A cat god as the key, its level as the value.</summary>
    public List<iikv> catgod_lv_list = [];
}

public sealed class s2c_temple_trials_get_info
{
    public int tickets, left_diamond_buy_times, left_ad_buy_times, pass_highest_level_id;
}

public sealed class s2c_temple_trials_pass_level : ItemListReply
{
    public int pass_highest_level_id;
    public List<itemInfo> first_pass_item_list = [];
}

public sealed class s2c_temple_trials_update_tickets
{
    public int tickets;
}

// 2012 tower. The numbers are defaults for missing fields.
public sealed class TowerGetInfo
{
    public int pass_highest_layer_id = 1, current_layer_challenged_times = 3, left_tickets = 4,
        left_diamond_buy_times = 5, left_ad_buy_times = 6, queue_starup_times;

    /// <summary>A position from 1 to 5 as the key, the stars added there as the value.</summary>
    public List<iikv> queue_starlv_list = [];
    public List<int> collected_layer_list = [];
}

public sealed class TowerUpdateTickets
{
    public int left_tickets;
}

public sealed class TowerPasslayerData : ItemListReply
{
    public bool has_progress_reward;
    public int current_layer_challenged_times, pass_highest_layer_id;
    public List<itemInfo> first_pass_item_list = [];
}

// 2011 daily copies
public sealed class DailyCopyType
{
    public int type, pass_highest_copy_id, left_challenge_times, left_diamond_buy_times, left_ad_buy_times;
}

public sealed class DailyCopyGetInfo
{
    public List<DailyCopyType> copy_type_list = [];
}

/// <summary>What a run has brought.</summary>
public sealed class DailyCopyPassed : ItemListReply;

public sealed class DailyCopyGetInfoTicks
{
    public DailyCopyType type_obj = new();
}

// 2013 expedition
public sealed class HeroPositionsInfo
{
    public int position, id, star;
    public List<int> equip_list = [];
}

/// <summary>A line of a run's record. Without event_args the event was met, with them it was answered.</summary>
public sealed class event_handle_log_obj
{
    public int round_id, event_id;
    public List<int> event_args = [];
    public List<itemInfo> reward_item_list = [];
    public List<int> buff_list = [], event_handled_args = [];

    public event_handle_log_obj Copy() => (event_handle_log_obj)MemberwiseClone();
}

public sealed class S2cExpeditionGetInfo
{
    public int lv, exp;
    public List<HeroPositionsInfo> hero_position_obj_list = [];

    /// <summary>The state: 0 no run, 1 ready, 2 before exploring, 3 an event waits, 4 the run waits for its settlement.</summary>
    public int left_hero_star_up_times, state, round_id, event_id, catfood, left_diamond_buy_times, left_ad_buy_times;

    /// <summary>When the current restore period began.</summary>
    public int start_restore_catfood_timestamp;
    public List<itemInfo> total_reward_item_list = [];
    public List<event_handle_log_obj> event_handle_log_obj_list = [];
    public int hero_queue_id, explore_acc_value;
    public List<int> total_buff_list = [];
}

public sealed class S2cExpeditionRefreshCatfood
{
    public int catfood;
}

public sealed class S2cExpeditionExplore
{
    public int event_id;
}

public sealed class S2cExpeditionHandleEvent
{
    public int round_id;
    public List<itemInfo> reward_item_list = [];
    public List<int> buff_list = [], event_handled_args = [];
}

public sealed class S2cExpeditionSettlement
{
    public List<itemInfo> total_reward_item_list = [];
}

public sealed class S2cExpeditionLvup
{
    public int new_lv, new_exp;
}

public sealed class S2cExpeditionUpdateExp
{
    public int exp;
}

public sealed class S2cExpeditionUpdateState
{
    public int state;
}

public sealed class S2cExpeditionUpdateCatfood
{
    public int catfood;
}

public sealed class s2c_expedition_update_explore_acc_value
{
    public int explore_acc_value;
}
