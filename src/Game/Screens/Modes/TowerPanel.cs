using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The tower around the next floor to win. After a victory it moves down: the player has climbed.</summary>
public sealed class TowerPanel : BasePannel
{
    /// <summary>Floors shown below and above the last one won, and how many at least: near the roof there are more below.</summary>
    const int Below = 3, Above = 6, Fewest = 6;

    /// <summary>The height of a floor and of the screen, and where on the screen the next floor rests.</summary>
    const float FloorHeight = 324, ScreenHeight = 1920, Rest = 998;

    /// <summary>
    /// How far below the next floor a climb begins, and how far it goes in a second; the first one is longer and quicker.
    /// </summary>
    const float Lower = 500, Climb = 1200, FirstClimb = 2000;

    SceneObject content = null!;

    /// <summary>The highest floor won when the tower was last shown.</summary>
    int? seen;

    static TowerData Tower => TowerData.Instance;

    protected override void OnCreated()
    {
        content = FindGo("tower/Viewport/Content");
        Press("closeBtn", OnClose);
        Press("ticket", () => TicketOffer.Ask(Openings.Tower));
        Press("changeDeque", () => GameUIManager.Open(UIModule.TowerUpStartPanel));
        Press("chanlleng", Challenge);
        Press("BoxOne", () => GameUIManager.Open(UIModule.TowerBoxPanel));
        Hear([EventName.isTimeFinshResh, EventName.SetAddTicks, EventName.ReshCampaignPanel], ShowTickets);
        // After a lost connection, the last victory may be recorded only now.
        Hear(EventName.isTimeFinshResh, () =>
        {
            if (seen != Tower.TowerMainData.pass_highest_layer_id) ShowFloors();
        });
    }

    public override void OnEnable()
    {
        Tower.CalRedPointCamp();
        Find<PlayerInfoItem>("heroTopEdit").UpdateUI();
        ShowTickets();
        ShowFloors();
    }

    public override void SwitchLanguages() => ShowTickets();

    /// <summary>Forgets the floor shown last: another player may have signed in, who hasn't seen their climb yet.</summary>
    public override void ClearData() => seen = null;

    void ShowTickets() =>
        SetText("ticket/text", TicketOffer.LeftOf(Tower.TowerMainData.left_tickets, gameplay_manage.Get(Openings.Tower)!.ticket_limit));

    void ShowFloors()
    {
        int won = Tower.TowerMainData.pass_highest_layer_id, floors = tower.All.Count, centre = Math.Max(1, won);
        int highest = Math.Min(floors, centre + Above), lowest = Math.Max(1, Math.Min(centre - Below, highest - Fewest + 1));
        // There is as much sky above the roof, and as much meadow below the door, as the screen shows.
        float sky = highest == floors ? Rest : 0, meadow = lowest == 1 ? ScreenHeight - Rest - FloorHeight : 0;
        float Top(int floor) => sky + (highest - floor) * FloorHeight;

        content.Box.Height = Top(lowest) + FloorHeight + meadow;
        FindGo("tower/Viewport/Content/floors").ShowCells<TowerCell, tower>(
            Enumerable.Range(lowest, highest - lowest + 1).Reverse().Select(id => tower.Get(id)!), (cell, floor) =>
            {
                cell.UpdataTowerrCellUI(floor, Challenge);
                cell.Object.Box.Anchored = new(0, -Top(floor.id));
            });
        Place("roof", sky > 0, Top(floors));
        Place("ground", meadow > 0, Top(0));

        float rest = Top(Tower.currentIndexTower) - Rest;
        content.KillTweens();
        bool isFirst = seen == null, climbs = won != seen && won > 0;
        seen = won;
        float lowestView = content.Box.Height - ScreenHeight,
            start = !climbs ? rest
                : isFirst ? lowestView
                : Math.Min(lowestView, rest + Lower);
        content.Box.Anchored = content.Box.Anchored with { Y = start };
        var scroll = Find<ScrollArea>("tower");
        scroll.Velocity = default;
        scroll.Enabled = !climbs;
        if (climbs)
            content.AnchorToY(rest, (start - rest) / (isFirst ? FirstClimb : Climb)).Ease(Ease.Linear).OnDone(() => scroll.Enabled = true);
    }

    void Place(string part, bool shown, float top)
    {
        var node = FindGo("tower/Viewport/Content/" + part);
        node.Active = shown;
        node.Box.Anchored = new(0, -top);
    }

    /// <summary>Opens the next floor. Players who haven't handed out any of its stars are asked to do so first.</summary>
    void Challenge()
    {
        var floor = Tower.Floor;
        if (Tower.StarsLeft > 0 && Tower.StarsLeft == floor.star_number) GameUIManager.Open(UIModule.TowerUpStartPanel);
        else GameUIManager.Open(UIModule.TowerChalleng, floor);
    }
}
