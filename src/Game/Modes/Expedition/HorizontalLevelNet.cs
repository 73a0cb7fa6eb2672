using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>The expedition's side of the protocol.</summary>
public sealed class HorizontalLevelNet
{
    public void AddEvent()
    {
        On<S2cExpeditionGetInfo>(Protocol.Expedition.GetExpeditionGetInfo(), info => Walk.SetInfo(info));
        To<ExpeditionBuyCatfood>(Protocol.Expedition.GetExpeditionBuyCatfood(), OnBuyCatfood);
        On<S2cExpeditionRefreshCatfood>(Protocol.Expedition.GetExpeditionRefreshCatfood(), info =>
            SetCatfood(info.catfood, EventName.ExpeditionRefreshCatfood));
        To<ExpeditionStar>(Protocol.Expedition.GetExpeditionStart(), asked => Walk.OnStarted(asked.hero_queue_id));
        To<ExpeditionLvupHero>(Protocol.Expedition.GetexpeditionLvupHero(), asked => Walk.OnStarRaised(asked.hero_id));
        To<ExpeditionMoveHero>(Protocol.Expedition.GetExpeditionMoveHero(), asked => Walk.OnMoved(asked.old_position, asked.new_position));
        On(Protocol.Expedition.GetExpeditionReady(), () => EventName.ExpeditionReady.Raise());
        On<S2cExpeditionExplore>(Protocol.Expedition.GetExpeditionExplore(), info =>
        {
            Walk.event_id = info.event_id;
            EventName.ExpeditionExplore.Raise();
        });
        To<ExpeditionHandleEvent, S2cExpeditionHandleEvent>(Protocol.Expedition.GetExpeditionHandleEvent(), (asked, info) =>
            Walk.OnHandled(asked, info));
        On<S2cExpeditionSettlement>(Protocol.Expedition.GetExpeditionSettlement(), info =>
        {
            EventName.ExpeditionSettlement.Raise(GameHelp.GetServerRewardItemInfos(info.total_reward_item_list));
            Walk.all_reward_item_dic.Clear();
        });
        On<S2cExpeditionLvup>(Protocol.Expedition.GetExpeditionLvup(), info =>
        {
            (Walk.lv, Walk.exp) = (info.new_lv, info.new_exp);
            EventName.ExpeditionLvup.Raise();
        });
        On(Protocol.Expedition.GetExpeditionGiveup(), () => Walk.OnGivenUp());
        On<BackpackDecomposition_item>(Protocol.Expedition.GetExpeditionCollectProgressChest(), info =>
            EventName.ExpeditionCollectProgressChest.Raise(GameHelp.GetServerRewardItemInfos(info.item_list)));
        On<S2cExpeditionUpdateExp>(Protocol.Expedition.GetExpeditionUpdateExp(), info =>
        {
            Walk.exp = info.exp;
            if (expedition.Get(Walk.lv) is { } row && info.exp >= row.need_exp) Net.SnedExpeditionLvup();
            EventName.ExpeditionUpdateExp.Raise();
        });
        On<S2cExpeditionUpdateState>(Protocol.Expedition.GetExpeditionUpdateState(), info => Walk.OnStateChanged(info.state));
        On<S2cExpeditionUpdateCatfood>(Protocol.Expedition.GetExpeditionUpdateCatfood(), info =>
            SetCatfood(info.catfood, EventName.ExpeditionUpdateCatfood));
        On<s2c_expedition_update_explore_acc_value>(Protocol.Expedition.GetExpeditionUpdateExploreAccValue(), info =>
        {
            Walk.explore_acc_value = info.explore_acc_value;
            EventName.ExpeditionUpdateExploreAccValue.Raise();
        });
    }

    public void SnedExpeditionGetInfo() => Net.SnedExpeditionGetInfo();

    static void SetCatfood(int count, Event changed)
    {
        // The wait for new food begins when a full bowl is eaten from.
        if (Walk.catfood >= Walk.catfood_max && count < Walk.catfood_max) Walk.SetNextRestoreCatfoodTimestamp();
        Walk.catfood = count;
        changed.Raise();
    }

    static void OnBuyCatfood(ExpeditionBuyCatfood asked)
    {
        if (asked.buy_type == BuyWith.Diamonds) Walk.left_diamond_buy_times--;
        else Walk.left_ad_buy_times--;
        EventName.ExpeditionCatFood.Raise();
        playerModel.ShowMoreTries(Openings.Expedition);
    }
}
