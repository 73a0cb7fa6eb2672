using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Calls the cats of a mission back at once, with their reward. Its data is the mission.</summary>
public sealed class ImmediatelyFinshBountyTask : BountyOffer
{
    const int Title = 1560, BackAtOnce = 7465;

    MissionObj mission = new();

    itemInfo Price => new(Goods.Diamonds, Bounties.PriceOfEnding(TownDataManger.SecondsLeft(mission), PriceOf(Bounties.HourPrice).num));

    protected override void OnCreated()
    {
        base.OnCreated();
        Every(1, UpdateUI);
    }

    public override void OnInitData(object? datas) => mission = (MissionObj)datas!;

    protected override void UpdateUI()
    {
        // The cats may have returned meanwhile, or their reward was taken.
        if (TownDataManger.StateOf(mission) != BountyType.BountyIng) OnClose();
        titleText.Text = Text(Title);
        desText.Text = Text(BackAtOnce, Price.num);
        adButtonText.Text = AdvertButton.Word;
        adNumText.Text = costNumText.Text = "";
        ShowPrice(costButtonText, Price);
    }

    public override void OnAd() => WatchAndAsk(() => Finish(BuyWith.Advert));

    public override void OnCost()
    {
        if (CanBuy(1, Price)) Ask(() => Finish(BuyWith.Diamonds));
    }

    void Finish(int paidWith) => Net.SendTownBountyFinishMissione(paidWith, mission.index);
}
