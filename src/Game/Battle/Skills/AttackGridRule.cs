using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Free tiles next to a unit, or some steps away from it: where leaps, dashes and pulls end, and summoned monsters appear.
/// </summary>
public static class AttackGridRule
{
    // Around a unit, beginning on one side. Only downDir leaves out the unit's own row.
    static readonly (int Column, int Row)[]
        upDir = [(0, -1), (-1, -1), (1, -1), (-1, 0), (1, 0), (0, 1), (-1, 1), (1, 1)],
        downDir = [(0, 1), (-1, 1), (1, 1), (0, -1), (-1, -1), (1, -1)],
        rightDir = [(1, 0), (1, 1), (1, -1), (0, 1), (0, -1), (-1, 1), (-1, -1), (-1, 0)],
        leftDir = [(-1, 0), (-1, 1), (-1, -1), (0, 1), (0, -1), (1, 1), (1, -1), (1, 0)];

    /// <summary>The directions clockwise. For a unit that looks up: its front, right, back and left.</summary>
    static readonly AttackDir[] clockwise = [AttackDir.Up, AttackDir.Right, AttackDir.Down, AttackDir.Left];

    /// <summary>The sides of a unit, with their numbers in the rows of skills.</summary>
    enum Side { Any = 0, Back = 1, Left = 3, Right = 4, Front = 2 }

    static readonly Side[] all = [Side.Back, Side.Left, Side.Right, Side.Front];

    /// <summary>The first free tile around a unit, beginning on the given side; -1 when there is none.</summary>
    public static int GetDirEmptyLandId(Entity unit, int side)
    {
        var info = unit.entityInfo;
        var looks = info.attackDir != AttackDir.None ? info.attackDir
            : info.modelDir == ModelDir.left ? AttackDir.Left
            : AttackDir.Right;
        foreach (var tried in (Side)side == Side.Any ? all : [(Side)side])
        {
            int turn = tried switch { Side.Front => 0, Side.Right => 1, Side.Back => 2, _ => 3 };
            var around = clockwise[(Array.IndexOf(clockwise, looks) + turn) % 4] switch
            {
                AttackDir.Up => upDir,
                AttackDir.Down => downDir,
                AttackDir.Left => leftDir,
                _ => rightDir,
            };
            foreach (var (column, row) in around)
                if (Free(unit.Cell, column, row) is > 0 and var landId) return landId;
        }
        return -1;
    }

    /// <summary>A free tile exactly this many steps behind a unit that attacks, else to its sides; -1 when there is none.</summary>
    public static int CheckDirEmpty(Entity unit, int steps)
    {
        (int Column, int Row)[] ways = unit.entityInfo.attackDir switch
        {
            AttackDir.Down => [(0, -1), (-1, 0), (1, 0)],
            AttackDir.Up => [(0, 1), (-1, 0), (1, 0)],
            AttackDir.Left => [(1, 0), (0, -1), (0, 1)],
            AttackDir.Right => [(-1, 0), (0, -1), (0, 1)],
            _ => [],
        };
        foreach (var (column, row) in ways)
            if (Free(unit.Cell, column * steps, row * steps) is > 0 and var landId) return landId;
        return -1;
    }

    /// <summary>The nearest free tile above a unit, else below it, at most this many steps away; -1 when there is none.</summary>
    public static int CheckSingleDirEmpty(Entity unit, int steps)
    {
        foreach (int way in (ReadOnlySpan<int>)[-1, 1])
            for (int step = 1; step <= steps; step++)
                if (Free(unit.Cell, 0, way * step) is > 0 and var landId) return landId;
        return -1;
    }

    static int Free(Cell from, int column, int row) =>
        MapManager.Map.GetTileLandId(from.Row + row, from.Column + column) is > 0 and var landId
            && !GameHelp.IsUseGridLand(landId) ? landId : -1;
}
