using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Finds ways over a board's grid, without diagonal steps. Steps along a column cost nothing, so units go straight at each
/// other and step aside late. One instance serves all units.
/// </summary>
public sealed class AStar
{
    /// <summary>A cell's neighbours in the order of trying: up, down, left, right.</summary>
    static readonly (int Row, int Column)[] Sides = [(-1, 0), (1, 0), (0, -1), (0, 1)];

    struct Node
    {
        public int Cost, Rest, Parent, Slot;
        public bool Closed;
    }

    const int None = -1;

    Node[] nodes = [];

    // The open cells. A freed slot goes to the next cell found: of equally good cells the one in the first slot wins.
    int[] slots = [], freed = [];
    int used, freeCount;
    readonly List<int> closed = [];
    MapData map = MapManager.Map;
    Cell goal;
    int unitId, ownLand;
    bool ignoresLocks;

    /// <summary>
    /// Finds the way from a unit's cell, which comes first, to a goal. A taken goal is left out, so the unit stops next to it.
    /// If the goal can't be reached, the way leads to the free cell nearest to it, or is only the unit's own cell if that is as
    /// near. Empty when the unit is walled in.
    /// </summary>
    /// <param name="isAllow">Treats cells that others have only reserved as free.</param>
    public void Execute(Cell from, Cell to, int unit, bool isAllow, List<Cell> way)
    {
        way.Clear();
        (map, unitId, ownLand, ignoresLocks) = (MapManager.Map, unit, MapManager.Map.GetTileLandId(from), isAllow);
        if (Search(from, to)) Trace(way);
        else if (Nearest(to) is not { } near) return;
        else if (Distance(near, to) >= Distance(from, to)) way.Add(from);
        else if (Search(from, near)) Trace(way);
    }

    /// <summary>Logs a way, cell by cell.</summary>
    public static void DisplayPath(IEnumerable<Cell> way)
    {
        foreach (var cell in way) GameLog.Log($"x:{cell.Column},y:{cell.Row}");
    }

    int At(Cell cell) => cell.Row * map.Columns + cell.Column;
    Cell CellOf(int at) => new(at / map.Columns, at % map.Columns);

    /// <summary>How far a cell is from a goal: by steps, and among equals by the straight line.</summary>
    static int Distance(Cell cell, Cell to) =>
        GridUtils.CountDistance(cell, to) * 1000 + (cell.Row - to.Row) * (cell.Row - to.Row)
            + (cell.Column - to.Column) * (cell.Column - to.Column);

    bool Search(Cell from, Cell to)
    {
        int count = map.Rows * map.Columns;
        if (nodes.Length < count) (nodes, slots, freed) = (new Node[count], new int[count], new int[count]);
        Array.Fill(nodes, new Node { Parent = None, Slot = None });
        (used, freeCount, goal) = (0, 0, to);
        closed.Clear();
        nodes[At(from)].Rest = GridUtils.CountDistance(from, to);
        Open(At(from));
        while (Cheapest() is >= 0 and var at)
        {
            var cell = CellOf(at);
            if (cell == to) return true;
            slots[nodes[at].Slot] = None;
            freed[freeCount++] = nodes[at].Slot;
            nodes[at].Closed = true;
            closed.Add(at);
            foreach (var (row, column) in Sides) Offer(at, cell, new Cell(cell.Row + row, cell.Column + column));
        }
        return false;
    }

    void Open(int at)
    {
        int slot = freeCount > 0 ? freed[--freeCount] : used++;
        slots[slot] = at;
        nodes[at].Slot = slot;
    }

    int Cheapest()
    {
        int best = None;
        for (int i = 0; i < used; i++)
        {
            int at = slots[i];
            if (at == None) continue;
            if (best == None || Sum(at) < Sum(best) || Sum(at) == Sum(best) && nodes[at].Rest < nodes[best].Rest) best = at;
        }
        return best;

        int Sum(int at) => nodes[at].Cost + nodes[at].Rest;
    }

    void Offer(int from, Cell current, Cell next)
    {
        if (!IsReachable(next)) return;
        int at = At(next);
        ref var node = ref nodes[at];
        if (node.Closed) return;
        int cost = nodes[from].Cost + StepCost(current, next);
        if (node.Slot != None && cost >= node.Cost) return;
        (node.Cost, node.Rest, node.Parent) = (cost, GridUtils.CountDistance(next, goal), from);
        if (node.Slot == None) Open(at);
    }

    /// <summary>Steps along a column, or into the goal's, are free; others cost.</summary>
    int StepCost(Cell current, Cell next) => next.Column == goal.Column || next.Column == current.Column ? 0 : 3;

    bool IsReachable(Cell cell)
    {
        if (!map.Has(cell)) return false;
        // A cell with a walking unit is open, too: it will be gone by then.
        return cell == goal || IsFree(cell) || map.GetTileValue(cell) != MapData.Free
            && GameHelp.GetGridEntity(map.GetTileLandId(cell)) is { entityInfo.modelState: ModelState.Walk };
    }

    bool IsFree(Cell cell)
    {
        int land = map.GetTileLandId(cell);
        return map.GetTileValue(cell) == MapData.Free && (ignoresLocks || land != ownLand && !map.isLockTile(land, unitId));
    }

    /// <summary>Of the cells that were looked at, the free one nearest to the goal.</summary>
    Cell? Nearest(Cell to)
    {
        Cell? best = null;
        foreach (int at in closed)
            if (CellOf(at) is var cell && IsReachable(cell) && (best == null || Distance(cell, to) < Distance(best.Value, to))) best = cell;
        return best;
    }

    void Trace(List<Cell> way)
    {
        for (int at = At(goal); at != None; at = nodes[at].Parent)
            if (at != At(goal) || nodes[at].Parent == None || IsFree(goal)) way.Add(CellOf(at));
        way.Reverse();
    }
}
