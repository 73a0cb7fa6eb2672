using Starstack.Tables;

namespace Starstack.Game;

/// <summary>More tries of a daily copy or of the tower; opens with their row on the page of side modes.</summary>
public sealed class BuyPanel : TicketBuyPanel
{
    campaign_ui selectCampaignUI = null!;

    protected override int Mode => selectCampaignUI.function_id;
    protected override bool NamesWhatIsUsedUp => true;

    public override void OnInitData(object? datas) => selectCampaignUI = (campaign_ui)datas!;
}
