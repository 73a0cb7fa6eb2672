using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Things bought with money, gift codes, quick passes and rankings.</summary>
public sealed partial class playerModel
{
    public NewbieGiftGetInfo newbieGiftGetInfo { get; private set; } = new();

    /// <summary>How often diamonds were bought, by goods id.</summary>
    public readonly Dictionary<int, RechargeShopGoodsObj> rechargeShopData = [];
    public readonly Dictionary<int, List<SendRankRoleInfo>> rankDataDictionary = [];
    public readonly Dictionary<int, SendRankRoleInfo> myRankDataDictionary = [];
    public readonly Dictionary<int, List<SendRankRewardInfo>> rankRewardDataDictionary = [];

    /// <summary>What the last gift code brought, or how many seconds the next one has to wait.</summary>
    public GetCdkeyExchangeInfo getCdkeyExchangeInfo { get; private set; } = new();

    /// <summary>The other player looked at last.</summary>
    public NetMirrorRoleInfo mirrorRoleInfo = new();

    public void GetNewbieGiftInfo(NewbieGiftGetInfo info)
    {
        var before = newbieGiftGetInfo;
        newbieGiftGetInfo = info;
        if (info.logined_days != before.logined_days && before.logined_days >= 1 && TowerData.Instance.isSevenInLevel)
            GameHelp.OpenStarterPack(true);
        if (info.is_buyed && !before.is_buyed) EventName.BuyStarterPack.Raise();
    }

    public void GetRechargeShopInfo(RechargeShopInfo info)
    {
        foreach (var goods in info.goods_obj_list) rechargeShopData[goods.goods_id] = goods;
    }

    public void UpdateRechargeShopInfo(RechargeShopObjInfo info)
    {
        rechargeShopData[info.goods_obj.goods_id] = info.goods_obj;
        EventName.RefreshRechargeShopUpdate.Raise();
    }

    /// <summary>Goes on to the store once the server knows of the purchase. A push brings the goods.</summary>
    public void GetRechageNewOrderId(c2s_rechage_new_order_id asked, s2c_rechage_new_order_id info)
    {
        if (MoneyGoods.Price(asked.goods_id) is not { google_id: var product }) return;
        SDKParamTool.Current.Orders.Add((info.order_id, product));
        SDKManager.Instance.Purchase(product, _ => LogHelp.LogWarningCom("购买成功"));
    }

    /// <summary>Shows what a gift code has brought, or counts down until the next one may be tried.</summary>
    public void GetCdKeyItemInfo(GetCdkeyExchangeInfo info)
    {
        getCdkeyExchangeInfo = info;
        if (info.left_cd_time <= 0)
        {
            GameHelp.OpenRewardPanel([.. info.item_list]);
            return;
        }
        info.left_cd_time = (info.left_cd_time + 999) / 1000;
        GameTimerManager.instance.DoTimer(1, _ => info.left_cd_time--, info.left_cd_time);
    }

    // Quick passes of main levels
    public void MainLevelGetReward(MainLevelSweetItem info) => GameUIManager.Open(UIModule.MainLevelSweetRewardPanel, info.item_list);

    public void MainLevelSweetTimes(MainLevelSweetTimes info)
    {
        Levels.sweetTimes = info.left_quick_pass_times;
        if (info.daily_buy_quick_pass_times is { } purchases) Levels.daily_buy_quick_pass_times = purchases;
        EventName.ReshSweepMainLevelUI.Raise();
    }

    // Rankings
    public void SetServerRankData(NetRankInfo info, int rankId)
    {
        rankDataDictionary[rankId] = info.rank_role_info_list;
        myRankDataDictionary[rankId] = new SendRankRoleInfo
        {
            role_base_info = new RoleBaseInfo { role_id = playerInfo.role_id, name = PlayerName, head_id = roleInfo.head_id },
            ranking = info.ranking, score = info.score,
        };
        EventName.UpdateRankData.Raise(rankId);
    }

    public void SetServerRankRewardData(NetRankRewardInfo info, int rankId)
    {
        rankRewardDataDictionary[rankId] = info.rank_target_reward_info_list;
        EventName.UpdateRankRewardData.Raise(rankId);
    }

    public void SetServerReceiveRankRewardData(int rewardId, int rankId)
    {
        if (rankRewardDataDictionary.GetValueOrDefault(rankId)?.Find(reward => reward.reward_id == rewardId) is { } reward)
            reward.is_collected = true;
        EventName.ReceiveRankRewardData.Raise(rankId);
        EventName.RankRewardDataChange.Raise();
    }

    public void UpdateServerRankRewardData(NetUpdateRankRewardInfo info)
    {
        var pushed = info.rank_target_reward_info;
        var rewards = rankRewardDataDictionary.GetValueOrDefault(rank_object.Get(pushed.reward_id)?.rank_id ?? 0);
        int at = rewards?.FindIndex(reward => reward.reward_id == pushed.reward_id) ?? -1;
        if (at >= 0) rewards![at] = pushed;
        // A goal that no player had reached before isn't listed yet. Ask the server for the whole list, which is in order.
        else if (rank_object.Get(pushed.reward_id) is { } goal) Net.SendRankRewardInfo(goal.rank_id);
        EventName.RankRewardDataChange.Raise();
    }

    public void UpdateServerMirrorRoleData(NetMirrorRoleInfo info)
    {
        mirrorRoleInfo = info;
        EventName.UpdateMirrorRoleData.Raise();
    }
}
