using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>
/// The player's side of the protocol: signs in, asks for all data at once, and hands every answer and push to the player's
/// model. Handlers that also need the request are given its record. This file holds sign-in and requests.
/// </summary>
public sealed partial class PlayerNetLogic
{
    /// <summary>Handles an answer that the login waits for.</summary>
    static void OnLoginAnswer<T>(string key, LoginRequestInfo kind, Action<T> handle) => On<T>(key, data =>
    {
        handle(data);
        SignInCourse.Answered(kind);
    });

    /// <summary>Signs a developer in by a name.</summary>
    public void OnLogin(string account)
    {
        GameHelp.CloseNetworkErrorPanel();
        GameLog.Log("==Login===:" + account);
        Player.account = account;
        Net.SendLogin(account);
    }

    void OnLoginData(NetPlayerInfo info)
    {
        // After a reconnect the data is still here, unless the connection broke before all of it had arrived.
        bool goesOn = State.isConnectAgain && Player.roleId == info.role_id && State.LoginReqList.Count == 0;
        State.LoginCount = 0;
        State.LoginReqList.Clear();
        PlayerManager.instance.OnSignedIn(info.role_id);
        Player.SetPlayerInfo(info);
        MainGame.ClearAllData();
        if (State.isDebugLog) LogHelp.LogWarningCom($"==Login===登陆成功信息 {info.role_id}");
        if (info.is_ban)
        {
            info.is_ban = false;
            State.gateState = LoginStateType.Banned;
            GameHelp.OpenNetworkErrorPanel(LoginStateType.Banned, isOnline: false);
        }
        if (goesOn)
        {
            GameHelp.CloseNetConnectPanel();
            // Only this tells the server that the game has reconnected, so that it pushes what was missed.
            Ask(LoginRequestInfo.reqOnleReward, Net.SendOnlineRewardGetInfo);
        }
        else AskForEverything();
        SignInCourse.Watch();
        GameNetWork.instance.ReSendCacheReq();
        GameNetWork.instance.ReSendNotLoginCacheReq();
        Player.SetLogin(true);
        State.SetConnectAgain(false);
    }

    /// <summary>Sends a request that the login waits for.</summary>
    public static void Ask(LoginRequestInfo kind, Action send)
    {
        send();
        State.LoginCount++;
        State.UpdateLoginReq(kind, true);
    }

    static void AskForEverything()
    {
        Ask(LoginRequestInfo.reqRoleInfo, Net.SendRoleInfo);
        Ask(LoginRequestInfo.ReqHeroList, Net.SendAllHeroInfo);
        BagManger.Instance.OnInit();
        OfflineRewardManager.Instance.InitData();
        Ask(LoginRequestInfo.reqbag, Net.SendBagBaseInfo);
        Ask(LoginRequestInfo.reqDailyTast, Net.SendGetDailyTaskInfo);
        Ask(LoginRequestInfo.reqDailyCopy, Net.SendDaiyCopyGetInfo);
        Ask(LoginRequestInfo.reqSevenDay, Net.SendSevenLogin);
        Ask(LoginRequestInfo.resDailySignin, Net.SendDailySigninLogin);
        Ask(LoginRequestInfo.reqGameSet, Net.SendGetSettingInfo);
        Ask(LoginRequestInfo.reqTemple, Net.SendTempleInfo);
        Ask(LoginRequestInfo.reqEmail, Net.SendGetEmailInfo);
        Ask(LoginRequestInfo.reqRecrutment, Net.SendGetRecruitInfo);
        Ask(LoginRequestInfo.reqArtifact, Net.SendGetArtifactInfo);
        Ask(LoginRequestInfo.reqTower, Net.SendTowerInfo);
        Ask(LoginRequestInfo.reqEquip, Net.SendGetEquipmentInfo);
        Ask(LoginRequestInfo.reqPlot, Net.SendGetPlotInfo);
        Ask(LoginRequestInfo.reqNewGift, Net.SendGetNewbieInfo);
        Ask(LoginRequestInfo.reqShop, Net.SendGetRechargeShopInfo);
        Ask(LoginRequestInfo.reqOnleReward, Net.SendOnlineRewardGetInfo);
        Ask(LoginRequestInfo.reqTownInstitute, Net.SendGetTownInstituteInfo);
        Net.SendGetRankRewardInfo();
        Ask(LoginRequestInfo.reqShopBaseInfo, Net.SendGetShopBaseInfo);
        Net.SendTempleTrialsGetInfo();
        LevelManager.Instance.Startup();
        FunctionManger.Instance.Startup();
        // Levels before texts (reqUpServerCache): the levels' answer sets normal difficulty, then the texts restore the player's choice.
        Ask(LoginRequestInfo.reqLevelInfo, Net.SendLevelInfo);
        Ask(LoginRequestInfo.reqUpServerCache, () => Net.SendPlayerPrefsGetList());
        Ask(LoginRequestInfo.reqFunction, Net.SendGetFunctionInfo);
        LevelExpeditionManage.instance.OnInit();
        Ask(LoginRequestInfo.reqArena, PvpManager.instance.pvpNet.SendGetArenaInfo);
        Ask(LoginRequestInfo.reqGuide, Net.SendGetGuideInfo);
        Ask(LoginRequestInfo.resTownSignin, Town.OnInit);
        Ask(LoginRequestInfo.privilegeCard, Net.SendGetPrivilegeCardInfo);
    }

    // Requests that the login doesn't wait for
    public void GetRoleInitName(string name) => Net.SendRoleInitName(name);
    public void GetRoleChangeName(string name) => Net.SendRoleChangeName(name);
    public void SendRoleLvUp() => Net.SendRoleLvUp();
    public void SendHeroSoul(int heroId, int count, bool forLevel = false) => Net.SendHeroSoul(heroId, count, forLevel);
    public void SendHeroExp(int heroId, int count) => Net.SendHeroExp(heroId, count);
    public void SendHeroLvUp(int heroId) => Net.SendHeroLvUp(heroId);

    public void SendHeroQualityUp(int heroId) => Net.SendHeroQualityUp(heroId);
    public void SendOnlineRewardCollectReward(List<int> ids) => Net.SendOnlineRewardCollectReward(ids);
    public void SebdGetRechageNewOrderId(int os, int goodsId) => Net.SebdGetRechageNewOrderId(os, goodsId);
}
