using Starstack.Tables;

namespace Starstack.Game;

/// <summary>More tries of a daily copy or of the tower; opens with their row on the campaign screen.</summary>
public sealed class BuyPanel : TicketBuyPanel
{
    int mode;

    protected override int Mode => mode;

    public override void OnInitData(object? datas) => mode = ((campaign_ui)datas!).function_id;
}
