using Starstack.Tables;

namespace Starstack.Game;

/// <summary>More tries of a daily copy or of the tower. It opens with the mode's row of <see cref="campaign_ui"/>.</summary>
public sealed class BuyPanel : TicketBuyPanel
{
    campaign_ui selectCampaignUI = null!;

    protected override int Mode => selectCampaignUI.function_id;
    protected override bool NamesWhatIsUsedUp => true;

    public override void OnInitData(object? datas) => selectCampaignUI = (campaign_ui)datas!;
}
