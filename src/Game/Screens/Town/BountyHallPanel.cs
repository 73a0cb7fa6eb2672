using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The notice board: missions to send cats on, who is away, and who is back.</summary>
public sealed class BountyHallPanel : BasePannel
{
    const int NewOnes = 4114, Level = 3021;

    static TownBountyGetInfo Board => Town.townBountyGetInfo;

    protected override void OnCreated()
    {
        Press(["cover", "root/closeBtn"], OnClose);
        Press("root/reshBtn", () => GameUIManager.Open(UIModule.ReshBountyTaskPanel));
        ShowNotes(Find<Purse>("purse"), ofBothKinds: false);
        Hear(EventName.UpdataBountyHero, UpdataTaskCell);
        Every(1, Tick);
    }

    /// <summary>Makes a purse show the notes that missions cost, and offer more.</summary>
    /// <param name="ofBothKinds">Whether to offer more only while both adverts and diamonds can still buy some.</param>
    public static void ShowNotes(Purse purse, bool ofBothKinds)
    {
        purse.goods = [Goods.Gold, Goods.Diamonds, Bounties.Paper];
        purse.More = id =>
        {
            if (id == Bounties.Paper) Town.ShowBuyTick(ofBothKinds);
            else Purse.GetMore(id);
        };
    }

    public override void OnEnable()
    {
        SetText("root/level/text", LangageContent.Named(Level, Town.GetOneBuildObjData(TownBuildings.CastleId)?.lv ?? 1));
        Tick();
    }

    void Tick()
    {
        long left = Board.next_refresh_timestamp - GameHelp.GetCurrentTimeStamp();
        Say("root/reshTime", NewOnes, GameHelp.FormatSecondsToHMSRounded(left));
        UpdataTaskCell();
        if (left > 0 || Board.next_refresh_timestamp == 0 || HasPanelAbove()) return;
        Board.next_refresh_timestamp = 0;
        TownDataManger.SendGetTownBounty();
    }

    void UpdataTaskCell() =>
        FindGo("root/list/Viewport/Content")
            .ShowCells<TaskCell, MissionObj>(Board.mission_obj_list, (row, mission) => row.UptateUI(mission));
}
