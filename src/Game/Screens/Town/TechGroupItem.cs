using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A layer of the tree of sciences, and the lines to the next.</summary>
public sealed class TechGroupItem : ScreenPart
{
    public void UpdateUI(int group, int layer, int selected, Action<int> select)
    {
        var (here, next) = (GameHelp.GetUpgradeData(group, layer) ?? [], GameHelp.GetUpgradeData(group, layer + 1) ?? []);
        FindGo("techs").ShowCells<TechItem, town_institute_science>(here, (cell, row) =>
        {
            cell.Object.Box.Width = Object.Box.Width / here.Count;
            cell.UpdateUI(row, row.id == selected);
            cell.Chosen = () => select(row.id);
        });
        Find<TechLineItem>("lines").SetLine(here.Count, next.Count, branch =>
            here.Count > 1 ? LevelOf(next[0]) > 0 && LevelOf(here[branch]) > 0 : LevelOf(next[branch]) > 0);
    }

    static int LevelOf(town_institute_science row) => Player.TechLevel(row.id);
}
