using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What another fight of a kind costs: stamina in the campaign, a ticket everywhere else.</summary>
/// <param name="CanBuy">Today allows to buy more of it, on a screen that opens with something.</param>
/// <param name="Copy">The kind of daily copy.</param>
public sealed record LevelFare(int Item, int Price, bool CanBuy, ScreenName Shop, campaign_ui? Goods = null, int Copy = 0)
{
    const int TowerTicket = 22121, FirstCopyTicket = 22122, TrialTicket = 22125, FirstCopyShop = 100, TowerShop = 105, NotEnough = 1011, Tries = 2047;

    public int Left => GameHelp.GetPropNum(Item);

    /// <summary>What the player would pay to fight at the level in play once more, or at the one behind it.</summary>
    public static LevelFare Of(LevelParam level)
    {
        var (stamina, tower, trials) = (StaminaSystem.Instance, TowerData.Instance.TowerMainData, PlayerManager.instance.SelfPlayer.templeTrialsInfo);
        switch (level.levelType)
        {
            case LevelType.tower:
                return new(TowerTicket, 1, tower.left_ad_buy_times + tower.left_diamond_buy_times > 0, UIModule.BuyPanel, campaign_ui.Get(TowerShop));
            case LevelType.temple:
                return new(TrialTicket, 1, trials.left_ad_buy_times + trials.left_diamond_buy_times > 0, UIModule.TempleBuyPannel);
            case LevelType.dailyCopy:
                int kind = daily_copy.Get(level.curLevelId)?.type ?? 0;
                var tries = GameGlobalVar.instance.addChallenge.GetValueOrDefault(kind);
                return new(FirstCopyTicket + kind, 1, tries?.daily_advertisement_times + tries?.daily_buy_times > 0, UIModule.BuyPanel, campaign_ui.Get(FirstCopyShop + kind), kind);
            default:
                var cost = Tables.level.Get(level.curLevelId)?.stamina_cost;
                return new(cost.At(0), cost.At(1), stamina.adEnergLimitCount + stamina.diamondEnergLimitCount > 0, UIModule.EnergUI);
        }
    }

    /// <summary>Whether the player has it. If not he is offered more, or told that today there is none.</summary>
    public bool IsThere()
    {
        if (Left >= Price) return true;
        if (!CanBuy) GameHelp.ShowTip(LangageContent.GetLangage(NotEnough).FormatWith(LangageContent.GetLangage(Tries)));
        else
        {
            GameUIManager.Open(Shop, Goods);
            if (Copy > 0) EventManager.Dispatch(EventName.CopyShopEvent, TowerData.Instance.campaignType = Copy);
        }
        return false;
    }
}
