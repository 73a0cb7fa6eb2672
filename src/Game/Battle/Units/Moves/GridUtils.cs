using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Looks around a cell of the board that is played on, for who needs a next step and no whole way.</summary>
public static class GridUtils
{
    /// <summary>Left, right, down, up.</summary>
    static readonly (int Row, int Column)[] Sides = [(0, -1), (0, 1), (1, 0), (-1, 0)];

    /// <summary>The cells beside one in which nothing stands.</summary>
    public static IEnumerable<Cell> FindNearAllNode(Cell cell) =>
        Sides.Select(side => new Cell(cell.Row + side.Row, cell.Column + side.Column)).Where(near => MapManager.Map.GetTileValue(near) == MapData.Free);

    /// <summary>The one of them that is nearest to a target; nothing when all are taken.</summary>
    public static Cell? FindNearNode(Cell cell, Cell target) => FindNearAllNode(cell).Select(near => (Cell?)near).MinBy(near => CountDistance(near!.Value, target));

    /// <summary>How many steps two cells are apart, none of them slanting.</summary>
    public static int CountDistance(Cell a, Cell b) => Math.Abs(a.Row - b.Row) + Math.Abs(a.Column - b.Column);
}
