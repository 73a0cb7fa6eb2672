using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>The chest that fills while the cats nap.</summary>
sealed class IdleChest : Feature
{
    public long since;
    public int quick, leftForDiamonds, leftForAdverts;

    int Period => Tables.Number(SundryRows.IdlePeriod);
    int Limit => Tables.Number(SundryRows.IdleLimit) + (int)Player.Get<Town>().ScienceBonus(Sciences.LongerIdle, 0).NumberValue;

    protected override void Begin() => since = Now;

    protected override void NewDay()
    {
        quick = Math.Max(quick, Allowances.QuickCollections);
        (leftForDiamonds, leftForAdverts) = (Allowances.QuickCollectionsForDiamonds, Allowances.QuickCollectionsForAdverts);
    }

    public override void PushState() => Player.Push(AfkGetInfoProtocol.proto_mod, AfkGetInfoProtocol.proto_Afk_getnfo, Info());

    /// <summary>What a nap of this many seconds brings at the player's current progress.</summary>
    public List<itemInfo> EarningsIn(long seconds) =>
        EarningsIn(seconds, Player.Get<Perks>().Value(PrivilegeCards.Month, PrivilegeCards.MoreIdle));

    List<itemInfo> EarningsIn(long seconds, float card) =>
        IdleRewards.Earned(Passed, seconds, Period, card, item => Player.Get<Town>().ScienceBonus(Sciences.MoreIdle, item).NumberValue);

    Tables.level? Passed => Tables.Get<Tables.level>(Player.Get<Campaign>().highest);

    [Handles(AfkGetInfoProtocol.proto_mod, AfkGetInfoProtocol.proto_Afk_getnfo)]
    AfkGetinfo Info() => new()
    {
        reward_list = Contents(), last_collected_reward_timestamp = (int)since,
        quick_times = quick, left_diamond_buy_times = leftForDiamonds, left_ad_buy_times = leftForAdverts,
    };

    [Handles(AfkGetInfoProtocol.proto_mod, AfkGetInfoProtocol.proto_Afk_collect_reward)]
    AfkReward Collect()
    {
        var reward = Contents();
        Refuse.Unless(reward.Count > 0, Refusal.AlreadyTaken);
        since = Now - (Now - since) % Period; // a period that has begun isn't lost
        return Take(reward, SourceType.IdleChest);
    }

    [Handles(AfkGetInfoProtocol.proto_mod, AfkGetInfoProtocol.proto_Afk_quick_collect_reward)]
    AfkReward QuickCollect()
    {
        Refuse.Unless(quick > 0, Refusal.UsedUp);
        var reward = EarningsIn(Tables.Number(SundryRows.IdleAtOnce));
        Refuse.Unless(reward.Count > 0, Refusal.Locked);
        quick--;
        PushQuickCollections();
        return Take(reward, SourceType.QuickCollection);
    }

    [Handles(AfkGetInfoProtocol.proto_mod, AfkGetInfoProtocol.proto_Afk_buy_quick_times)]
    void BuyQuick(AfkBuyQuickTimes ask)
    {
        PayForMore(ask.buy_type, ref leftForDiamonds, ref leftForAdverts,
            new(Goods.Diamonds, Tables.Goods(SundryRows.IdleAtOncePrice)[0].num), SourceType.QuickCollection);
        quick++;
        PushQuickCollections();
    }

    /// <summary>
    /// What is in the chest. The month card helps with all that gathers until it ends, even with what was there before it was
    /// bought.
    /// </summary>
    List<itemInfo> Contents()
    {
        since = CountFrom(since);
        var perks = Player.Get<Perks>();
        long passed = Now - since, longest = Limit + (int)perks.Value(PrivilegeCards.LongerIdle);
        long withCard = Math.Clamp(perks.EndOf(PrivilegeCards.Month) - since, 0, Math.Min(passed, longest)) / Period * Period;
        return Goods.Merged([.. EarningsIn(withCard, perks.Value(PrivilegeCards.MoreIdle)),
            .. EarningsIn(Math.Max(0, Math.Min(passed, Limit) - withCard), 0)]);
    }

    AfkReward Take(List<itemInfo> reward, int source)
    {
        Player.Give(reward, source);
        Player.Get<Tasks>().Count(TaskEvent.IdleChestsTaken);
        return new() { reward_list = reward };
    }

    void PushQuickCollections() =>
        Player.Push(AfkGetInfoProtocol.proto_mod, AfkGetInfoProtocol.proto_Afk_update_quick_times,
            new UpdateQuickTimes { quick_times = quick });
}
