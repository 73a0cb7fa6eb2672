using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Where the player's cats stand in the arena, when he attacks and when others do.</summary>
public sealed class ArenaLineupPanel : BasePannel
{
    List<LineupCellItem> cells = [];

    static List<int> LineUp => State.fightCatIds;

    protected override void OnCreated()
    {
        cells = FindGo("cellList").ShowCells<LineupCellItem, int>(Enumerable.Range(0, HeroPositionRule.Places), (_, _) => { });
        Press("btnClose", OnClose);
        Press("btnReset", Place);
        Press("btnSave", OnSave);
    }

    public override void OnEnable()
    {
        Arena.TakeLineUp();
        FindGo("teamList").ShowHeroes(LineUp);
        SetText("FireBG/text", ((long)NumberExtensions.Round(Town.firecurrentTotalNum)).ToFormattedString());
        Place();
    }

    /// <summary>Everybody stands where he was kept last.</summary>
    void Place()
    {
        foreach (var (place, cell) in cells.Index()) cell.UpdateUI(Arena.HeroCellPosDictionary.FirstOrDefault(hero => hero.Value == place).Key);
    }

    void OnSave()
    {
        Arena.HeroCellPosDictionary = cells.Index().Where(cell => cell.Item.HeroId != 0).ToDictionary(cell => cell.Item.HeroId, cell => cell.Index);
        PvpManager.instance.pvpNet.SendArenaSetFightQueue([.. LineUp.Where(hero => hero != 0).Select(hero => Arena.HeroCellPosDictionary[hero])]);
    }
}
