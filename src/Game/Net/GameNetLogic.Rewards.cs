using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Requests about shop, summons, tasks, rewards, mail and ranking.</summary>
public sealed partial class GameNetLogic
{
    // Shop, summons, purchases
    public void SendGetShopBaseInfo() => Shop(Empty, Protocol.Shop.proto_shop_base_info);
    public void SendGetShopInfo(int shopId) => Shop(new ShopGetInfo(shopId), Protocol.Shop.proto_shop_get_info);
    public void SendRefreshShopInfo(int shopId, int refreshType) =>
        Shop(new ShopRefresh(refreshType, shopId), Protocol.Shop.proto_shop_refresh_shop);
    public void SendBuyShopInfo(int shopId, int goodsId, int times) =>
        Shop(new ShopBuyGoods(goodsId, shopId, times), Protocol.Shop.proto_shop_buy_goods);
    public void SendShopCollectDailyReward() => Shop(Empty, Protocol.Shop.proto_shop_collect_daily_reward);
    public void SendGetRecruitInfo() => Recruit(Empty, Protocol.Recruit.proto_recruit_get_info);
    public void SendRecruitAdBuyFreeTimes(int recruitId) =>
        Recruit(new RecruitAdBuyInfo(recruitId), Protocol.Recruit.proto_recruit_ad_buy_free_times);
    public void SendRecruitSetWish(int recruitId, List<int> wishes) =>
        Recruit(new RecruitSetWishInfo(recruitId, wishes), Protocol.Recruit.proto_recruit_set_wish_list);
    public void SendRecruitDraw(int recruitId, DrawPayment by, bool several) =>
        Recruit(new RecruitDrawInfo(recruitId, (int)by, several ? 1 : 0), Protocol.Recruit.proto_recruit_draw);
    public void SebdGetRechageNewOrderId(int os, int goodsId) =>
        SendToServer(new c2s_rechage_new_order_id(goodsId, os), Protocol.Recharge.proto_mod, Protocol.Recharge.proto_rechage_new_order_id);
    public void SendGetRechargeShopInfo() =>
        SendToServer(Empty, Protocol.RechargeShop.proto_mod, Protocol.RechargeShop.proto_recharge_shop_get_info);
    public void SendGetNewbieInfo() => SendToServer(Empty, Protocol.NewbieGift.proto_mod, Protocol.NewbieGift.proto_newbie_gift_get_info);
    public void SendNewbieGiftCollect(int giftId) =>
        SendToServer(new SendNewbieGiftCollect(giftId), Protocol.NewbieGift.proto_mod, Protocol.NewbieGift.proto_newbie_gift_collect);
    public void SendGetPrivilegeCardInfo() =>
        SendToServer(Empty, Protocol.PrivilegeCard.proto_mod, Protocol.PrivilegeCard.proto_privilege_card_get_info);
    public void SendPrivilegeCardGetReward() =>
        SendToServer(Empty, Protocol.PrivilegeCard.proto_mod, Protocol.PrivilegeCard.proto_privilege_card_collect_daily_reward);
    public void SendPrivilegeCardGetReward(int id) =>
        SendToServer(new PrivilegeCardCollectID(id), Protocol.PrivilegeCard.proto_mod,
            Protocol.PrivilegeCard.proto_privilege_card_collect_card_daily_reward);

    // Tasks and daily rewards
    public void SendGetDailyTaskInfo() => Task(Empty, Protocol.DailyTask.proto_task_get_info);

    public void SendCollectTask(int id)
    {
        ActionEventManager.TaskFinishEvent(id);
        Task(new FinishTask(id), Protocol.DailyTask.proto_task_collect_task);
    }

    public void SendGetTaskProgress(int id) => Task(new TaskProgressReward(id), Protocol.DailyTask.proto_task_collect_task_progress_reward);
    public void SendSevenLogin() => SendToServer(Empty, Protocol.Sevenlogin.proto_mod, Protocol.Sevenlogin.seven_login);
    public void SendCollectSevenLoginReward(int id) =>
        SendToServer(new SevenloginCollect(id), Protocol.Sevenlogin.proto_mod, Protocol.Sevenlogin.seven_collect);
    public void SendDailySigninLogin() => SignIn(Empty, Protocol.DailySigninGetInfo.proto_daily_signin_get_info);
    public void SendDailySigninGetReward(int day) =>
        SignIn(new DailySigninResingin(0, day), Protocol.DailySigninGetInfo.proto_daily_signin_collect);

    /// <param name="type">1 after an advert, 2 for diamonds.</param>
    public void SendDailySigninResingin(int type, int day) =>
        SignIn(new DailySigninResingin(type, day), Protocol.DailySigninGetInfo.proto_daily_signin_resingin);
    public void SendCdKeyExchange(string cdKey) =>
        SendToServer(new CdkeyExchange(cdKey), Protocol.CdKey.proto_mod, Protocol.CdKey.proto_Send_cdkey);
    public void SendThousandDrawInfo() =>
        SendToServer(Empty, Protocol.ThousandDrawGetInfo.proto_mod, Protocol.ThousandDrawGetInfo.proto_c2s_thousand_draw_get_info);

    // Rewards for time
    public void SendAfkBaseInfo() => Idle(Empty, Protocol.AfkGetInfoProtocol.proto_Afk_getnfo);
    public void SendAfkCollecteward() => Idle(Empty, Protocol.AfkGetInfoProtocol.proto_Afk_collect_reward);
    public void SendAfkQuickCollecteward() => Idle(Empty, Protocol.AfkGetInfoProtocol.proto_Afk_quick_collect_reward);
    public void SendAfkBuyQuickTimes(int type) => Idle(new AfkBuyQuickTimes(type), Protocol.AfkGetInfoProtocol.proto_Afk_buy_quick_times);
    public void SendOnlineRewardGetInfo() =>
        SendToServer(Empty, Protocol.OnlineRewardGetInfo.proto_mod, Protocol.OnlineRewardGetInfo.proto_online_reward_get_info);
    public void SendOnlineRewardCollectReward(List<int> ids) =>
        SendToServer(new c2s_online_reward_collect_reward(ids), Protocol.OnlineRewardGetInfo.proto_mod,
            Protocol.OnlineRewardGetInfo.proto_online_reward_collect_reward);

    // Mail
    public void SendGetEmailInfo() => Email(Empty, Protocol.Email.proto_email_get_info);
    public void SendOpenEmail(long id) => Email(new EmailGetInfo(id), Protocol.Email.proto_email_open_email);
    public void SendCollectEmail(long id) => Email(new EmailGetInfo(id), Protocol.Email.proto_email_collect_email);
    public void SendDeleteEmail(long id) => Email(new EmailGetInfo(id), Protocol.Email.proto_email_delete_email);
    public void SendCollectAllEmail() => Email(Empty, Protocol.Email.proto_email_collect_all_email);
    public void SendDeleteAllEmail() => Email(Empty, Protocol.Email.proto_email_delete_all_email);

    // Ranking
    public void SendGetRankInfo(int rankId, int begin, int end) =>
        Rank(new SendGetRankInfo(rankId, begin, end), Protocol.RankInfo.proto_get_rank_info);
    public void SendRankRewardInfo(int rankId) => Rank(new SendGetRankRewardInfo(rankId), Protocol.RankInfo.proto_get_target_reward_info);
    public void SendCollectRankRewardInfo(int rewardId) =>
        Rank(new SendCollectRankRewardInfo(rewardId), Protocol.RankInfo.proto_collect_target_reward);

    /// <summary>Asks for the target rewards of every board.</summary>
    public void SendGetRankRewardInfo()
    {
        foreach (var board in rank_total.All) SendRankRewardInfo(board.id);
    }

    public void SendGetMirrorRoleInfo(long roleId) =>
        SendToServer(new SendMirrorRoleInfo(roleId), Protocol.MirrorRoleInfo.proto_mod, Protocol.MirrorRoleInfo.proto_get_role_mirror);

    void Shop(object data, int operation) => SendToServer(data, Protocol.Shop.proto_mod, operation);
    void Recruit(object data, int operation) => SendToServer(data, Protocol.Recruit.proto_mod, operation);
    void Task(object data, int operation) => SendToServer(data, Protocol.DailyTask.proto_mod, operation);
    void SignIn(object data, int operation) => SendToServer(data, Protocol.DailySigninGetInfo.proto_mod, operation);
    void Idle(object data, int operation) => SendToServer(data, Protocol.AfkGetInfoProtocol.proto_mod, operation);
    void Email(object data, int operation) => SendToServer(data, Protocol.Email.proto_mod, operation);
    void Rank(object data, int operation) => SendToServer(data, Protocol.RankInfo.proto_mod, operation);
}
