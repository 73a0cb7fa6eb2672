using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// One method for each request that the game can make. All fill a record and send it; none waits for the answer.
/// This file: sign-in, role, heroes, bag, features, settings, tutorial and the key-value store.
/// </summary>
public sealed partial class GameNetLogic
{
    static readonly EmptyRequest Empty = new();

    int reqId = 1;

    /// <summary>Sends a request record and returns the request's id. Ids are never used twice.</summary>
    public int SendToServer(object data, int protoModId, int protoId)
    {
        int id = reqId++;
        GameNetWork.instance.Send(new SendBaseNetInfo(id, protoModId, protoId, data));
        return id;
    }

    public void SendHeartBeat() => SendToServer(Empty, Protocol.GameWay.proto_mod, Protocol.GameWay.heart);

    // Sign-in
    public void SendUserLogin(int loginType, string loginCode, string gameVersion) =>
        Enter(new c2s_user_login(loginType, loginCode, gameVersion));

    /// <summary>Signs the player in: by the platform's token, or by the name that a developer chose.</summary>
    public void SignIn()
    {
        if (State.isRelease) SendUserLogin(1, SDKParamTool.OperatorToken, State.releaseVersion);
        else SendLogin(State.AccountName ?? "");
    }

    /// <summary>Developers sign in with nothing but a name.</summary>
    public void SendLogin(string account) => Enter(new SendLoginInfo(account));

    void Enter(object who)
    {
        SendToServer(who, Protocol.User.proto_mod, Protocol.User.login);
        SignInCourse.Watch();
    }

    public void SendItemGM(string cmd, string args) => SendToServer(new ItemGmCmd(cmd, args), Protocol.GM.proto_mod, Protocol.GM.itemGM);

    // Role
    public void SendRoleInfo() => Role(Empty, Protocol.Role.proto_roleInfo);
    public void SendRoleLvUp() => Role(Empty, Protocol.Role.proto_roleLvUp);
    public void SendRoleReshStamina() => Role(Empty, Protocol.Role.proto_refresh_stamina);
    public void SendBuyStamina(int id) => Role(new NetHeroBuyStamin(id), Protocol.Role.proto_role_buy_stamina);
    public void SetRoleChangeHead(int headId) => Role(new RoleHead(headId), Protocol.Role.proto_role_change_head);
    public void ChangeHeroIcon(int heroIconId) => SetRoleChangeHead(heroIconId);
    public void SendRoleChangeName(string name) => Role(new RoleInitName(name), Protocol.Role.proto_role_change_name);

    /// <summary>Asks the server to name a new player, beginning with the prefix.</summary>
    public void SendRoleInitName(string prefix) => Role(new RoleInitNamePrefix(prefix), Protocol.Role.proto_role_init_name);

    // Heroes
    public void SendAllHeroInfo() => Hero(Empty, Protocol.Hero.proto_heroInfo);
    public void SendHeroLvUp(int heroId) => Hero(new Hero_lv_up(heroId), Protocol.Hero.proto_hero_lv_up);
    public void SendHeroQualityUp(int heroId) => Hero(new Hero_quality_up(heroId), Protocol.Hero.proto_hero_quality_up);
    public void Hero_up_queue(int queueId, int heroId, int pos) =>
        Hero(new NetHeroListInfo_Up_Queue(queueId, pos, heroId), Protocol.Hero.proto_hero_up_queue);
    public void Hero_Down_queue(int queueId, int pos) =>
        Hero(new NetHeroListInfo_Down_Queue(queueId, pos), Protocol.Hero.proto_hero_down_queue);
    public void SendHeroSoul(int heroId, int num, bool forLevel = false) =>
        Hero(new HeroSoulConvert(heroId, num) { ForLevel = forLevel }, Protocol.Hero.proto_hero_convert_hero_soul);
    public void SendHeroExp(int heroId, int num) => Hero(new HeroExpConvert(heroId, num), Protocol.Hero.proto_hero_convert_hero_exp);
    public void SendHeroOpenQueue(int id) => Hero(new NetHeroSendOpenQueue(id), Protocol.Hero.proto_s2c_hero_open_queue);
    public void SendGetHeroAttrInfo(int id) => Hero(new HeroGetAttrInfoIds(id), Protocol.Hero.proto_s2c_hero_get_attr_info);
    public void SendGetHeroRefreshPower() => Hero(Empty, Protocol.Hero.proto_s2c_hero_refresh_power);

    // Bag
    public void SendBagBaseInfo() => Bag(Empty, Protocol.Bag.proto_bagBaseInfo);
    public void SendUseItem(int itemId, int count) => Bag(new backpack_use_item(itemId, count), Protocol.Bag.proto_useItem);
    public void SendPropDecomposition(List<itemInfo> items) =>
        Bag(new Backpack_decomposition_item(items), Protocol.Bag.proto_decomposition_Item);

    /// <summary>The same for counts by item.</summary>
    public void SendDecompositionItem(Dictionary<int, int> counts) =>
        SendPropDecomposition([.. counts.Select(entry => new itemInfo(entry.Key, entry.Value))]);

    public void SendChangeItem(Dictionary<int, int> counts) => Bag(new decomposition_item(counts), Protocol.Bag.proto_change_item);
    public void SendSynthetizeItem(int itemId, int count) =>
        Bag(new backpack_use_item(itemId, count), Protocol.Bag.proto_backpack_synthetize_item);

    // Features, settings, tutorial, story
    public void SendGetFunctionInfo() => Function(Empty, Protocol.Function.proto_functionmgr_get_info);

    public void SendOpenFunction(int functionId) => Function(new OpenFunctionEntity(functionId), Protocol.Function.proto_functionmgr_open);

    public void SendCloseFunction(int functionId) =>
        Function(new OpenFunctionEntity(functionId), Protocol.Function.proto_functionmgr_close);
    public void SendGetSettingInfo() => SendToServer(Empty, Protocol.Setting.proto_mod, Protocol.Setting.getsetting);
    public void SendSettingSetInfo(int key, int value) =>
        SendToServer(new SettingSet(value, key), Protocol.Setting.proto_mod, Protocol.Setting.setting);
    public void SendGetGuideInfo() => SendToServer(Empty, Protocol.Guide.proto_mod, Protocol.Guide.proto_newbie_get_info);
    public void SendSetGuideInfo(int group) =>
        SendToServer(new SaveGuideInfo(group, []), Protocol.Guide.proto_mod, Protocol.Guide.proto_newbie_set_guide);

    /// <param name="state">1 begun, 2 carried out.</param>
    public void SendGuideLog(int group, int state) =>
        SendToServer(new SendGuideLogInfo(group, state), Protocol.Guide.proto_mod, Protocol.Guide.proto_newbie_log_guide);
    public void SendGetPlotInfo() => SendToServer(Empty, Protocol.Plot.proto_mod, Protocol.Plot.proto_plot_get_info);
    public void UpdatePlotInfo(int group, List<int> contents) =>
        SendToServer(new SendPlotGroupInfo(group, contents), Protocol.Plot.proto_mod, Protocol.Plot.proto_plot_set_group);

    // Key-value store
    public void SendPlayerPrefs() => SendPlayerPrefsGetList();
    public int SendPlayerPrefsGetList() =>
        SendToServer(Empty, Protocol.PlayerPrefsInfo.proto_mod, Protocol.PlayerPrefsInfo.proto_kvstore_List);
    public int SendPlayerPrefsSet(string key, string value) =>
        SendToServer(new c2s_kvstore_set_Info(key, value), Protocol.PlayerPrefsInfo.proto_mod, Protocol.PlayerPrefsInfo.proto_kvstore_Set);
    public int SendPlayerPrefsGet(string key, Action<string> received) =>
        SendToServer(new c2s_kvstore_get(key) { Received = received }, Protocol.PlayerPrefsInfo.proto_mod,
            Protocol.PlayerPrefsInfo.proto_kvstore_Get);

    void Role(object data, int operation) => SendToServer(data, Protocol.Role.proto_mod, operation);
    void Hero(object data, int operation) => SendToServer(data, Protocol.Hero.proto_mod, operation);
    void Function(object data, int operation) => SendToServer(data, Protocol.Function.proto_mod, operation);

    void Bag(object data, int operation) => SendToServer(data, Protocol.Bag.proto_mod, operation);
}
