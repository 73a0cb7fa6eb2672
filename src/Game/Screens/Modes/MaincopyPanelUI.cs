using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The entrances to all side modes, with the tries left today.</summary>
public sealed class MaincopyPanelUI : BasePannel
{
    protected override void OnCreated()
    {
        Hear([EventName.ReshCopyData, EventName.SetAddTicks, EventName.isTimeFinshResh, EventName.ReshCampaignPanel,
            EventName.TempleRefreshTickets, EventName.ExpeditionCatFood, EventName.ExpeditionUpdateCatfood,
            EventName.ArenaTicketsChange, EventName.FunctionOpen], Refresh);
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
