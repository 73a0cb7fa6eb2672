using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Lays a drawn area on the board.</summary>
public static class AttackArea
{
    /// <summary>
    /// Which way the unit looks in the drawing. A straight area never turns; with any other value, an area covers nothing.
    /// </summary>
    enum Drawn { Straight = 0, Up = 2, Right = 3 }

    /// <summary>
    /// The tiles of an area around a unit that looks in a direction, in the order of the drawing. Some may lie outside
    /// the board.
    /// </summary>
    public static IEnumerable<Cell> Cover(this AttackStyle style, Cell unit, AttackDir looks) =>
        from offset in style.Offsets
        let way = Turn(offset, (Drawn)style.dir, looks)
        where way != null
        select new Cell(unit.Row + way.Value.y, unit.Column + way.Value.x);

    /// <summary>The direction in which a unit looks if the area around it lies as drawn.</summary>
    public static AttackDir LooksAsDrawn(this AttackStyle style) => (Drawn)style.dir == Drawn.Right ? AttackDir.Right : AttackDir.Up;

    /// <summary>
    /// The way from the unit to a cell, turned with the unit. The offset given leads the opposite way, from the cell to the
    /// unit. Turned sideways, an area comes out mirrored; the drawings rely on that.
    /// </summary>
    static GridOffset? Turn(GridOffset cell, Drawn drawn, AttackDir looks) => (drawn, looks) switch
    {
        (Drawn.Straight, _) or (Drawn.Up, AttackDir.None or AttackDir.Up) or (Drawn.Right, AttackDir.Right) => new(-cell.x, -cell.y),
        (Drawn.Up, AttackDir.Down) or (Drawn.Right, AttackDir.None or AttackDir.Left) => new(cell.x, cell.y),
        (Drawn.Up, AttackDir.Left) or (Drawn.Right, AttackDir.Down) => new(-cell.y, -cell.x),
        (Drawn.Up, AttackDir.Right) or (Drawn.Right, AttackDir.Up) => new(cell.y, cell.x),
        _ => null,
    };
}
