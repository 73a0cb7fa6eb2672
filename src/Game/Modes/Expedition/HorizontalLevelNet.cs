using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>The expedition's side of the protocol.</summary>
public sealed class HorizontalLevelNet
{
    static LevelExpeditionParam Run => LevelExpeditionManage.instance.param;

    public void AddEvent()
    {
        On<S2cExpeditionGetInfo>(Protocol.Expedition.GetExpeditionGetInfo(), info => Run.SetInfo(info));
        To<ExpeditionBuyCatfood>(Protocol.Expedition.GetExpeditionBuyCatfood(), OnBuyCatfood);
        On<S2cExpeditionRefreshCatfood>(Protocol.Expedition.GetExpeditionRefreshCatfood(), info => SetCatfood(info.catfood, EventName.ExpeditionRefreshCatfood));
        To<ExpeditionStar>(Protocol.Expedition.GetExpeditionStart(), asked => Run.OnStarted(asked.hero_queue_id));
        To<ExpeditionLvupHero>(Protocol.Expedition.GetexpeditionLvupHero(), asked => Run.OnStarRaised(asked.hero_id));
        To<ExpeditionMoveHero>(Protocol.Expedition.GetExpeditionMoveHero(), asked => Run.OnMoved(asked.old_position, asked.new_position));
        On(Protocol.Expedition.GetExpeditionReady(), () => EventName.ExpeditionReady.Raise());
        On<S2cExpeditionExplore>(Protocol.Expedition.GetExpeditionExplore(), info =>
        {
            Run.event_id = info.event_id;
            EventName.ExpeditionExplore.Raise();
        });
        To<ExpeditionHandleEvent, S2cExpeditionHandleEvent>(Protocol.Expedition.GetExpeditionHandleEvent(), (asked, info) => Run.OnHandled(asked, info));
        On<S2cExpeditionSettlement>(Protocol.Expedition.GetExpeditionSettlement(), info =>
        {
            EventName.ExpeditionSettlement.Raise(GameHelp.GetServerRewardItemInfos(info.total_reward_item_list));
            Run.all_reward_item_dic.Clear();
        });
        On<S2cExpeditionLvup>(Protocol.Expedition.GetExpeditionLvup(), info =>
        {
            (Run.lv, Run.exp) = (info.new_lv, info.new_exp);
            EventName.ExpeditionLvup.Raise();
        });
        On(Protocol.Expedition.GetExpeditionGiveup(), () => Run.OnGivenUp());
        On<BackpackDecomposition_item>(Protocol.Expedition.GetExpeditionCollectProgressChest(), info =>
            EventName.ExpeditionCollectProgressChest.Raise(GameHelp.GetServerRewardItemInfos(info.item_list)));
        On<S2cExpeditionUpdateExp>(Protocol.Expedition.GetExpeditionUpdateExp(), info =>
        {
            Run.exp = info.exp;
            if (expedition.Get(Run.lv) is { } row && info.exp >= row.need_exp) Net.SnedExpeditionLvup();
            EventName.ExpeditionUpdateExp.Raise();
        });
        On<S2cExpeditionUpdateState>(Protocol.Expedition.GetExpeditionUpdateState(), info => Run.OnStateChanged(info.state));
        On<S2cExpeditionUpdateCatfood>(Protocol.Expedition.GetExpeditionUpdateCatfood(), info => SetCatfood(info.catfood, EventName.ExpeditionUpdateCatfood));
        On<s2c_expedition_update_explore_acc_value>(Protocol.Expedition.GetExpeditionUpdateExploreAccValue(), info =>
        {
            Run.explore_acc_value = info.explore_acc_value;
            EventName.ExpeditionUpdateExploreAccValue.Raise();
        });
    }

    public void SnedExpeditionGetInfo() => Net.SnedExpeditionGetInfo();

    static void SetCatfood(int count, Event changed)
    {
        // The first period begins when a full bowl is eaten from.
        if (Run.catfood >= Run.catfood_max && count < Run.catfood_max) Run.SetNextRestoreCatfoodTimestamp();
        Run.catfood = count;
        changed.Raise();
    }

    static void OnBuyCatfood(ExpeditionBuyCatfood asked)
    {
        if (asked.buy_type == BuyWith.Diamonds) Run.left_diamond_buy_times--;
        else Run.left_ad_buy_times--;
        EventName.ExpeditionCatFood.Raise();
        EventName.ReshCampaignPanel.Raise();
        if (gameplay_manage.Get(Openings.Expedition) is { } rules) GameHelp.OpenRewardPanel([new itemInfo(rules.ticket, rules.buy_number)], UILayerConfig.UINoticeLayer);
    }
}
