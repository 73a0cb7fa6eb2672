using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Looks around a cell of the board, for callers that need a next step and not a whole way.</summary>
public static class GridUtils
{
    /// <summary>Left, right, down, up.</summary>
    static readonly (int Row, int Column)[] Sides = [(0, -1), (0, 1), (1, 0), (-1, 0)];

    /// <summary>The free cells next to a cell.</summary>
    public static IEnumerable<Cell> FindNearAllNode(Cell cell) =>
        Sides.Select(side => new Cell(cell.Row + side.Row, cell.Column + side.Column))
            .Where(near => MapManager.Map.GetTileValue(near) == MapData.Free);

    /// <summary>The one of them that is nearest to a target; null when all are taken.</summary>
    public static Cell? FindNearNode(Cell cell, Cell target) =>
        FindNearAllNode(cell).Select(near => (Cell?)near).MinBy(near => CountDistance(near!.Value, target));

    /// <summary>How many steps two cells are apart, without diagonal ones.</summary>
    public static int CountDistance(Cell a, Cell b) => Math.Abs(a.Row - b.Row) + Math.Abs(a.Column - b.Column);
}
