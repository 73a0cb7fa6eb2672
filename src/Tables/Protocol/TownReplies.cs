using System.Text.Json.Serialization;

namespace Starstack.Tables;

// What the server answers and pushes about the town.
#pragma warning disable IDE1006

// 4010 town
public sealed class BuildingObj
{
    public int id, lv, worker_num;

    /// <summary>The cats at work: the slot from 1 as the key, the hero as the value.</summary>
    public List<iikv> hero_list = [];

    /// <summary>Seconds of produce that lie in the store.</summary>
    public int save_produce_time;
    public int last_collect_timestamp;
    public List<itemInfo> item_list = [];
}

public sealed class TownGetInfo
{
    public List<BuildingObj> building_obj_list = [];
    public List<HeroUpBuildSlot> building_hero_obj_list = [];
}

public sealed class BuildingData
{
    public BuildingObj building_obj = new();
}

// 4015 research
public sealed class ScienceObj
{
    public int id, lv;
}

public sealed class NetRepeatTownInstituteInfo
{
    public List<ScienceObj> science_obj_list = [];

    /// <summary>Research under way: the science as the key, the seconds left as the value.</summary>
    public List<iikv> upgrade_science_list = [];
}

public sealed class NetRepeatTownInstituteScienceUpgradeInfo
{
    public int science_id, left_time;
}

public sealed class NetRepeatTownInstituteScienceObjInfo
{
    public ScienceObj science_obj = new();
}

// 3044 missions
public sealed class MissionObj
{
    public int index, mission_id;

    /// <summary>The cats that are away on the mission.</summary>
    public List<int> hero_list = [];

    /// <summary>When they left, in seconds since 1970; 0 until they leave.</summary>
    public int finish_timestamp;

    [JsonIgnore]
    public bool IsUnderWay => finish_timestamp != 0;

    /// <summary>Used only by the game: the cats chosen for the mission, the hero as the key, its place from 1 as the value.</summary>
    [JsonIgnore]
    public List<iikv> heroPoslist = [];

    /// <summary>Used only by the game: whether the reward has been asked for.</summary>
    [JsonIgnore]
    public bool isHaveReward;
}

public sealed class TownBountyGetInfo
{
    public int survey_paper, left_diamond_buy_times, left_ad_buy_times, left_coin_refresh_times;
    public List<MissionObj> mission_obj_list = [];
    public long next_refresh_timestamp;

    /// <summary>Cats that are away on a mission, as keys.</summary>
    public List<iikv> hero_list = [];
}

public sealed class TownBountyMissionInfo
{
    public MissionObj mission_obj = new();
}

public sealed class TownBountyRewardInfo : ItemListReply;
