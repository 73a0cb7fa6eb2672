using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How often the player has restocked a shop.</summary>
public sealed class ShopRefreshTime
{
    public int AdRefreshTime, PaidRefreshTime;
}

/// <summary>Incoming items, shops and summons.</summary>
public sealed partial class playerModel
{
    const int FreshGoods = 4116;

    /// <summary>The shop fetched last.</summary>
    public ShopInfo shopData { get; private set; } = new();

    /// <summary>When that shop has more to buy: other goods, or new limits.</summary>
    public long ShopChangesAt { get; private set; }

    public ShopBaseInfo shopBaseData { get; private set; } = new();
    public Dictionary<int, RecruitInfo> lotteryDatas { get; private set; } = [];

    /// <summary>What the last draw has brought, until the player has seen it.</summary>
    public DrawResult? unseenDraw;

    /// <summary>
    /// Shows the player what they have gained, and updates what depends on items gained or spent. BagManger keeps the counts.
    /// </summary>
    public void UpdateItemChangeInfo(ChangeNetBaseInfo info)
    {
        var items = info.change_item_list;
        // What was paid is pushed the same way, with counts below 0.
        var gains = items.FindAll(item => item.num > 0);
        if (gains.Count > 0 && SourceType.PopUp.Contains(info.source)) GameHelp.OpenRewardPanel(gains);
        else if (info.source == SourceType.SevenDayLoginAcquired) ShowSevenDayReward(items);
        if (info.source == SourceType.TowerChestAcquired) EventName.isTimeFinshResh.Raise();
        foreach (var item in items)
            if (item.id == Goods.BlessingPoints) AddBlessCount(item.num);
        if (items is [{ num: > 0 }, ..]) GameHelp.AllCatRedPointCal();
        EventName.PropItemChange.Raise();
    }

    static void ShowSevenDayReward(List<itemInfo> items)
    {
        var heroes = items.FindAll(gift => cat.All.Any(row => row.id == gift.id || row.soul_item == gift.id));
        if (heroes.Count == 0)
        {
            GameHelp.OpenRewardPanel(items);
            return;
        }
        GameHelp.OpenCallCatShow(UILayerConfig.UITipsLayer, heroes, isShowRewardPanel: true, items);
    }

    // Shops
    public void GetShopChangeInfo(ShopChangeInfo info)
    {
        shopData = info.shop_obj;
        ShopChangesAt = GameHelp.GetCurrentTimeStamp() + shopData.left_refresh_time;
        EventName.RefreshShopGoodsEvent.Raise();
    }

    public void UpdateShopChangeInfo(ShopChangeInfo info)
    {
        GetShopChangeInfo(info);
        GameHelp.ShowTip(FreshGoods);
    }

    public void GetShopBaseInfo(ShopBaseInfo info)
    {
        shopBaseData = info;
        EventName.RefreshShopBaseData.Raise();
        RedDotManager.instance.Set(RedConfig.ShopRedPath, !info.daily_reward_collected);
    }

    public void UpdateShopBaseInfo(bool collected) => shopBaseData.daily_reward_collected = collected;

    readonly Dictionary<int, ShopRefreshTime> shopRefreshTimes = [];

    /// <summary>Counts how often a shop was restocked since the program started: by watching adverts, and in other ways.</summary>
    public void AddShopTimeData(int shopId, int adverts, int paid)
    {
        if (!shopRefreshTimes.TryGetValue(shopId, out var times)) shopRefreshTimes[shopId] = times = new();
        times.AdRefreshTime += adverts;
        times.PaidRefreshTime += paid;
    }

    public ShopRefreshTime? GetShopTimeData(int shopId) => shopRefreshTimes.GetValueOrDefault(shopId);

    public ShopGoodsInfo GetShopGoodsData(int goodsId) =>
        shopData.goods_obj_list.Find(goods => goods.goods_id == goodsId) ?? new ShopGoodsInfo();

    public void UpdateShopGoodsData(int goodsId, int count) => GetShopGoodsData(goodsId).left_buy_times -= count;

    // Summons
    public void GetRecruitInfo(RecruitGetInfo info)
    {
        // A door that the server lists twice must not break the sign-in.
        lotteryDatas = info.type_obj_list.GroupBy(type => type.recruit_type).ToDictionary(same => same.Key, same => same.Last());
        EventName.CallLimitRefresh.Raise();
    }

    /// <summary>A door's state. Until the server sends it, that of an unused door.</summary>
    public RecruitInfo GetRecruit(int type) => lotteryDatas.GetValueOrDefault(type) ?? new RecruitInfo();

    public void AddFreeLotteryTime(int type, int n) => GetRecruit(type).left_free_times += n;
    public void AddAdFreeLotteryTime(int type, int n) => GetRecruit(type).left_ad_free_times += n;
    public void AddRecruitLimitTime(int type, int n) => GetRecruit(type).daily_draw_times += n;
    public void AddRecruitAccDrawTimes(int type, int n) => GetRecruit(type).acc_draw_times += n;

    public void AddWishItem(int type, int rewardId) => ChangeWishes(type, wishes => wishes.Add(rewardId));

    public void RemoveWishItem(int type, int rewardId) => ChangeWishes(type, wishes => wishes.Remove(rewardId));

    void ChangeWishes(int type, Action<List<int>> change)
    {
        if (!lotteryDatas.TryGetValue(type, out var info)) return;
        change(info.wish_reward_id_list);
        Net.SendRecruitSetWish(type, info.wish_reward_id_list);
    }

    public List<int> GetWishItem(int type) => GetRecruit(type).wish_reward_id_list;
}
