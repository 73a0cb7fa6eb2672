using System.Text.Json.Serialization;

namespace Starstack.Tables;

// 2015 arena: requests, answers and pushes.
#pragma warning disable IDE1006

public sealed record SendArenaLookFightRetInfo(long fight_uid);
public sealed record SendArenaBuyTickets(int buy_type);
public sealed record SendArenaSetFightQueue(List<int> fight_queue_pos_list);
public sealed record SendArenaCollectChallengeReward(int reward_id);
public sealed record SendArenaCollectTierReward(int tier_id);
public sealed record SendArenaGetFightRoleInfo(long fight_role_id)
{
    /// <summary>Whether a fight follows. Only the game uses this.</summary>
    [JsonIgnore] public bool IsChallenge { get; init; }
}

public sealed record SendArenaPassFight(long def_role_id, string lose_damage_stat, string win_damage_stat);
public sealed record SendArenaChallenge(long def_role_id, string fight_damage_stat, string fight_report, bool ret) : BattleReport;

public sealed class FightRoleBaseInfo
{
    public long role_id;
    public string name = "";
    public int head_id, points, ranking;
    public long hero_queue_power;
}

public sealed class FightRetObj : ItemListReply
{
    public long uid;
    public bool is_looked;
    public FightRoleBaseInfo atk_role = new();
    public int atk_change_points;
    public FightRoleBaseInfo def_role = new();
    public int def_change_points;
    public string damage_stat = "", fight_report = "";
    public long win_role_id;
}

public sealed class NetArenaInfo
{
    public int arena_coin, points, highest_points, challenged_times;
    public List<int> collected_challenge_reward_id_list = [], collected_tie_reward_id_list = [];
    public List<FightRetObj> challenge_log_list = [];

    /// <summary>A hero as the key, its cell as the value.</summary>
    public List<iikv> fight_queue = [];
    public int tickets, left_ad_buy_times, left_pay_buy_times, season_index, season_left_time;
}

public sealed class NetArenaRankInfo
{
    public List<FightRoleBaseInfo> rank_list = [];
    public int ranking, Points;
}

public sealed class NetArenaFightListInfo
{
    public List<FightRoleBaseInfo> fight_list = [];
}

/// <summary>An opponent's heroes with all that makes them strong.</summary>
public sealed class HeroFightQueueObj
{
    public List<HeroBaseObj> hero_base_obj_list = [];
    public List<HeroEquipmentObj> hero_equipment_obj_list = [];
    public List<ArtifactFormationObj> artifact_formation_obj_list = [];
    public List<int> activated_bonds_id_list = [];
    public List<iikv> catgod_lv_list = [];
    public List<ScienceObj> science_obj_list = [];
}

public sealed class HeroBaseObj
{
    public int id, lv, exp, quality;
    public List<iikv> eqip_list = [];
    public int skin_id;
}

public sealed class HeroEquipmentObj
{
    public int id, group_id;
    public EquipmentObj equipment_obj = new();
}

public sealed class ArtifactFormationObj
{
    public int formation_id;
    public ArtifactObj artifact_obj = new();
}

public sealed class FightRoleInfo
{
    public FightRoleBaseInfo fight_role_base_info = new();
    public List<iikv> fight_queue = [];
    public HeroFightQueueObj hero_fight_queue_obj = new();
}

public sealed class NetArenaFightRoleInfo
{
    public FightRoleInfo fight_role_info = new();
}

public sealed class NetArenaPassFightInfo
{
    public FightRetObj fight_ret_obj = new();
}

public sealed class NetArenaTicketsUpdateInfo
{
    public int tickets;
}
