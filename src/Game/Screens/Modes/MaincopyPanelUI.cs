using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The way into all side modes, and how much of each is left today.</summary>
public sealed class MaincopyPanelUI : BasePannel
{
    protected override void OnCreated()
    {
        Hear([EventName.ReshCopyData, EventName.SetAddTicks, EventName.isTimeFinshResh, EventName.ReshCampaignPanel, EventName.TempleRefreshTickets,
            EventName.ExpeditionCatFood, EventName.ExpeditionUpdateCatfood, EventName.ArenaTicketsChange, EventName.FunctionOpen], Refresh);
    }

    public override void OnEnable()
    {
        Find<PlayerInfoItem>("heroTopEdit").UpdateUI();
        Refresh();
    }

    public override void SwitchLanguages() => Refresh();

    void Refresh()
    {
        TowerData.Instance.CalRedPointCamp();
        FindGo("modes").ShowCells<CampaignCell, campaign_ui>(campaign_ui.All.OrderBy(row => row.sort), (cell, row) => cell.UpdateCell(row));
    }
}
