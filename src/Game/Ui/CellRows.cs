using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Fills lines and grids of cells in one call. The node holds at least one cell, which is copied as often as needed; cells
/// left over are hidden.
/// </summary>
public static class CellRows
{
    public static List<ItemCell> ShowItems(this SceneObject row, IEnumerable<itemInfo> items) =>
        row.ShowCells<ItemCell, itemInfo>(items, (cell, item) => cell.Show(item.id, item.num));

    /// <summary>The player's heroes by their ids; 0 is an empty cell.</summary>
    public static List<HeroCell> ShowHeroes(this SceneObject row, IEnumerable<int> heroes) =>
        row.ShowCells<HeroCell, int>(heroes, (cell, hero) => cell.Show(hero));

    /// <summary>Cells of any class, each of which <paramref name="show"/> fills with its entry. Returns those that show.</summary>
    public static List<TCell> ShowCells<TCell, T>(this SceneObject row, IEnumerable<T> entries, Action<TCell, T> show)
        where TCell : Component
    {
        List<TCell> cells = [.. row.Children.Select(child => child.Get<TCell>()).OfType<TCell>()], shown = [];
        foreach (var entry in entries)
        {
            if (shown.Count == cells.Count) cells.Add(cells[0].Object.Copy(row).Get<TCell>()!);
            var cell = cells[shown.Count];
            cell.Object.Active = true;
            show(cell, entry);
            shown.Add(cell);
        }
        foreach (var cell in cells.Skip(shown.Count)) cell.Object.Active = false;
        return shown;
    }
}
