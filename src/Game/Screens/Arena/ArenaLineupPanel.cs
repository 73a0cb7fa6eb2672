using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Where the player's cats stand in matches on the board. Skipped matches and others' attacks don't depend on it.</summary>
public sealed class ArenaLineupPanel : BasePannel
{
    const int LineUpTitle = 7461, NotSaved = 7737, Save = 7726, DontSave = 7740;

    List<LineupCellItem> cells = [];

    static List<int> LineUp => State.fightCatIds;

    /// <summary>The hero last saved on a place; 0 for none.</summary>
    static int Kept(int place) => Arena.HeroCellPosDictionary.FirstOrDefault(hero => hero.Value == place).Key;

    protected override void OnCreated()
    {
        cells = FindGo("cellList").ShowCells<LineupCellItem, int>(Enumerable.Range(0, HeroPositionRule.Places), (_, _) => { });
        Press("btnClose", Leave);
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

    /// <summary>Puts all heroes where they were last saved.</summary>
    void Place()
    {
        foreach (var (place, cell) in cells.Index()) cell.UpdateUI(Kept(place));
    }

    /// <summary>Asks before leaving if changes aren't saved.</summary>
    void Leave()
    {
        if (cells.Index().All(cell => cell.Item.HeroId == Kept(cell.Index))) OnClose();
        else GameUIManager.Open(UIModule.CommonTipBoxPanel,
            new CommonTipBoxData(Text(LineUpTitle), Text(NotSaved), Text(Save), Text(DontSave), () =>
            {
                GameUIManager.Close(UIModule.CommonTipBoxPanel);
                OnSave();
                OnClose();
            }, OnClose));
    }

    void OnSave()
    {
        Arena.HeroCellPosDictionary = cells.Index().Where(cell => cell.Item.HeroId != 0)
            .ToDictionary(cell => cell.Item.HeroId, cell => cell.Index);
        PvpManager.instance.pvpNet.SendArenaSetFightQueue([.. LineUp.Where(hero => hero != 0)
            .Select(hero => Arena.HeroCellPosDictionary[hero])]);
    }
}
