namespace Starstack.Tables;

// What the server answers and pushes about the player: role, heroes, bag, features, tutorial, key-value store.
#pragma warning disable IDE1006

// 9000 gate, 9001 sign-in, 9003 features
public sealed class GameWayGateInfo
{
    public int type;
}

public sealed class NetPlayerInfo
{
    public long role_id, server_timestamp;
    public bool is_ban;
    public long unban_timestamp;
}

public sealed class OpenFunctionInfo
{
    public List<int> opened_id_list = [];
}

// 1003 role
public sealed class NetRoleBaseInfo
{
    public string name = "";
    public int head_id, lv, exp, diamond, gold, stamina, start_restore_stamina_timestamp;

    /// <summary>Today's purchases of stamina, as numbers below 0: those by advert have the key 1, those with diamonds 2.</summary>
    public List<iikv> stamina_buy_times_map = [];
    public List<int> head_id_list = [];
    public int stone, wood, iron;
}

public sealed class NetRoleUpdateInfo
{
    /// <summary>New totals by name: "gold", "diamond", "stone", "wood", "iron", "stamina", "exp".</summary>
    public List<sikv> update_list = [];
}

public sealed class ChangeICon
{
    public int head_id;
}

// 1010 heroes
public sealed class NetHeroBaseInfo
{
    public int id, exp, lv, quality, skin_id;
    public List<iikv> eqip_list = [];
    public Dictionary<int, int> skill_map = [];

    public NetHeroBaseInfo Copy() => (NetHeroBaseInfo)MemberwiseClone();
}

public sealed class hero_queue_obj
{
    public int queue_id;

    /// <summary>A position from 1 to 5 as the value, the hero's id as the key.</summary>
    public List<iikv> hero_pos_list = [];
}

public sealed class NetHeroListInfo
{
    public List<NetHeroBaseInfo> hero_base_obj_list = [];
    public List<hero_queue_obj> hero_queue_list = [];
}

public sealed class NetHeroBaseObjInfo
{
    public int hero_id;
    public NetHeroBaseInfo hero_base_obj = new();
}

/// <summary>A hero that the player already had, turned into items.</summary>
public sealed class NetRepeatHeroInfo : ItemListReply
{
    public int hero_id, source;
}

public sealed class HeroHetAttrInfo
{
    public int power;
    public List<iikv> attr_list = [];
}

// 3030 bag, 9004 items
public sealed class NetBagBaseInfo
{
    /// <summary>The count as the value, the item's id as the key.</summary>
    public List<iikv> item_list = [];
}

public sealed class ChangeNetBagBaseInfo
{
    /// <summary>The signed change as the value, the item's id as the key.</summary>
    public List<iikv> change_item_list = [];
    public int source;
}

public sealed class backpack_use_item_Return : ItemListReply;

public sealed class BackpackDecomposition_item : ItemListReply;

public sealed class ChangeNetBaseInfo
{
    public List<itemInfo> change_item_list = [];
    public int source;
}

// 3060 settings, 4030 tutorial, 4050 story
public sealed class SettingGetInfo
{
    public List<SettingSet> setting_list = [];
}

public sealed class GuideGroupObj
{
    public int guide_group;
    public List<int> guide_id_list = [];
}

public sealed class GuideInfo
{
    public List<GuideGroupObj> guide_group_obj_list = [];
}

public sealed class PlotGroupObj
{
    public int group_id;
    public List<int> content_id_list = [];
}

public sealed class PlotInfo
{
    public List<PlotGroupObj> plot_group_obj_list = [];
}

// 9007 key-value store, 9008 other players
public sealed class s2c_kvstore_get_info
{
    public List<sskv> kv_list = [];
}

public sealed class s2c_kvstore_get
{
    public string value = "";
}

public sealed class NetMirrorRoleInfo
{
    public long target_id;
    public string name = "";
    public int head_id, main_level_id;
    public List<hero_queue_obj> hero_queue_obj_list = [];
    public int lv, hero_num;
    public long hero_queue_power;
}
